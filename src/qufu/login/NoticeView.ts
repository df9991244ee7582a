/*
 * A popup with one or two notices as tabs. Opening it fills the tab row and shows the first
 * notice; each later tap on a tab passes its notice to the same method, which turns the text into
 * styled text.
 */
import { Ev, ItemRenderer, type ItemTap, type PartsOf } from '#engine';
import { HtmlUtil, qufuLanTxt } from '#pub';
import { dialogLayer } from '../frame/layers.ts';
import { QufuPopup } from '../frame/QufuPopup.ts';
import { names } from '../start/names.ts';

interface Notice {
  name: string;
  text: string;
}

export interface NoticeRender extends PartsOf<'NoticeRenderSkin'> {}
export class NoticeRender extends ItemRenderer<Notice> {
  protected override dataChanged(): void {
    this.lblName.text = this.data?.name ?? '';
  }
}

/** News and advice before the start; also opens when a closed server is chosen. */
export interface NoticeView extends PartsOf<'NoticeSkin'> {}
export class NoticeView extends QufuPopup {
  constructor() {
    super();
    this.skinName = 'NoticeSkin';
  }

  show(): void {
    this.tabs.on(Ev.ITEM_TAP, ({ data }: { data: ItemTap<Notice> }) => this.showText(data.item), this);
    const notices: Notice[] = [{ name: qufuLanTxt.k_304, text: names.noticeStr }];
    // If noticeStr equals k_5, a second tab would only repeat the first, so there is one tab.
    if (names.noticeStr !== qufuLanTxt.k_5) notices.push({ name: qufuLanTxt.k_305, text: qufuLanTxt.k_5 });
    this.tabs.setDataArr(notices);
    this.tabs.selectedIndex = 0;
    // The handler above runs only on a tap, so the first text is set here.
    this.showText(notices[0]!);
    dialogLayer.addChild(this);
  }

  private showText({ text }: Notice): void {
    this.txtNotice.textFlow = HtmlUtil.getHtmlStr(text);
  }
}
