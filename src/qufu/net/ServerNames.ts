import { AppConfig, callPlt, fixedName, httpGet, QuFuUtil, qufuLanTxt, takeNames } from '#pub';

/** Servers of a page, in lists and in the name service alike. */
export const pageSize = 50;

/** Display names of the servers, which a service of their own gives out page by page. */
export class ServerNames {
  private readonly names = QuFuUtil.names;

  /** `changed` is told when new names have come; without them the game's name serves. */
  constructor(private readonly changed: () => void) {}

  load(page: number): void {
    if (!js_gameVars.isFlag || !js_gameVars.openQufuName || this.names[page * pageSize]) return;
    const query = `pageIndex=${page}&size=${pageSize}&language=${AppConfig.lan ? 2 : 1}`;
    httpGet(`${AppConfig.phpurl}zcom/getQF.php?${query}`, this.take, this);
  }

  of(serverId: number): string {
    const { spSvrName, canOpenSvr, svrTp, qufuName, platform } = js_gameVars;
    if (spSvrName) {
      const name = fixedName(spSvrName, serverId);
      if (name) return name;
    } else if (serverId <= Number(canOpenSvr ?? 0)) {
      if (Number(svrTp) === 4) return qufuLanTxt.k_148;
      if (Number(svrTp) === 2) return qufuLanTxt.k_150;
    }
    const own = this.names[serverId - 1];
    if (own) return own;
    return callPlt('pid') === 4 && Number(platform) === 15 ? 'IOS ' : qufuName || qufuLanTxt.k_32;
  }

  private take(body: string): void {
    try {
      if (!takeNames(this.names, body)) return;
    } catch {
      // The game's name serves.
      return;
    }
    this.changed();
  }
}
