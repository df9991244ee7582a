import { getTimer } from '#engine';
import { AppConfig } from '../app/AppConfig.ts';
import { ClientLog } from '../app/ClientLog.ts';
import { qufuLanTxt } from '../text/lanTxt.ts';
import { httpPost } from './http.ts';

const PAGE_SIZE = 50;
const PATIENCE = 60_000;
const pageOf = (serverId: number): number => Math.floor((serverId - 1) / PAGE_SIZE);

/** Display names by server id minus 1. */
export type NameList = (string | undefined)[];

/** Enters a page of the name service's reply; false when it brings none. Throws when it is no JSON. */
export function takeNames(list: NameList, reply: string): boolean {
  const { code, pageIndex, size, names } = (JSON.parse(reply) ?? {}) as Record<string, unknown>;
  const first = Number(pageIndex ?? 0) * Number(size ?? 0);
  if (code !== 0 || !Array.isArray(names) || !names.length || !(first >= 0)) return false;
  names.forEach((name, i) => (list[first + i] = String(name ?? '')));
  return true;
}

/** Display names of the game servers. */
export class QuFuUtil {
  /** The login screen enters the names of its lists here, too. */
  static readonly names: NameList = [];
  private static readonly pending = new Map<number, Promise<void>>();
  /** When each page was last asked for. */
  private static readonly askedAt = new Map<number, number>();

  /** Always settles with a name, the default one when nothing better is known. */
  static async getQufuName(serverId: number): Promise<string> {
    if (this.isUnknown(serverId)) await this.loadPage(pageOf(serverId));
    return this.nameNow(serverId);
  }

  /**
   * The name as far as it is known. One that isn't is asked for, so that it is there the next time; whoever draws it
   * again and again doesn't flood a service that has no answer.
   */
  static getQufuNameNow(serverId: number): string {
    const page = pageOf(serverId);
    const since = getTimer() - (this.askedAt.get(page) ?? -PATIENCE);
    if (since >= PATIENCE && this.isUnknown(serverId)) void this.loadPage(page);
    return this.nameNow(serverId);
  }

  private static isUnknown(serverId: number): boolean {
    const { isFlag, openQufuName, spSvrName } = js_gameVars;
    return !!isFlag && !!openQufuName && !spSvrName && serverId > 0 && !this.names[serverId - 1];
  }

  private static nameNow(serverId: number): string {
    const named = (name: string): string => `${name} ${serverId}${qufuLanTxt.k_30}`;
    const { isFlag, openQufuName, spSvrName } = js_gameVars;
    if (!isFlag || !openQufuName) return named(qufuLanTxt.k_32);
    if (spSvrName) return fixedName(spSvrName, serverId) ?? named(qufuLanTxt.k_32);
    return named(this.names[serverId - 1] || qufuLanTxt.k_32);
  }

  /** One request for all rows of a list that ask at once. */
  private static loadPage(pageIndex: number): Promise<void> {
    let request = this.pending.get(pageIndex);
    if (!request) {
      this.askedAt.set(pageIndex, getTimer());
      request = new Promise<void>((resolve) => {
        const fail = (reason: string): void => {
          ClientLog.sendError(`getQufuName error ${reason}`);
          resolve();
        };
        const data = { pageIndex, size: PAGE_SIZE, language: AppConfig.lan ? 2 : 1 };
        const take = (body: string): void => {
          if (!body) return fail(`${pageIndex}_${PAGE_SIZE}`);
          try {
            takeNames(this.names, body);
          } catch (error) {
            return fail(String(error));
          }
          resolve();
        };
        httpPost(`${AppConfig.phpurl}zcom/getQF.php`, data, take, null, fail);
      }).finally(() => this.pending.delete(pageIndex));
      this.pending.set(pageIndex, request);
    }
    return request;
  }
}

/** The host page can name ranges of servers: "1-10-name,11-20-other". */
export function fixedName(ranges: string, serverId: number): string | undefined {
  for (const range of ranges.split(',')) {
    const [first, last, name] = range.split('-');
    if (serverId >= Number(first) && serverId <= Number(last)) return name;
  }
  return undefined;
}
