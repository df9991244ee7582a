import { Ev, type List, type Scroller, type DisplayObject } from '#engine';
import { AppConfig, callPlt, hasPlt, HtmlUtil, lanTxt } from '#pub';
import { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { confMgr } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { NoticeReq } from './NoticeReq.ts';

/** Distance between the left edges of two neighbouring tabs. */
const TAB_DISTANCE = 153;
/** Channels that run as mini games. On their test server no notices are shown. */
const MINI_GAMES: readonly unknown[] = [7, 27];

/** Kinds of notices: the server's own one, the one about updates, and the one about a merge of servers. */
const Status = { server: 0, update: 1, merge: 2 } as const;

export interface NoticeTab {
  /** A kind of notice, see `Status`. */
  readonly status: number;
  /** The notice, once it has been loaded. */
  content?: string;
}

/** Versions that the page around the game may have set. */
interface Page {
  packetVer?: unknown;
  zev?: { serverVer?: string };
}

const hasNoNotices = (): boolean =>
  !!js_gameVars.shieldNotice || (AppConfig.isWxTestServer && MINI_GAMES.includes(callPlt('pid')));
/** A channel that shows only the privacy policy and no notice about updates. */
export const isPrivacyOnly = (): boolean => callPlt('pid') === 4 && Number(js_gameVars.platform) === 15;

/** The number by which the notice service knows a kind of notice for this type of server. */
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
/** Binds the arrows beside the tabs. They show when the tabs need more width than there is. */
export function bindTabArrows({ list, scroller, btnLeft, btnRight }: TabStrip): ScrollerListArrow {
  const arrows = Object.assign(new ScrollerListArrow(scroller), { enableUseVisible: true });
  arrows.bindList(list, btnLeft, btnRight, TAB_DISTANCE, 0);
  return arrows;
}

/** Notices about this server, about updates and about a merge of servers, each in a tab. */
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
      this.load(Status.update);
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
    this.show(hasNoNotices() ? '' : (tab?.content ?? lanTxt.settingLoading));
    if (tab && !tab.content) this.load(tab.status);
  }
  private show(text = ''): void {
    this.txtContent.textFlow = HtmlUtil.getSpHtmlStr(text, this.txtContent);
    this.scrollerTxt.stop();
    this.txtGrp.scrollV = 0;
  }

  // ---- loading ----

  private load(status: number): void {
    if (!hasNoNotices()) NoticeReq.req(typeOf(status), this.loaded, this);
  }
  private loaded(type: number, notice: string | undefined): void {
    // On a server of type 0 the tabs for the server and for the merge have the same number, so both get this notice.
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
/** The background picture of a tab. */
export const tabGround = (isChosen: boolean): string => (isChosen ? 'gg_btn_01_png' : 'gg_btn_02_png');

export class GameNoticeRender extends Row('GameNoticeRenderSkin')<NoticeTab> {
  protected override dataChanged(): void {
    this.lblName.text = NAMES[this.data.status]?.() ?? '';
  }
  protected override updateSelected(): void {
    this.imgBg.source = tabGround(this.selected);
  }
}
