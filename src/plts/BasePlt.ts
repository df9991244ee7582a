import { type Fn, getTimer } from '#engine';
import { AppConfig, httpGet, observer, PAYMENT_CANCELLED, plainText, UserAgent } from '#pub';
import type { DtsInfo } from '#protocol/login';
import { PltMethodCall } from './PltMethodCall.ts';

/** The client's report about the player's role. */
export interface RoleNews {
  uname?: string;
  playerid: number | string;
  name: string;
  level?: number;
  vipLv?: number;
  turn?: number;
  combat?: number;
  serverName?: string;
  /** Milliseconds. */
  createTime?: number;
  familyId?: number | string;
  familyName?: string;
  newComerEnd?: boolean;
}

/** The role as channels want it reported. */
export interface Role {
  uname?: string;
  roleId: string;
  roleName: string;
  roleLevel: number;
  vip: number;
  turn: number;
  combat: number;
  serverId?: number | string;
  serverName?: string;
  opSid: string;
  /** In seconds; NaN while the client doesn't know it. */
  roleCreateTime: number;
  familyId?: number | string;
  familyName?: string;
  newComerEnd?: boolean;
}

/** An article that costs money. */
export interface Goods {
  id: number;
  /** In cents. */
  price: number;
}

/** Players often tap a buy button twice: the second tap within this time starts no payment. */
const PAY_PAUSE_MS = 1000;

/** The members that the adapters of all channels have. The client calls them by name, through the bridge. */
export class BasePlt {
  /** The role that was reported last, empty before the login. */
  data: Partial<Role> = {};
  private _lastPayTime = -Infinity;

  constructor(private readonly _pid: number) {}

  /** The channel's number. */
  get pid(): number {
    return this._pid;
  }

  flushData(news: RoleNews): void {
    const opSid = this.getOpId();
    console.log(`区服 id  = ${opSid}`);
    this.data = {
      uname: news.uname,
      roleId: String(news.playerid),
      roleName: news.name,
      roleLevel: news.level ?? 0,
      vip: news.vipLv ?? 0,
      turn: news.turn ?? 0,
      combat: news.combat ?? 0,
      serverId: js_gameVars.zoneid,
      serverName: news.serverName,
      opSid,
      roleCreateTime: Math.floor(Number(news.createTime) / 1000),
      familyId: news.familyId,
      familyName: news.familyName,
      newComerEnd: news.newComerEnd,
    };
  }

  /**
   * Starts a payment, unless another one was started just now. The game server tells the outcome. Some channels also
   * report a cancelled payment, with `PAYMENT_CANCELLED`.
   *
   * Until `flushData` has named the player, a payment would cost money and bring nothing, so it counts as cancelled.
   */
  pay(goods: Goods, type: number, param?: unknown): void {
    if (!this.data.roleId) return observer.post(PltMethodCall.EventPreStr + PAYMENT_CANCELLED);
    const now = getTimer();
    if (now - this._lastPayTime < PAY_PAUSE_MS) return;
    this._lastPayTime = now;
    this.order(goods, type, param);
  }

  enterGame(newUser = false): void {
    if (newUser) this.onCreateRole();
    this.onEnterGame(newUser);
  }

  onCreateRole(): void {}
  onEnterGame(_newUser?: boolean): void {}
  roleLvlUp(_serverTime: number, _level: number): void {}
  /** A new player has been online for half an hour. */
  firstOnline30Tm(): void {}

  /** The device, for the game server's records. */
  getDTSLogData(): DtsInfo {
    const { device_type = '', device_os = '', factory = '', model = '' } = UserAgent.getUA() ?? {};
    return {
      op_id: String(js_gameVars.op_id ?? ''),
      device: '',
      channel_id: js_gameVars.channel ?? '',
      game_ver: (js_gameVars.version ?? '').replace('_', '.'),
      bundle_id: '',
      device_type,
      device_os,
      factory,
      model,
    };
  }

  toOpenUrl(url: string): void {
    console.log(`平台打开网页：${url}`);
  }

  // Switches that the settings screen and the channel's features ask for.
  getHasLoginOut(): boolean {
    return false;
  }
  getHasContactGm(): boolean {
    return false;
  }
  getHasRwdReport(): boolean {
    return false;
  }
  getHasGuanZhu(): boolean {
    return true;
  }
  getHasShare(): boolean {
    return true;
  }
  getHasUserMove(): boolean {
    return false;
  }
  getHasUserPrivacy(): boolean {
    return false;
  }
  /** Whether the channel has a page of its own to choose the server. */
  pltSvrList(): boolean {
    return false;
  }
  getOpId(): string {
    return '';
  }

  /** Sends a request to a service of the studio through its relay, which signs the values in `cont`. */
  httpToServer(
    pathRoot: string,
    request: string,
    data?: Record<string, unknown> | null,
    success?: Fn,
    successThis?: unknown,
    failure?: Fn,
    failureThis?: unknown,
  ): void {
    const { signType, ...fields } = data ?? {};
    const values = Object.keys(fields)
      .sort()
      .map((key) => [key, encodeURIComponent(plainText(fields[key]))] as const);
    const query = values.map(([key, value]) => `${key}=${value}`).join('&');
    const url = pathRoot + request + (query && `?${query}`);
    const content = values.map(([, value]) => value).join('');
    const sign = signType != null ? `&signType=${encodeURIComponent(plainText(signType))}` : '';
    // The fields may hold the login token, so they stay out of the log.
    console.log(`reqServer：${pathRoot}${request}`);
    httpGet(
      `${AppConfig.phpurl}zcom/serverapi.php?url=${encodeURIComponent(url)}&cont=${content}${sign}`,
      success,
      successThis,
      failure,
      failureThis,
    );
  }

  getUserServiceTxt(): Promise<unknown> {
    return loadJson(js_gameVars.serviceUrl);
  }

  getPrivacyTxt(): Promise<unknown> {
    return loadJson(js_gameVars.privacyUrl);
  }

  /** Opens the channel's payment. */
  protected order(_goods: Goods, _type: number, _param?: unknown): void {}
}

const loadJson = (url = ''): Promise<unknown> =>
  new Promise<string>((resolve, reject) =>
    httpGet(url, resolve, null, (reason: string) => reject(new Error(reason))),
  ).then((text) => JSON.parse(text) as unknown);
