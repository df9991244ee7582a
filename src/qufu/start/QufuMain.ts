import { Label, pace, resources, setAssetSource, UIComponent, type FileTable } from '#engine';
import {
  app,
  AssetAdapter,
  callPlt,
  ClientLog,
  FunctionVO,
  ImageCache,
  MAIN_VIEW_READY,
  observer,
  offPlt,
  onPlt,
  Priority,
  Reconnection,
  ReconnectType,
  soundMgr,
  UDSceneAdapter,
  wait,
} from '#pub';
import { dialogLayer } from '../frame/layers.ts';
import { QufuComponent } from '../frame/QufuComponent.ts';
import { ViewMgr } from '../frame/ViewMgr.ts';
import { ACCOUNT_KNOWN } from '../login/account.ts';
import { LoginMgr } from '../net/LoginMgr.ts';
import { ServerMgr } from '../net/ServerMgr.ts';
import { JqMgr, STORY_ENDED } from '../story/JqMgr.ts';
import { loadQufuRes, releaseQufuRes } from '../story/QufuResLoadMgr.ts';
import { lifecycle } from './lifecycle.ts';
import { loadLoginFiles } from './loginFiles.ts';
import { names, readNames, setNames } from './names.ts';
import { enterAtOnce, openServer, tooLongAway } from './newPlayer.ts';
import { QufuMgr } from './QufuMgr.ts';

interface HostPage {
  Game_Main_Status?: string;
  plt?: { checkPlt?(): void };
}
const page = globalThis as HostPage;

const BACK_KEY = 17;
const FILES_LOADED = 10010;
const DISPOSED = 10014;
const MUSIC = 'qufulogin_bgm_mp3';
const FADE_MS = 500;
/** The game shows after this time at the latest, also when the world's first pictures are still on their way. */
const LONGEST_WAIT_MS = 2000;

/** The player has left the choice of the server. */
const entering = (): boolean => LoginMgr.ins.connection.phase !== 'idle';

/** The login package's document class. It is in charge from the start of the page to the main view. */
export class QufuMain extends UIComponent {
  /** The folder of the login package's files. */
  static ResoureName = 'qufuResource';
  static readonly screenAdapter = new UDSceneAdapter();
  private files: FileTable | null = null;
  private mainReady = false;
  private storyEnded = false;
  /** Resolves when the player sees the login screen. */
  private loginShown?: Promise<void>;

  protected override createChildren(): void {
    super.createChildren();
    this.touchThrough = true;
    ClientLog.reportFaults();
    if (!names.jqMgr) setNames({ jqMgr: new JqMgr() });
    ClientLog.sendStep(1);
    page.plt?.checkPlt?.();
  }

  protected override onAdded(): void {
    super.onAdded();
    this.initialize();
  }

  private initialize(): void {
    const stage = this.stage!;
    app.start(stage);
    lifecycle(stage);
    ClientLog.sendStep(1);
    observer.on(FILES_LOADED, this.handleResLoaded, this);
    observer.on(STORY_ENDED, this.handleJuQingPlayEnd, this);
    observer.on(ACCOUNT_KNOWN, this.initQuFuService, this);
    observer.once(MAIN_VIEW_READY, this.handleMainReady, this);
    onPlt(BACK_KEY, this.onPressBack, this);
    page.Game_Main_Status = 'Game_Main_Loaded';
    resources.queue.maxLoads = 6;
    resources.queue.retries = 5;
    Label.defaults.fontFamily = fontFamily();
    setAssetSource(new AssetAdapter());
    ViewMgr.ins.init(stage);
    const device = callPlt('getDTSLogData') as { channel_id?: string } | undefined;
    js_gameVars.channel ||= device?.channel_id ?? '';
    this.loginShown = this.loadResource();
  }

  private async loadResource(): Promise<void> {
    if (await loadLoginFiles()) {
      this.files = resources.copyFiles();
      this.holdSheets(true);
      readNames();
      observer.post(FILES_LOADED);
      await ViewMgr.ins.login.painted();
      Reconnection.ins.init();
    }
    // The page removes its own loading screen now, for the login screen or for a dialog with an error.
    page.Game_Main_Status = 'Game_Main_RemoveLoaded';
  }

  /** Unused pictures are freed after a while, but the story returns to the sheets that the login screen has used. */
  private holdSheets(isHeld: boolean): void {
    for (const { name, type } of Object.values(this.files ?? {}))
      if (type === 'sheet') ImageCache.ins.signSource(name, this, isHeld);
  }

  /** Everything that the login screen shows is there. */
  private handleResLoaded(): void {
    const views = ViewMgr.ins;
    views.login.screens = views;
    views.login.onStart = (server) => QufuMgr.ins.enter(server);
    views.login.entering = entering;
    setNames({ login: LoginMgr.ins });
    LoginMgr.ins.screens = {
      chosenServer: () => QufuMgr.ins.selectVo,
      setLoginData: () => QufuMgr.ins.setLoginData(),
      hideLogin: () => views.login.leave(),
      showMsg: (text) => views.showMsg(text),
    };
    this.showLoginView();
    this.initQuFuService();
    soundMgr.play(MUSIC);
  }

  showLoginView(): void {
    ViewMgr.ins.login.show();
  }

  // ---- the server list ----

  /** Requests the server list; again when the account is known. */
  private initQuFuService(): void {
    const servers = ServerMgr.ins;
    if (!js_gameVars.isFlag || js_gameVars.useTest) {
      servers.createTestQufuInfo();
      this.reqServerComlete();
      return;
    }
    if (js_gameVars.uname) ClientLog.sendStep(7);
    servers.off(ServerMgr.SERVER_SUCCESS, this.reqServerComlete, this);
    servers.off(ServerMgr.SERVER_FAIL, this.reqServerFailed, this);
    servers.once(ServerMgr.SERVER_SUCCESS, this.reqServerComlete, this);
    servers.once(ServerMgr.SERVER_FAIL, this.reqServerFailed, this);
    servers.initLoginServer();
  }

  private reqServerFailed(): void {
    if (entering()) return;
    const again = (): void => {
      Reconnection.ins.hideAlert();
      this.initQuFuService();
    };
    Reconnection.ins.showAlert(ReconnectType.qufu_reqerror, new FunctionVO(again));
  }

  private reqServerComlete(): void {
    // If the list comes late, the story may be playing. The login screen must not come back over it.
    if (entering()) return;
    const { login } = ViewMgr.ins;
    login.setDefaultServer();
    login.setCkState();
    ClientLog.sendStep(9);
    if (enterAtOnce(this.isFirstPrivacyCheck())) {
      this.checkNewPlayerPrivacy();
      return;
    }
    this.showLoginView();
    void this.loadAhead();
    const newest = tooLongAway(login.selectVo);
    if (!newest) return;
    login.updateServer(newest);
    if (!this.isFirstPrivacyCheck()) QufuMgr.ins.enter(newest);
  }

  /** Loads the files for the next screens while the player looks at this one. Before that, they would delay it. */
  private async loadAhead(): Promise<void> {
    await this.loginShown;
    if (js_gameVars.isNewUser) loadQufuRes();
    await QufuMgr.ins.prepare();
  }

  /** A new player enters without a choice, or stays on the login screen if he has to consent first. */
  private checkNewPlayerPrivacy(): void {
    console.log('checkPrivacy');
    const { login } = ViewMgr.ins;
    const server = openServer();
    if (!server) {
      console.log('没有找到区服信息');
      this.showLoginView();
    } else if (this.isFirstPrivacyCheck()) {
      login.updateServer(server);
      login.ckBox.selected = false;
    } else QufuMgr.ins.enter(server);
  }
  private isFirstPrivacyCheck(): boolean {
    const { login } = ViewMgr.ins;
    return login.ckGrp.visible && !login.ckBox.selected;
  }

  // ---- into the game ----

  private handleJuQingPlayEnd(): void {
    this.storyEnded = true;
    if (this.mainReady) this.leave();
    else QufuMgr.ins.showLoading();
  }
  private handleMainReady(): void {
    this.mainReady = true;
    // The main package's models are needed for this: the channel's reports contain level, balance and guild.
    callPlt('enterGame', !!globalThis.loginData?.isFirstLogin);
    if (this.storyEnded) void this.leaveWhenDrawn();
  }

  /**
   * Waits until the world's first pictures are loaded. Otherwise the player would see an empty ground without his hero.
   */
  private async leaveWhenDrawn(): Promise<void> {
    // The details of the ground and the other figures may still come when the player sees the world.
    await Promise.race([resources.queue.settled(Priority.ground), wait(LONGEST_WAIT_MS)]);
    this.leave();
  }

  /** The game is ready behind the login screen, which fades out now. */
  private leave(): void {
    pace.isThrifty = false;
    ViewMgr.ins.fadeOut(FADE_MS, () => this.dispose());
  }

  /**
   * The device's back button: closes the topmost view over the login screen. If there is none, the channel may ask
   * whether to leave.
   */
  private onPressBack(): void {
    const { login, loading } = ViewMgr.ins;
    // Toasts lie above them all.
    const top = dialogLayer.children.filter((child) => child instanceof QufuComponent).at(-1);
    if (login.stage && top && top !== login && top !== loading) top.close();
    else callPlt('toExit');
  }

  dispose(): void {
    soundMgr.stop(MUSIC);
    console.log(`stop ${MUSIC}`);
    observer.rmvByTar(this);
    offPlt(BACK_KEY, this.onPressBack, this);
    this.removeSelf();
    LoginMgr.ins.destroy();
    ViewMgr.ins.destroyAll();
    ServerMgr.ins.destroy();
    names.jqMgr?.destory();
    setNames({ jqMgr: undefined });
    releaseQufuRes();
    this.holdSheets(false);
    for (const [key, file] of Object.entries(this.files ?? {})) {
      // The reconnect dialogs need theirs in the game, too.
      if (!/reconnect|dxAni|mp3/.test(key)) resources.destroy(file);
    }
    this.files = null;
    observer.post(DISPOSED);
  }
}

/** Names fonts with Chinese characters, so that the browser needn't search for them. */
function fontFamily(): string {
  if (callPlt('pid') === 24) return 'FrizQuadrataC';
  const chinese = '"PingFang SC","Noto Sans SC","Noto Sans CJK SC",sans-serif';
  return /Windows NT/.test(navigator.userAgent) ? 'Microsoft YaHei,sans-serif' : `Arial,${chinese}`;
}
