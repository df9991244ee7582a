import { Ev, resources, Tween, type PartsOf } from '#engine';
import {
  callPlt,
  ClientLog,
  DbCreateItem,
  hasPlt,
  HtmlUtil,
  loopMgr,
  MovieClip,
  onPlt,
  pageSize,
  qufuLanTxt,
  RechargeType,
  ReconnectType,
  resMgr,
  wait,
} from '#pub';
import { coverScale, dialogLayer } from '../frame/layers.ts';
import { QufuComponent } from '../frame/QufuComponent.ts';
import { QufuUIMgr } from '../frame/QufuUIMgr.ts';
import { ServerMgr } from '../net/ServerMgr.ts';
import { isClosed, type ServerVo } from '../net/ServerVo.ts';
import { names } from '../start/names.ts';
import { AccountWait } from './account.ts';
import { Consent } from './Consent.ts';
import { isForeign, KeyArt } from './KeyArt.ts';
import type { NoticeView } from './NoticeView.ts';
import { RepairView } from './RepairView.ts';
import { serverTitle, stateIcon } from './ServerListItem.ts';
import { ServerListView } from './ServerListView.ts';
import { AGE_RATING, type UserServiceView } from './UserServiceView.ts';

/** Events of the native app. */
const TOKEN = 1;
const SERVER_LIST_WANTED = 16;
/** How often the screen checks whether the network is idle, to load the animated figures of its picture. */
const WAKE_MS = 300;
/** The page's own loading screen waits no longer than this for the picture. */
const LONGEST_PAINTING_MS = 3000;

/** The first screen: key art, the chosen server, the player's consent, and the start. */
export interface LoginView extends PartsOf<'LoginSkin'> {}
export class LoginView extends QufuComponent {
  // The names of the links in the consent text.
  static readonly UserService = 'UserService';
  static readonly Privacy = 'Privacy';
  static readonly Children = 'Children';
  static readonly Share = 'Share';

  selectVo?: ServerVo;
  /** Set by whoever starts the game. */
  onStart: (server: ServerVo) => void = () => {};
  /** Whether a login is under way. This screen must not close its spinner and dialogs. */
  entering: () => boolean = () => false;
  /** The account for which the player has chosen the server himself. For any other the choice follows the list. */
  private choosingAccount = '';
  private readonly account = new AccountWait(() => this.entering());
  private readonly art: KeyArt;
  private readonly consent: Consent;
  private startClip?: MovieClip;
  private readonly isForeign = isForeign();
  private foreignMovie?: DbCreateItem;

  /** The popups of this screen; `QufuMain` sets them. */
  screens!: { readonly notice: NoticeView; readonly userService: UserServiceView };

  constructor() {
    super();
    this.skinName = 'LoginSkin';
    this.art = new KeyArt(this);
    this.consent = new Consent(this);
  }

  protected override childrenCreated(): void {
    if (this.isForeign) this.useForeignLook();
    if (js_gameVars.suitAge) this.img_suitAge.source = `age_${js_gameVars.suitAge}_png`;
    this.updateLoginView();
    callPlt('enterLoinView');
  }

  private useForeignLook(): void {
    this.btnEnter.label = '';
    this.txtInfo0.text = this.txtInfo1.text = this.txtInfo2.text = '';
    this.txtCompany.size = 20;
    this.desGrp.addChildAt(this.txtCompany, 0);
    this.img_suitAge.source = 'dl_txt_12_png';
    this.btnFix.visible = false;
    // Unlike the other pictures this one has no painted figures, so a still picture is shown if the animation is
    // missing.
    this.foreignMovie = DbCreateItem.get('loading_duihua1', { notSupportUseImg: true });
    this.foreignMovie.play('idle');
    this.group_dbEff.addChild(this.foreignMovie);
  }

  // ---- opening ----

  show(): void {
    if (this.stage) return;
    // Below the views that are open already.
    dialogLayer.addChildAt(this, 0);
    this.showTexts();
    this.listen();
    this.startClip = MovieClip.get(true);
    const [clip, x] = this.isForeign ? ['kr_us_start_btn', 230] : ['us_start_btn', 154];
    this.startClip.defRes = true;
    this.startClip.playAndAdd(clip, 0, null, this.btnGrp, [x, 55]);
    if (!js_gameVars.uname) this.account.start();
    this.desGrp.visible = this.isForeign || !RechargeType.isDollar;
    this.setCkState();
    loopMgr.loop(this.wakeArt, this, WAKE_MS);
  }

  /** Loads the animated figures when nothing else is loading, because everything else is needed sooner. */
  private wakeArt(): void {
    if (resources.queue.isBusy) return;
    loopMgr.clear(this.wakeArt, this);
    this.art.wake();
  }

  /**
   * Resolves when the page's loading screen can be removed: when this screen has been drawn with its picture, or when
   * it has left the stage. For players who needn't choose anything it leaves at once.
   */
  async painted(): Promise<void> {
    if (!this.stage) return;
    const left = new Promise<unknown>((done) => this.once(Ev.REMOVED, done));
    await Promise.race([this.drawn(), left, wait(LONGEST_PAINTING_MS)]);
  }
  private async drawn(): Promise<void> {
    await new Promise<void>((loaded) => resMgr.getResArr(this.art.pictures, loaded));
    // The next frame draws the picture; it can be seen when the one after it begins.
    for (let frame = 0; frame < 2; frame++) await wait(0);
  }

  private showTexts(): void {
    this.txtCompany.text = names.companyInfo;
    this.btnSerLink.textFlow = HtmlUtil.getHtmlStr(qufuLanTxt.k_4);
    this.consent.showTexts();
    this.showName();
  }

  private listen(): void {
    this.consent.listen();
    this.btnEnter.on(Ev.BEGIN, this.onEnter, this);
    this.btnSerLink.on(Ev.BEGIN, this.onServerList, this);
    this.txtSerIndex.touchEnabled = true;
    this.txtSerIndex.on(Ev.BEGIN, this.onServerList, this);
    this.btnNotice.on(Ev.BEGIN, this.onNotice, this);
    this.btnFix.clk(this.onFix, this);
    if (js_gameVars.suitAgeDesUrl) this.img_suitAge.clk(this.handleOpenSuitAge, this);
    onPlt(TOKEN, this.initToken, this);
    onPlt(SERVER_LIST_WANTED, this.handleGetQufuList, this);
    ServerMgr.ins.on(ServerMgr.SERVER_NAME_CHANGE, this.showName, this);
  }

  override onStageResize(): void {
    this.fillStage();
    this.bgGrp.scale = coverScale();
  }

  /** The game is being loaded: removes the buttons and keeps the picture. */
  leave(): void {
    this.touchChildren = false;
    loopMgr.clear(this.wakeArt, this);
    for (const part of [this.grpBottom, this.grpSide, this.img_suitAge])
      Tween.get(part).to({ alpha: 0 }, 300);
  }

  hide(): void {
    this.consent.save();
    this.removeSelf();
  }

  override destroy(): void {
    this.account.stop();
    this.startClip?.recoverMc();
    this.startClip = undefined;
    this.foreignMovie?.dispose();
    this.foreignMovie = undefined;
    this.art.clear();
  }

  /** The channel has sent the account's token. */
  initToken(token: string): void {
    this.account.initToken(token);
  }

  // ---- server ----

  /** Chooses the server where the account played last, or the first one, unless the player has chosen one himself. */
  setDefaultServer(): void {
    if (this.choosingAccount && this.choosingAccount === js_gameVars.uname) return;
    const { defaultServer } = this;
    if (defaultServer) this.updateServer(defaultServer);
    else console.log('当前没有区服信息');
  }
  private get defaultServer(): ServerVo | undefined {
    const { oldServerList, serverMessge } = ServerMgr.ins;
    const [last] = Object.values(oldServerList).sort((a, b) => b.loginTime - a.loginTime);
    return last ?? serverMessge?.serverDicVos[0];
  }

  /** Players wait here for the end of a maintenance: asks the list whether the chosen server is open by now. */
  private async checkOpening(chosen: ServerVo): Promise<void> {
    const { ins } = ServerMgr;
    // While all servers are closed, one entry that isn't a real server stands for them.
    const wereAllClosed = ins.serverMessge?.allClosed;
    await ins.requsetPageServers(Math.ceil(chosen.serverId / pageSize) - 1).catch(() => {});
    const server = wereAllClosed ? this.defaultServer : ins.getMyQufuInfo();
    if (server && !isClosed(server) && this.selectVo === chosen) this.updateServer(server);
  }

  updateServer(server?: ServerVo): void {
    if (!server) return;
    this.selectVo = server;
    js_gameVars.zoneid = String(server.serverId);
    this.showName();
    this.imgSerState.source = stateIcon(server);
    if (isClosed(server)) this.screens.notice.show();
    this.updateLoginView();
    ClientLog.sendStep(8);
  }

  private showName(): void {
    const { selectVo } = this;
    this.imgSerState.visible = !!selectVo;
    this.txtSerIndex.text = selectVo ? serverTitle(selectVo.serverId) : qufuLanTxt.k_302;
  }

  /** Newer servers have a look of their own. */
  updateLoginView(): void {
    const second = this.selectVo?.version === '2.0';
    this.logoImg.source = this.getLogoUrl(second);
    this.btnNotice.icon = second ? 'dl_btn_gg1_png' : 'dl_btn_gg_png';
    this.btnFix.icon = second ? 'dl_btn_gnxf2_png' : 'dl_btn_xf_png';
    this.art.show(second);
    if (this.stage) loopMgr.loop(this.wakeArt, this, WAKE_MS);
  }
  private getLogoUrl(second = false): string {
    return second ? 'qufudl_logo2_png' : 'qufudl_logo1_png';
  }

  private onServerList(): void {
    // A list without an account would make every player look new.
    if (!js_gameVars.uname) return QufuUIMgr.ins.showMsg(ReconnectType.role_login);
    const choose = (server: ServerVo): void => {
      this.choosingAccount = js_gameVars.uname ?? '';
      this.updateServer(server);
    };
    QufuUIMgr.ins.show(ServerListView, { params: [choose] });
  }
  private handleGetQufuList(): void {
    // While the game is starting, the player can't choose another server any more.
    if (!this.entering()) this.onServerList();
  }

  // ---- start ----

  setCkState(): void {
    this.consent.reset();
  }

  private onEnter(): void {
    if (!this.consent.ckPassed()) return;
    const { selectVo } = this;
    if (!js_gameVars.uname) {
      QufuUIMgr.ins.showMsg(ReconnectType.role_login);
      this.account.start();
    } else if (!selectVo) QufuUIMgr.ins.showMsg(qufuLanTxt.k_302);
    else if (isClosed(selectVo) && !js_gameVars.isWhite) {
      QufuUIMgr.ins.showMsg(ReconnectType.server_close);
      void this.checkOpening(selectVo);
    } else this.onStart(selectVo);
  }

  // ---- texts and repair ----

  /** A link of the consent text: the channel's own page, where it has one. */
  onLink(name: string): void {
    if (name === LoginView.UserService && hasPlt('toOpenUserService')) callPlt('toOpenUserService');
    else if (name === LoginView.Privacy && hasPlt('toOpenPrivacy')) callPlt('toOpenPrivacy');
    else {
      const links: string[] = [LoginView.UserService, LoginView.Privacy, LoginView.Children, LoginView.Share];
      const type = links.indexOf(name);
      // A channel's own consent text may have links that only the channel knows.
      if (type >= 0) this.screens.userService.show(type);
    }
  }
  private handleOpenSuitAge(): void {
    this.screens.userService.show(AGE_RATING);
  }
  private onNotice(): void {
    this.screens.notice.show();
  }
  private onFix(): void {
    QufuUIMgr.ins.show(RepairView);
  }
}
