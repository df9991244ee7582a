import { getTimer } from '#engine';
import { ClientLog } from '../app/ClientLog.ts';
import { qufuLanTxt } from '../text/lanTxt.ts';
import { fixedName, pageSize, serverNames } from './ServerNames.ts';

const MINUTE = 60_000;
const pageOf = (serverId: number): number => Math.floor((serverId - 1) / pageSize);

/** The game servers' names with their numbers, as the game shows them. */
export class QuFuUtil {
  /** When each page was last asked for. */
  private static readonly askedAt = new Map<number, number>();

  /** Always resolves to a name. If the service doesn't know the server, it is the default name. */
  static async getQufuName(serverId: number): Promise<string> {
    if (this.isUnknown(serverId)) await this.loadPage(pageOf(serverId));
    return this.nameNow(serverId);
  }

  /**
   * The name as far as it is known. An unknown name is requested for the next call, at most once a minute: rows that
   * are drawn again and again must not flood the service.
   */
  static getQufuNameNow(serverId: number): string {
    const page = pageOf(serverId);
    const isDue = getTimer() - (this.askedAt.get(page) ?? -MINUTE) >= MINUTE;
    if (isDue && this.isUnknown(serverId)) void this.loadPage(page);
    return this.nameNow(serverId);
  }

  private static isUnknown(serverId: number): boolean {
    return serverNames.isOn && !js_gameVars.spSvrName && serverId > 0 && !serverNames.of(serverId);
  }

  private static nameNow(serverId: number): string {
    const named = (name: string): string => `${name} ${serverId}${qufuLanTxt.k_30}`;
    const { spSvrName } = js_gameVars;
    if (!serverNames.isOn) return named(qufuLanTxt.k_32);
    if (spSvrName) return fixedName(spSvrName, serverId) ?? named(qufuLanTxt.k_32);
    return named(serverNames.of(serverId) ?? qufuLanTxt.k_32);
  }

  private static async loadPage(page: number): Promise<void> {
    this.askedAt.set(page, getTimer());
    await serverNames
      .load(page, true)
      .catch((error: Error) => ClientLog.sendError(`getQufuName error ${error.message}`));
  }
}
