import {
  callPlt,
  ClientLog,
  FCMSytem,
  loginNetSender,
  NetRsp,
  observer,
  onPlt,
  qufuLanTxt,
  REAL_NAME_DISCONNECTS,
  Reconnection,
  type FunctionVO,
  REFUSED,
  reloadPage,
} from '#pub';
import type { DtsInfo } from '#protocol/login';
import type { Msg } from '#protocol/wire';
import { CommonMgr } from './CommonMgr.ts';
import { Connection } from './Connection.ts';
import { GameVersion } from './GameVersion.ts';
import { Heartbeat } from './Heartbeat.ts';
import { shareWithGame } from './loginData.ts';
import type { ServerVo } from './ServerVo.ts';
import { StateAgain } from './StateAgain.ts';
import { ROLE_ENTERED } from './events.ts';

/** What the login connection needs of the login's screens; `QufuMain` provides it. */
export interface LoginScreens {
  /** The server that the player enters. The server list may show a page without it. */
  chosenServer(): Pick<ServerVo, 'startDate'> | undefined;
  /** Reports the login to the studio's login server. */
  setLoginData(): void;
  /** Hides the login screen for a player without a role: the opening story begins, in which he makes one. */
  hideLogin(): void;
  showMsg(text: string): void;
}

const LOGGED_OUT = 2;
/** A refusal that the player needn't know of. */
const SILENT_CODE = 1207;

/**
 * Handles the login to the game server, and what the server says about the connection. It exists from the first login
 * to the end of the game. `Connection` keeps the player connected.
 */
export class LoginMgr {
  private static _ins?: LoginMgr;

  static get ins(): LoginMgr {
    return (this._ins ??= new LoginMgr());
  }

  screens?: LoginScreens;
  readonly connection: Connection;
  private account = '';
  /** Runs at the first answer to the login. */
  private callBack: FunctionVO | null = null;
  private readonly commonMgr = new CommonMgr((text) => this.refuse(text));
  private isFirstLogin = false;

  constructor() {
    const heartbeat = new Heartbeat(
      () => this.connection.phase === 'online',
      () => this.connection.signal('drop'),
    );
    this.connection = new Connection({ connecting: () => heartbeat.restart(), greet: () => this.greet() });
    StateAgain.follow(this.connection);
    NetRsp.ins.on(this);
    observer.on(REAL_NAME_DISCONNECTS, this.onFcmOut, this);
    onPlt(LOGGED_OUT, this.handleLoginOut, this);
  }

  /**
   * Enters the server that is named in the host settings. Does nothing if a login is under way. `callBack` runs once,
   * when the server has accepted the login. `loginData` says whether the player has a role.
   */
  loginGame(callBack: FunctionVO | null = null): void {
    if (this.connection.phase !== 'idle') return;
    const { uname, platform, zoneid } = js_gameVars;
    this.account = `${uname}.${platform}.${zoneid}`;
    shareWithGame({ account: this.account });
    this.callBack = callBack;
    this.connection.enter();
  }

  /** Called when the login package is removed. The connection stays. */
  destroy(): void {
    this.commonMgr.dispose();
  }

  n_1004(reply: Msg<1004>): void {
    const { phase } = this.connection;
    if (phase !== 'greeting' && phase !== 'online') return;
    const { clientVer } = GameVersion.ins;
    GameVersion.ins.init(reply.version);
    // The server was updated or reset while the phone slept. The running game doesn't fit it any more.
    const isUpdated = this.connection.entered && GameVersion.ins.clientVer !== clientVer;
    const isRoleGone = !reply.name && !!globalThis.loginData?.name;
    if (isUpdated || isRoleGone) return this.connection.stop('game_updated');
    FCMSytem.ins.init(js_gameVars.uname ?? '');
    if (reply.name) this.enterRole(reply);
    else this.createRole(reply);
  }

  n_1008(): void {
    this.connection.stop('other_login');
  }

  n_1009(): void {
    this.connection.stop('account_blocked');
  }

  n_1014(): void {
    this.connection.stop('server_close');
  }

  n_1100({ codeId }: Msg<1100>): void {
    if (codeId === SILENT_CODE) return;
    const text = `${codeId < 0 ? qufuLanTxt.k_123 : qufuLanTxt.k_108}${codeId}`;
    // During the login the connection shows the refusal, because its dialogs have a button that goes on. This one can
    // only be closed.
    if (this.connection.phase === 'online') Reconnection.ins.showAlert(text);
    else this.connection.stop('refused', text);
  }

  n_6401({ is_adult, is_fcm, fcm_status, remaining_time }: Msg<6401>): void {
    console.log('fcm', is_adult, is_fcm, fcm_status, remaining_time);
    callPlt('toOpenFCM', is_adult, is_fcm, fcm_status, remaining_time);
    if (is_fcm) this.onFcmOut();
  }

  /** The player has to stop playing for now. */
  private onFcmOut(): void {
    this.connection.stop('account_fcm');
  }

  private handleLoginOut(): void {
    reloadPage();
  }

  /** The login message, the first on each connection. */
  private greet(): void {
    const device = callPlt('getDTSLogData') as DtsInfo | undefined;
    console.log('DtsInfo', device);
    const { time, sign = '', channel } = js_gameVars;
    const subChannel = channel || device?.channel_id || '';
    loginNetSender.c_1003(this.account, Number(time ?? 0), sign, subChannel, device ?? null);
    ClientLog.sendStep(12);
  }

  private enterRole(reply: Msg<1004>): void {
    this.connection.signal('answer');
    this.screens?.setLoginData();
    ClientLog.setParam('username', `${reply.username}.${reply.name}`);
    // After a reconnection the role is still new to the main package, but the channel knows it already.
    const created = this.isFirstLogin && !globalThis.loginData?.name;
    globalThis.loginData = Object.assign(reply, { isFirstLogin: this.isFirstLogin });
    console.log('login End');
    const { playerid, name, level } = reply;
    const { uname, qufuName: serverName } = js_gameVars;
    callPlt('flushData', { playerid, name, level, uname, serverName });
    if (created) callPlt('createFinishi');
    observer.post(ROLE_ENTERED);
    this.runCallBack();
  }

  private createRole(reply: Msg<1004>): void {
    console.log('login create');
    ClientLog.sendStep(13);
    js_gameVars.skipCreate = false;
    if (!this.connection.entered && !canCreate(this.screens?.chosenServer()?.startDate)) {
      this.connection.stop('no_create', qufuLanTxt.k_162);
      return;
    }
    this.connection.signal('answer');
    this.screens?.hideLogin();
    this.isFirstLogin = true;
    globalThis.loginData = Object.assign(reply, { isFirstLogin: true });
    this.runCallBack();
  }

  private runCallBack(): void {
    const { callBack } = this;
    this.callBack = null;
    callBack?.exec();
  }

  /** During the login a refusal ends it. Later it is only shown. */
  private refuse(text: string): void {
    if (this.connection.phase === 'greeting') this.connection.stop('refused', text);
    else if (this.commonMgr.disposed) observer.post(REFUSED, text);
    else this.screens?.showMsg(text);
  }
}

/** Whether new roles can still be made on a server that opened at that time; a test page doesn't know it. */
function canCreate(startDate?: number): boolean {
  const { banCreate, noCreateTime, pltCloseTm } = js_gameVars;
  const time = Number(js_gameVars.time ?? 0);
  const age = time && startDate ? time - startDate / 1000 : 0;
  if (banCreate) return false;
  if (noCreateTime && age > Number(noCreateTime)) return false;
  return !(Number(pltCloseTm) && time * 1000 > Number(pltCloseTm));
}
