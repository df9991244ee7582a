import { httpGet, Observer, pageSize, qufuLanTxt, serverNames } from '#pub';
import { nameOfServer } from './serverName.ts';
import { readServerList, ServerStatus, type ServerListVo, type ServerVo } from './ServerVo.ts';

const MOST_TRIES = 6;
const RETRY_MS = 500;

/**
 * The game servers that the account can choose from. The login screen shows them; later the connection asks here
 * whether its server is closed, so this lives as long as the game.
 */
export class ServerMgr extends Observer {
  /** Event: the first page of the server list has been loaded. */
  static readonly SERVER_SUCCESS = 'SERVER_SUCCESS';
  /** Event: the first page of the server list could not be loaded. */
  static readonly SERVER_FAIL = 'SERVER_FAIL';
  /** Event: the display names of the servers have come. */
  static readonly SERVER_NAME_CHANGE = 'SERVER_NAME_CHANGE';
  /** A list has been read since the start. */
  static qufuReqSuccess = false;
  private static _ins?: ServerMgr;

  static get ins(): ServerMgr {
    return (this._ins ??= new ServerMgr());
  }

  /** The servers where the account has played, by id. */
  readonly oldServerList: Record<number, ServerVo> = {};
  /** The list that was read last. */
  serverMessge?: ServerListVo;
  /** The list service's clock when it answered. */
  serverTime = 0;
  /** When a list was asked for last, on the page's clock. */
  lastReqListTime = 0;
  private retry?: ReturnType<typeof setTimeout>;
  /** Grows with each first load, so that answers to an earlier one can be ignored. */
  private load = 0;

  /**
   * Loads the first page, with a few tries. Without an account it does nothing: call it again after event 10012. A
   * second call replaces the first one.
   */
  initLoginServer(): void {
    clearTimeout(this.retry);
    const load = ++this.load;
    // The player may have changed the account: the new one hasn't played where the earlier one has.
    for (const id of Object.keys(this.oldServerList)) delete this.oldServerList[Number(id)];
    if (!js_gameVars.uname) return;
    const request = (tries: number): void => {
      console.log(`加载区服： ${this.requestUrl(0, pageSize).split('?')[0]}`);
      this.loadNames(0);
      this.request(0, pageSize).then(
        () => load === this.load && this.post(ServerMgr.SERVER_SUCCESS),
        () => {
          if (load !== this.load) return;
          if (tries >= MOST_TRIES) this.post(ServerMgr.SERVER_FAIL);
          else this.retry = setTimeout(request, RETRY_MS, tries + 1);
        },
      );
    };
    request(1);
  }

  /** Loads a page and makes it the current list. Rejects with a text for the player. */
  async requsetPageServers(pageIndex = 0, size = pageSize): Promise<void> {
    this.loadNames(pageIndex);
    await this.request(pageIndex, size);
  }

  getQufuName(serverId: number): string {
    return nameOfServer(serverId);
  }

  /** The number that stands behind a server's name. */
  getQufuShowId(serverId: number): number {
    return serverId;
  }

  /** The chosen server, as it is in the current list. If all servers are closed, it is the only entry. */
  getMyQufuInfo(): ServerVo | undefined {
    const { serverDicVos = [], allClosed } = this.serverMessge ?? {};
    const own = serverDicVos.find(({ serverId }) => serverId === Number(js_gameVars.zoneid));
    return own ?? (allClosed ? serverDicVos[0] : undefined);
  }

  /** For a page without a list service: the server that the host page names. */
  createTestQufuInfo(): void {
    console.log('虚拟一条测试服信息');
    const server = ownServer(Number(js_gameVars.zoneid), ServerStatus.open);
    server.version = js_gameVars.version?.startsWith('x') ? '2.0' : '';
    server.name = this.getQufuName(server.serverId);
    this.oldServerList[server.serverId] = server;
    this.serverMessge = listOf(server);
  }

  /** Ends the first load when the login package is removed. Pages can still be requested later. */
  destroy(): void {
    clearTimeout(this.retry);
    this.load++;
  }

  private loadNames(page: number): void {
    const isThere = serverNames.of(page * pageSize + 1);
    if (isThere || !serverNames.isOn) return;
    const show = (areNew: boolean): void => void (areNew && this.post(ServerMgr.SERVER_NAME_CHANGE));
    // After a failure the servers have default names.
    serverNames.load(page).then(show, () => {});
  }

  private request(pageIndex: number, size: number): Promise<void> {
    this.lastReqListTime = performance.now();
    return new Promise((resolve, reject) => {
      const fail = (): void => reject(new Error(qufuLanTxt.k_20));
      const take = (body: string): void => {
        let list: ServerListVo;
        try {
          list = readServerList(body);
        } catch {
          return fail();
        }
        this.take(list, pageIndex);
        resolve();
      };
      httpGet(this.requestUrl(pageIndex, size), take, null, fail);
    });
  }

  private requestUrl(pageIndex: number, size: number): string {
    const { platform, uname, time, sign, loginserverurl = '', loginservertesturl } = js_gameVars;
    const fields = { platform, username: uname, logintime: time, token: sign, pageIndex, pageSize: size };
    const query = Object.entries(fields)
      .map(([key, value]) => `${key}=${encodeURIComponent(String(value ?? ''))}`)
      .join('&');
    const service = `${loginserverurl}/login/serverList?`;
    if (!loginservertesturl) return service + query;
    return `${loginservertesturl}?type=serverList&url=${encodeURIComponent(service)}&${query}`;
  }

  private take(list: ServerListVo, pageIndex: number): void {
    ServerMgr.qufuReqSuccess = true;
    this.serverTime = list.systemTime;
    const { isWhite } = js_gameVars;
    const opened = (server: ServerVo): boolean => this.checkOpenServerTime(server.startDate);
    list.serverDicVos = list.serverDicVos
      .filter((server) => isWhite || opened(server))
      .sort((a, b) => Number(opened(b)) - Number(opened(a)) || b.serverId - a.serverId);
    for (const server of list.serverDicVos) {
      server.name = this.getQufuName(server.serverId);
      if (server.loginTime) this.oldServerList[server.serverId] = server;
      if (!opened(server)) server.status = ServerStatus.closed;
    }
    const { newServerVo } = list;
    if (newServerVo) newServerVo.name = this.getQufuName(newServerVo.serverId);
    this.serverMessge = (isWhite ? list.size : list.opendSize) ? list : this.createWHQufuInfo();
    if (pageIndex === 0) js_gameVars.isNewUser = Object.keys(this.oldServerList).length === 0;
  }

  /** The list while no server is open: one closed entry instead of all. It doesn't say where the account has played. */
  private createWHQufuInfo(): ServerListVo {
    console.log('虚拟一条假服信息');
    const server = ownServer(1, ServerStatus.closed);
    server.name = this.getQufuName(1);
    return { ...listOf(server), allClosed: true };
  }

  private checkOpenServerTime(startDate: number): boolean {
    return startDate <= this.serverTime;
  }
}

/** A server at the address that the host page gives. */
const ownServer = (serverId: number, status: number): ServerVo => ({
  serverId,
  ip: js_gameVars.websocketIp ?? '',
  port: Number(js_gameVars.websocketPort ?? 0),
  loginTime: 123_456,
  operatorId: 1,
  status,
  version: '',
  startDate: 0,
  isHot: false,
  isNew: false,
  name: '',
});

const listOf = (server: ServerVo): ServerListVo => ({
  opendSize: 1,
  size: 1,
  systemTime: Date.now(),
  serverDicVos: [server],
});
