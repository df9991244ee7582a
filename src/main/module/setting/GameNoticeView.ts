import { Ev, type List, type Scroller, type DisplayObject } from '#engine';
import { AppConfig, callPlt, hasPlt, HtmlUtil, lanTxt } from '#pub';
import { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { confMgr } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { NoticeReq } from './NoticeReq.ts';

/** From one tab to the next. */
const TAB = 153;
/** Mini games whose test server shows no notices. */
const MINI_GAMES: readonly unknown[] = [7, 27];

const Status = { server: 0, update: 1, merge: 2 } as const;

/** A kind of notice, and what it says once that has come. */
export interface NoticeTab {
  readonly status: number;
  content?: string;
}

interface Page {
  packetVer?: unknown;
  zev?: { serverVer?: string };
}

const isSilent = (): boolean =>
  !!js_gameVars.shieldNotice || (AppConfig.isWxTestServer && MINI_GAMES.includes(callPlt('pid')));
/** This channel has no place for news of updates. */
export const isPrivacyOnly = (): boolean => callPlt('pid') === 4 && Number(js_gameVars.platform) === 15;

const typeOf = (status: number): number => {
  const server = Number(js_gameVars.svrTp) || 0;
  return status === Status.merge ? -server : status === Status.update ? 100 + server : server;
};

interface TabStrip {
  readonly list: List<never>;
  readonly scroller: Scroller;
  readonly btnLeft: DisplayObject;
  readonly btnRight: DisplayObject;
}
/** Arrows beside tabs that may not all have room. */
export function bindTabArrows({ list, scroller, btnLeft, btnRight }: TabStrip): ScrollerListArrow {
  const arrows = Object.assign(new ScrollerListArrow(scroller), { enableUseVisible: true });
  arrows.bindList(list, btnLeft, btnRight, TAB, 0);
  return arrows;
}

/** What the makers have to say about this server. */
export class GameNoticeView extends View('GameNoticeSkin') {
  private tabs: NoticeTab[] | null = null;
  private status = -1;
  private arrows: ScrollerListArrow | null = null;

  override onOpen(): void {
    this.showService();
    this.status = -1;
    this.arrows = bindTabArrows(this as never);
    this.list.on(Ev.ITEM_TAP, ({ data }: { data: { item: NoticeTab } }) => this.choose(data.item), this);
    this.btnClose.clk(() => this.close(), this);
    this.showVersion();
    this.chooseTab();
  }
  override destroy(): void {
    this.arrows?.unBind();
  }

  private showService(): void {
    const { txtKfInfo } = this;
    const { packetVer = '' } = globalThis as Page;
    txtKfInfo.text = js_gameVars.isWhite ? String(packetVer) : '';
    if (hasPlt('setKefuInfo')) callPlt('setKefuInfo', txtKfInfo);
  }
  private showVersion(): void {
    const version = (globalThis as Page).zev?.serverVer ?? js_gameVars.version ?? '';
    const { time, address } = confMgr.cfgVer;
    this.txtVersion.text = `Ver:${version}${js_gameVars.isWhite ? `\n${time} ${address}`.trimEnd() : ''}`;
  }

  // ---- tabs ----

  private chooseTab(): void {
    if (!this.tabs) {
      const merges = Number(js_gameVars.preMerge) > 0;
      this.tabs = [Status.server, Status.update, ...(merges ? [Status.merge] : [])].map((status) => ({
        status,
      }));
      this.ask(Status.update);
    }
    const { tabs, list } = this;
    list.setDataArr(tabs);
    const has = (wanted: number) => tabs.find(({ status }) => status === wanted);
    const tab = has(this.status) ?? has(Status.server) ?? tabs[0];
    if (tab) this.choose(tab);
    else this.show(lanTxt.settingNoNotice);
  }
  private choose(tab: NoticeTab): void {
    this.status = tab.status;
    this.list.selectedIndex = this.tabs!.indexOf(tab);
    this.drawTab();
  }

  private drawTab(): void {
    const tab = this.tabs!.find(({ status }) => status === this.status);
    this.show(isSilent() ? '' : (tab?.content ?? lanTxt.settingLoading));
    if (tab && !tab.content) this.ask(tab.status);
  }
  private show(text = ''): void {
    this.txtContent.textFlow = HtmlUtil.getSpHtmlStr(text, this.txtContent);
    this.scrollerTxt.stop();
    this.txtGrp.scrollV = 0;
  }

  // ---- the service ----

  private ask(status: number): void {
    if (!isSilent()) NoticeReq.req(typeOf(status), this.arrived, this);
  }
  private arrived(type: number, notice: string | undefined): void {
    // Where the server has no type, the tabs of its own notice and that of a merge ask for the same one.
    const isOf = ({ status }: NoticeTab): boolean => typeOf(status) === type;
    const tabs = this.tabs ?? [];
    if (!notice || (type === typeOf(Status.update) && isPrivacyOnly())) {
      this.tabs = tabs.filter((tab) => !isOf(tab));
      if (this.stage) this.chooseTab();
      return;
    }
    for (const tab of tabs.filter(isOf)) tab.content = notice;
    if (this.stage && typeOf(this.status) === type) this.drawTab();
  }
}

const NAMES: Readonly<Record<number, () => string>> = {
  [Status.server]: () => lanTxt.k_1493,
  [Status.update]: () => lanTxt.k_1494,
  [Status.merge]: () => lanTxt.k_1495,
};
export const tabGround = (isChosen: boolean): string => (isChosen ? 'gg_btn_01_png' : 'gg_btn_02_png');

export class GameNoticeRender extends Row('GameNoticeRenderSkin')<NoticeTab> {
  protected override dataChanged(): void {
    this.lblName.text = NAMES[this.data.status]?.() ?? '';
  }
  protected override updateSelected(): void {
    this.imgBg.source = tabGround(this.selected);
  }
}
