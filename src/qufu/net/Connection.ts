import { getTimer } from '#engine';
import {
  APP_ACTIVE,
  BytesSocket,
  callPlt,
  ClientLog,
  earlyMessages,
  FunctionVO,
  hasPlt,
  loginNetSender,
  MAIN_VIEW_READY,
  netSender,
  observer,
  pageSize,
  Reconnection,
  ReconnectType,
  reloadPage,
  SocketEvent,
  SocketState,
  SoundMgr,
} from '#pub';
import {
  type Act,
  Attempt,
  type Facts,
  type Phase,
  type Reason,
  screenOf,
  type Signal,
  start,
  step,
} from './reconnect.ts';
import { ServerMgr } from './ServerMgr.ts';
import { isClosed } from './ServerVo.ts';

/** A connection that is lost this soon after the return to the app is restored without a spinner. */
const REFOCUS_MS = 3500;
/** How long the server list's answer, whether the server is open, stays valid. */
const STATUS_MS = 60_000;
const LOGIN_OUT_MS = 3000;
/** How long the server may stay silent after the game's return to the foreground. */
const SIGN_MS = 5000;

/**
 * Does what the table in reconnect.ts says: handles the socket and its timers, and shows the player the state of the
 * connection.
 */
export class Connection {
  private link = start;
  private socket?: BytesSocket;
  private shown?: Reason | number;
  /** The text of dialogs that have no fixed one. */
  private text = '';
  private againTimer?: ReturnType<typeof setTimeout>;
  private limitTimer?: ReturnType<typeof setTimeout>;
  private silenceTimer?: ReturnType<typeof setTimeout>;
  /** When the app came back to the foreground. */
  private activeTime = -Infinity;
  /** When the server's last message came on the lost connection: requests after that may not have arrived. */
  lostSince = 0;
  /** When the server list last answered whether the server is open. */
  private statusTime = 0;
  /** The number of the latest request to the server list. Answers to earlier ones are ignored. */
  private question = 0;

  constructor(
    private readonly hooks: {
      /** A new attempt begins. */
      connecting(): void;
      /** The connection is open: the login message has to come first. */
      greet(): void;
    },
  ) {
    observer.on(APP_ACTIVE, this.onActive, this);
    observer.once(MAIN_VIEW_READY, () => observer.on(APP_ACTIVE, this.expectSign, this), this);
  }

  get phase(): Phase {
    return this.link.phase;
  }

  /** The player has been let in once. */
  get entered(): boolean {
    return this.link.entered;
  }

  /** Connects to the server that the host settings name. */
  enter(): void {
    const { websocketIp = '', websocketPort, nginxurl } = js_gameVars;
    const pid = callPlt('pid');
    // Mini-games have to use secure connections.
    const socket = new BytesSocket(websocketIp, Number(websocketPort ?? 0), nginxurl, pid === 7 || pid === 8);
    socket.on(SocketEvent.open, () => this.signal('open'), this);
    socket.on(SocketEvent.drop, () => this.signal('drop'), this);
    this.socket = loginNetSender.socket = netSender.socket = socket;
    this.signal('login');
  }

  /** Ends the connection with a dialog; `no_create` and `refused` need a text. */
  stop(reason: Reason, text = ''): void {
    this.text = text;
    this.signal('stop', reason);
  }

  /** Something has happened: looks up in the table what to do, and does it. */
  signal(signal: Signal, reason?: Reason): void {
    const [link, acts] = step(this.link, signal, this.facts(reason));
    if (link === this.link) return;
    if (this.phase === 'online') this.lostSince = this.socket!.heardAt;
    this.link = link;
    if (link.phase === 'waiting') logRetry(link.attempt);
    this.setTimers();
    this.show();
    for (const act of acts) this.act(act);
  }

  /** Bus event: the app is in the foreground again. */
  private onActive(): void {
    if (SoundMgr.pause) return;
    this.activeTime = performance.now();
    this.signal('wake');
  }

  /**
   * While the phone sleeps a connection can die unnoticed. The game asks for the server's time when it comes back. If
   * no answer comes, the connection is dead, and the player's taps are lost.
   */
  private expectSign(): void {
    const since = getTimer();
    clearTimeout(this.silenceTimer);
    this.silenceTimer = setTimeout(() => {
      const isMute = this.phase === 'online' && this.socket!.heardAt < since;
      if (isMute && !SoundMgr.pause) this.signal('drop');
    }, SIGN_MS);
  }

  private facts(reason?: Reason): Facts {
    const now = performance.now();
    const checked = Math.max(this.statusTime, ServerMgr.ins.lastReqListTime);
    return {
      now,
      paused: SoundMgr.pause,
      refocused: now - this.activeTime <= REFOCUS_MS,
      checkDue: ServerMgr.qufuReqSuccess && now - checked > STATUS_MS,
      connected: this.socket?.state === SocketState.open,
      ...(reason ? { reason } : {}),
    };
  }

  /**
   * Uses the page's timers. Frames stop in the background, and the first frame afterwards would count all that time at
   * once.
   */
  private setTimers(): void {
    clearTimeout(this.againTimer);
    clearTimeout(this.limitTimer);
    const { again, limit } = this.link;
    const now = performance.now();
    if (again) this.againTimer = setTimeout(() => this.signal('again'), again - now);
    if (limit) this.limitTimer = setTimeout(() => this.signal('limit'), limit - now);
  }

  private show(): void {
    const screen = screenOf(this.link);
    const { shown } = this;
    if (screen === shown) return;
    this.shown = screen;
    const dialogs = Reconnection.ins;
    if (typeof shown === 'string') dialogs.hideAlert();
    if (typeof shown === 'number') dialogs.hideConnect();
    if (typeof screen === 'number') dialogs.showConnect(screen);
    if (typeof screen !== 'string') return;
    const text = screen === 'refused' || screen === 'no_create' ? this.text : ReconnectType[screen];
    dialogs.showAlert(text, new FunctionVO(() => this.signal('button')));
  }

  private act(act: Act): void {
    switch (act) {
      case 'connect':
        ClientLog.sendStep(11);
        if (this.link.attempt === Attempt.visible) callPlt('loginTrack', 3);
        earlyMessages.hold();
        this.hooks.connecting();
        this.socket!.connect();
        break;
      case 'close':
        this.socket?.close();
        break;
      case 'greet':
        this.hooks.greet();
        break;
      case 'ask':
        void this.askStatus();
        break;
      case 'reload':
        this.reload();
        break;
      case 'logOut':
        this.logOut();
        break;
    }
  }

  /** Asks the server list whether the server is closed. */
  private async askStatus(): Promise<void> {
    const question = ++this.question;
    const servers = ServerMgr.ins;
    const page = Math.ceil(Number(js_gameVars.zoneid) / pageSize) - 1;
    const server = await servers.requsetPageServers(page).then(
      () => servers.getMyQufuInfo(),
      () => undefined,
    );
    if (question !== this.question) return;
    if (server) this.statusTime = performance.now();
    if (server) this.signal(isClosed(server) ? 'serverClosed' : 'serverOpen');
    else this.signal('serverUnknown');
  }

  private reload(): void {
    reloadPage();
    const other = this.link.reason === 'other_login';
    if (other && callPlt('pid') === 1 && callPlt('getSdkOpId') === '2680') callPlt('toLoginOut');
  }

  /** The app should answer with an event that reloads the page. If it doesn't, the page is reloaded after a while. */
  private logOut(): void {
    if (!hasPlt('toLoginOut')) return this.reload();
    callPlt('toLoginOut');
    setTimeout(() => this.reload(), LOGIN_OUT_MS);
  }
}

/** The console tells testers why the game is going to connect again. */
function logRetry(attempt: number): void {
  if (attempt === Attempt.login) console.log('触发登陆失败重连：', getTimer());
  else if (attempt === Attempt.silent) console.warn('触发重回焦点重连');
  else console.log('触发断线重连：');
}
