import {
  callPlt,
  FunctionVO,
  httpGet,
  loopMgr,
  observer,
  Reconnection,
  ReconnectType,
  type ChannelUser,
} from '#pub';

/** The account is known: the server list can be asked for. */
export const ACCOUNT_KNOWN = 10012;

/** How often the host settings are searched for an account that the channel has put there. */
const CHECK_MS = 500;
/** The spinner only shows if the channel takes longer than this. */
const SPINNER_AFTER_MS = 1500;
/** After this time without an account, the player is offered the channel's login again: he may have closed it. */
const ASK_AGAIN_MS = 20_000;
/** The spinner's reason. */
const AWAITS_ACCOUNT = 5;

interface Reply {
  code?: number;
  data?: { uname?: string; sign?: string; userInfo?: ChannelUser; time?: number | string };
}

function read(text: string): Reply | null {
  try {
    return JSON.parse(text) as Reply | null;
  } catch {
    return null;
  }
}

/** Gets the player's account from the channel, and offers the channel's login again when none comes. */
export class AccountWait {
  /**
   * The newest token. The player may change the account while the service is still being asked about an earlier one.
   */
  private latestToken = '';
  /** Whether the dialog that offers the channel's login is open. */
  private isOffering = false;

  constructor(private readonly isEntering: () => boolean) {}

  /** Asks the channel for the account. */
  start(): void {
    this.expectAccount();
    callPlt('toLogin');
  }

  private expectAccount(): void {
    loopMgr.loop(this.handleCheckUserLogin, this, CHECK_MS);
    loopMgr.once(this.showSpinner, this, SPINNER_AFTER_MS);
    loopMgr.once(this.offerLogin, this, ASK_AGAIN_MS, true, ReconnectType.role_login);
  }

  private showSpinner(): void {
    if (!js_gameVars.uname && !Reconnection.ins.type) Reconnection.ins.showConnect(AWAITS_ACCOUNT);
  }

  /** Some channels give the account to the page instead of sending a token. */
  private handleCheckUserLogin(): void {
    if (!js_gameVars.uname) return;
    this.end();
    observer.post(ACCOUNT_KNOWN);
  }

  /** Only ends the timers; called when the login screen leaves. */
  stop(): void {
    loopMgr.clearAll(this);
  }

  private end(): void {
    this.stop();
    Reconnection.ins.hideConnect();
    if (this.isOffering) Reconnection.ins.hideAlert();
    this.isOffering = false;
  }

  private offerLogin(text: string): void {
    loopMgr.clear(this.offerLogin, this);
    const again = (): void => {
      this.isOffering = false;
      Reconnection.ins.hideAlert();
      this.start();
    };
    this.isOffering = true;
    Reconnection.ins.showAlert(text, new FunctionVO(again));
  }

  /** The channel has sent a token. Asks the account service whose it is, and puts the answer into the host settings. */
  initToken(token: string): void {
    console.log('请求角色信息');
    this.latestToken = token;
    if (!this.isEntering()) {
      // The player has left the earlier account: he must not enter with it while the service is being asked.
      js_gameVars.uname = '';
      this.expectAccount();
    }
    const failed = (why: unknown): void => {
      if (token !== this.latestToken) return;
      console.log(`角色信息失败:${String(why)}`);
      if (!this.isEntering()) this.offerLogin(ReconnectType.roleinfo_error);
    };
    const take = (text: string): void => {
      if (token !== this.latestToken) return;
      const { code, data } = read(text) ?? {};
      if (code !== 0 || !data?.uname) return failed(code);
      const { uname, sign, userInfo, time } = data;
      // A login under way goes on with its own account: another one's signature doesn't fit its name.
      if (this.isEntering() && uname !== js_gameVars.uname) return;
      Object.assign(js_gameVars, { uname, sign, userInfo, time });
      // During a login the spinner and the dialogs belong to the connection.
      if (!this.isEntering()) this.end();
      observer.post(ACCOUNT_KNOWN);
      console.log('请求角色信息成功');
    };
    const url = `${js_gameVars.comAskUrl}?type=login&token=${encodeURIComponent(token)}`;
    httpGet(url, take, null, failed);
  }
}
