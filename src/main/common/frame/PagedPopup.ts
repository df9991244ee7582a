import { Ev, type Group, type List } from '#engine';
import { Component } from '#core/views/Component';
import { Row } from '#core/views/Row';
import type { ViewClass } from '#core/views/ShowOpt';

export interface PageButton {
  readonly name: string;
  readonly img: string;
}

/** A page button. A row that has a red dot to show sets `imgRed`. */
export class PageButtonRender extends Row('FamilyBtnRenderSkin')<PageButton> {
  protected override dataChanged(): void {
    this.imgIcon.data = this.data;
  }
}

/**
 * A popup with a row of buttons below its pages; its layout has the parts of `pagedPopup`. A page is made when it is
 * first shown and kept until the popup closes.
 */
export class PagedPopup extends Component {
  declare readonly stackView: Group;
  declare readonly list: List;
  /** The key of the page that is shown: the index of its button, or a higher number for a page without a button. */
  pageKey = 0;
  page: Component | undefined;
  private readonly pages = new Map<number, Component>();

  protected pageClassOf(_key: number): ViewClass | undefined {
    return undefined;
  }

  /** Called by `onOpen` of the subclass. */
  protected openPages(buttons: readonly PageButton[], key: number): void {
    this.list.setDataArr(buttons);
    this.showPage(key);
    this.list.on(Ev.CHANGE, () => this.showPage(this.list.selectedIndex), this);
  }

  /** Shows a page. If it is shown already, it opens again. */
  showPage(key: number): void {
    const { stackView, list } = this;
    const page = this.pageOf(key);
    list.selectedIndex = this.pageKey = key;
    if (page === this.page) return page?.open();
    this.takePageAway();
    this.page = page;
    if (!page) return;
    page.width = stackView.width;
    page.height = stackView.height;
    stackView.addChild(page);
  }

  private pageOf(key: number): Component | undefined {
    const Page = this.pageClassOf(key);
    if (Page && !this.pages.has(key)) this.pages.set(key, new Page());
    return this.pages.get(key);
  }
  private takePageAway(): void {
    this.page?.onClose();
    this.page?.removeSelf();
    this.page = undefined;
  }

  override destroy(): void {
    this.takePageAway();
    this.pages.clear();
    this.list.selectedIndex = 0;
  }
}
