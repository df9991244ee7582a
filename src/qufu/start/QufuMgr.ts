import { findClass, LAZY, pace, resources, type Container } from '#engine';
import {
  AppConfig,
  app,
  callPlt,
  ClientLog,
  FunctionVO,
  httpGet,
  observer,
  QuFuUtil,
  Reconnection,
  ThemeAdapter,
  type VersionRecord,
} from '#pub';
import { ViewMgr } from '../frame/ViewMgr.ts';
import { GameVersion } from '../net/GameVersion.ts';
import { LoginMgr } from '../net/LoginMgr.ts';
import type { ServerVo } from '../net/ServerVo.ts';
import { MAIN_ALLOWED } from '../story/JqMgr.ts';
import { keepScript } from './keepScript.ts';
import { names } from './names.ts';

interface Loader {
  loadScripts(list: string[], done: () => void, progress?: (loaded: number) => void): void;
}

const FILE_KEYS = [
  'main_ver',
  'resVerName',
  'themeVersJs',
  'version_file',
  'resVerFanyiName',
  'themeVersFanyiName',
  'qufuResFanyiName',
  'qufuThemeVerFanyiJs',
] as const satisfies (keyof VersionRecord)[];
/** The priority of the main package while nobody waits for it: below the scenes of the story. */
const AFTER_STORY = LAZY - 100;
const MOST_FAILURES = 10;
/** A step of the client's log. */
const LAYOUTS_LOADED = 19;
/** The loading bar's percentage when the layouts are loaded, then the code, and when the game is made. */
const PROGRESS = { layouts: 25, code: 55, made: 70 } as const;

/** Loads and starts the main package when the player has chosen a server. */
export class QufuMgr {
  static readonly ins = new QufuMgr();
  selectVo?: ServerVo;
  progress = 0;
  private started = false;
  private hasEntered = false;
  private failures = 0;

  enter(server: ServerVo): void {
    this.selectVo = server;
    js_gameVars.zoneid = String(server.serverId);
    if (server.ip) Object.assign(js_gameVars, { websocketIp: server.ip, websocketPort: server.port });
    // The main package may start right after the login. Its first reports to the channel name the server.
    void QuFuUtil.getQufuName(server.serverId);
    LoginMgr.ins.loginGame(FunctionVO.create(this.entered, this));
  }

  /** The server has let the player in. */
  private entered(): void {
    this.hasEntered = true;
    this.logLayouts();
    const views = ViewMgr.ins;
    views.closePopups();
    const { jqMgr } = names;
    // The login screen's picture stays until the story shows its first scene.
    if (jqMgr) jqMgr.onShown = () => views.login.hide();
    if (jqMgr?.play()) {
      views.login.leave();
      // The story's files are loaded first, unless the player finishes it before that.
      observer.once(MAIN_ALLOWED, this.loadVersionMain, this);
      void this.loadAhead().finally(() => this.loadVersionMain());
    } else this.loadVersionMain();
  }

  /** Tells the studio's login server of the login. */
  setLoginData(): void {
    const { loginserverurl, loginservertesturl, platform, uname, time, sign } = js_gameVars;
    if (!loginserverurl || !this.selectVo) return;
    const query = (fields: Record<string, unknown>): string =>
      Object.entries(fields)
        .map(([key, value]) => `${key}=${encodeURIComponent(String(value ?? ''))}`)
        .join('&');
    const fields = {
      platform,
      loginServer: this.selectVo.serverId,
      username: uname,
      logintime: time,
      token: sign,
    };
    const service = `${loginserverurl}/login/loginServer?`;
    httpGet(
      loginservertesturl
        ? `${loginservertesturl}?${query({ type: 'login', url: service, ...fields })}`
        : service + query(fields),
    );
    ClientLog.sendStep(10);
  }

  /**
   * Loads the main package while the player is on the login screen, and runs its code if all servers use the same
   * version. `Main` itself is only created after the login.
   */
  async prepare(): Promise<void> {
    const isComplete = await this.loadAhead();
    const { version = '', versions = {} } = js_gameVars;
    if (isComplete && versions[version] && Object.keys(versions).length === 1) this.loadVersionMain();
  }

  /**
   * Loads the main package while the player is on the login screen or watches the story. Before the login it is the
   * version that the page names. That is nearly always the server's version, too. Returns whether all files have
   * arrived.
   */
  private async loadAhead(): Promise<boolean> {
    this.chooseFiles();
    const { mainFolder, resVerName, thmVerName } = AppConfig;
    const { main_ver, version_file } = js_gameVars;
    const priority = AFTER_STORY;
    const load = (file: string): Promise<unknown> => resources.load(file, { type: 'json', priority });
    const keep = (file: string): Promise<unknown> => keepScript(file, priority);
    const files = [
      ...this.getSplitFiles(main_ver).map(keep),
      ...this.getSplitFiles(thmVerName).map((file) => (file.includes('.json') ? load(file) : keep(file))),
    ];
    if (version_file) files.push(load(`res/${version_file}`));
    if (resVerName) files.push(resources.loadAhead(mainFolder + resVerName, mainFolder, 'preload', priority));
    // Files that fail here are loaded again when they are needed.
    return (await Promise.allSettled(files)).every(({ status }) => status === 'fulfilled');
  }

  /** Chooses the main package's files, by the server's version once it is known. */
  private chooseFiles(): void {
    const fitting = GameVersion.ins.getClientVerInfo();
    if (fitting?.version) js_gameVars.version = fitting.version;
    const record = fitting ?? js_gameVars.versions?.[js_gameVars.version ?? ''];
    // Without a record the settings may name the files themselves.
    if (record) for (const key of FILE_KEYS) js_gameVars[key] = record[key];
  }

  /** Loads the main package's layouts and then its code. */
  loadVersionMain(): void {
    if (this.started) return;
    this.started = true;
    this.chooseFiles();
    this.progress = 0;
    const { thmVerName } = AppConfig;
    const files = this.getSplitFiles(thmVerName);
    const theme = new ThemeAdapter();
    if (!thmVerName.includes('.json')) {
      // Each script leaves its layouts in the same place of the page.
      const take = (loaded: number): void => {
        if ('zevLayouts' in globalThis) theme.getTheme(files[loaded - 1]!, () => {});
      };
      this.loadScripts(files, () => this.mainThemeLoaded(), take);
      return;
    }
    let missing = files.length;
    const loaded = (): void => void (--missing || this.mainThemeLoaded());
    for (const file of files) theme.getTheme(file, loaded, () => this.offerReload());
  }

  mainThemeLoaded(): void {
    this.progress = PROGRESS.layouts;
    this.logLayouts();
    const pid = callPlt('pid');
    if (pid === 7 || pid === 8) callPlt('loadMain', this.loadMain, this);
    else this.loadMainScripts();
  }

  /** Reports the step after those of the login, because the studio counts how many players reach each step. */
  private logLayouts(): void {
    if (this.hasEntered && this.progress >= PROGRESS.layouts) ClientLog.sendStep(LAYOUTS_LOADED);
  }

  private loadMainScripts(): void {
    const files = this.getSplitFiles(js_gameVars.main_ver);
    const step = (PROGRESS.code - PROGRESS.layouts) / files.length;
    this.loadScripts(
      files,
      () => this.loadMain(),
      (loaded) => (this.progress = PROGRESS.layouts + loaded * step),
    );
  }

  /** The code is there, but runs in steps: `Main` exists after the last one. */
  loadMain(): void {
    const { zev } = globalThis as { zev?: { packageRun?: Promise<void> } };
    if (zev?.packageRun) void zev.packageRun.then(() => this.handleAddMainToStage());
    else this.handleAddMainToStage();
  }

  /** Makes the game when the story allows it, below all views of the login package. */
  handleAddMainToStage(): void {
    const Main = findClass('Main') as (new () => Container) | undefined;
    if (!Main) {
      if (++this.failures < MOST_FAILURES) this.loadMainScripts();
      else {
        ClientLog.sendError('Main 文件加载失败');
        this.offerReload();
      }
      return;
    }
    this.progress = PROGRESS.code;
    if (names.jqMgr?.isCanInitMain) this.handleStoryEndReleaseMain();
    else observer.once(MAIN_ALLOWED, this.handleStoryEndReleaseMain, this);
  }

  private handleStoryEndReleaseMain(): void {
    this.progress = PROGRESS.made;
    const Main = findClass('Main') as new () => Container;
    app.stage.addChildAt(new Main(), 0);
  }

  /** Without the main package the player can only reload the page, however good the connection is. */
  private offerReload(): void {
    Reconnection.ins.offerReload('加载失败，请重新登录');
  }

  showLoading(): void {
    // A slow phone would draw the loading screen half of the time.
    pace.isThrifty = true;
    const { loading, login } = ViewMgr.ins;
    if (login.stage) login.leave();
    loading.show(() => this.progress, !login.stage);
  }

  /** Several files stand in one text, with commas between them. */
  private getSplitFiles(list = ''): string[] {
    const { cdnUrl = '', verName } = js_gameVars;
    const base = `${cdnUrl}vers/${verName ? `${verName}/` : ''}main/`;
    return list
      .split(',')
      .filter(Boolean)
      .map((file) => base + file);
  }

  private loadScripts(files: string[], done: () => void, progress?: (loaded: number) => void): void {
    if (!files.length) {
      ClientLog.sendError(`没有版本文件 ${js_gameVars.version}`);
      this.offerReload();
      return;
    }
    (ClientLog.ud_sdk as unknown as Loader | undefined)?.loadScripts(files, done, progress);
  }
}
