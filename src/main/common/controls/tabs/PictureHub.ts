import { Ev, type Group, SpareRows } from '#engine';
import { redMgr } from '#core/red/RedMgr';
import type { Component } from '#core/views/Component';
import { PictureTabs, type PictureTabsParts } from './PictureTabs.ts';

const SCROLL_TIME = 120;

interface HubParts<T> extends PictureTabsParts<T> {
  /** Holds the page of the selected tab. */
  readonly pages: Group;
}

interface HubRules<T, P extends Component> {
  /** The module of the hub itself. A link to it selects the first tab with a red dot. */
  readonly moduleId: number;
  readonly tabWidth: number;
  readonly gap: number;
  /** The tabs that the player may see now. */
  tabs(): readonly T[];
  redKey(tab: T): number | undefined;
  createPage(tab: T): P | undefined;
}

/**
 * The tabs and pages of a module whose tabs are pictures. Each opening creates its pages anew, each when its tab is
 * first selected, and uses the rows of the old pages again.
 */
export class PictureHub<T extends { readonly moduleId: number }, P extends Component = Component> {
  private readonly tabs: PictureTabs<T>;
  /** By module, because the tabs may change while the hub is open. */
  private readonly pages = new Map<number, P>();
  private readonly spareRows = new SpareRows();
  private shownModule: number | undefined;

  constructor(
    private readonly parts: HubParts<T>,
    private readonly rules: HubRules<T, P>,
  ) {
    this.tabs = new PictureTabs(parts, { width: rules.tabWidth, gap: rules.gap });
  }

  /** Call this in the view's `onOpen`. `moduleId` names the tab that a link leads to. */
  open(view: Component, moduleId?: number): void {
    const { list, pages } = this.parts;
    this.tabs.open();
    pages.on(Ev.RESIZE, () => this.fitPage(), view);
    list.on(Ev.CHANGE, () => this.showPage(), view);
    this.tabs.show(this.rules.tabs());
    list.scrollToIndex(this.firstIndex(moduleId), SCROLL_TIME);
    this.showPage();
  }
  /** Call this in the view's `onClose`. */
  close(): void {
    this.dropPage();
    for (const page of this.pages.values()) this.spareRows.takeFrom(page);
    this.pages.clear();
    this.tabs.close();
    this.parts.list.selectedIndex = 0;
  }

  /** The selected tab stays selected wherever it is now. When it has gone, the first one takes its place. */
  updateTabs(): void {
    const tabs = this.rules.tabs();
    this.tabs.show(tabs);
    this.parts.list.selectedIndex = Math.max(
      0,
      tabs.findIndex(({ moduleId }) => moduleId === this.shownModule),
    );
    this.showPage();
  }

  private firstIndex(moduleId: number | undefined): number {
    const tabs = this.rules.tabs();
    const hasRedDot = (tab: T): boolean => redMgr.getKeyState(this.rules.redKey(tab) ?? -1);
    const isLink = !!moduleId && moduleId !== this.rules.moduleId;
    return Math.max(0, tabs.findIndex(isLink ? (tab) => tab.moduleId === moduleId : hasRedDot));
  }

  private showPage(): void {
    const tab = this.parts.list.selectedItem;
    if (tab?.moduleId === this.shownModule) return;
    this.dropPage();
    if (!tab) return;
    this.shownModule = tab.moduleId;
    let page = this.page;
    if (!page) {
      page = this.rules.createPage(tab);
      if (!page) return;
      this.pages.set(tab.moduleId, page);
      this.spareRows.giveTo(page);
    }
    this.parts.pages.addChild(page);
    this.fitPage();
  }
  private get page(): P | undefined {
    return this.pages.get(this.shownModule ?? 0);
  }
  private fitPage(): void {
    const { page } = this;
    if (!page) return;
    page.width = this.parts.pages.width;
    page.height = this.parts.pages.height;
  }
  private dropPage(): void {
    this.page?.close();
    this.shownModule = undefined;
  }
}
