import { AppConfig } from '../app/AppConfig.ts';
import { httpGet, httpPost } from './http.ts';

/** The number of servers on a page, both of the server list and of the name service. */
export const pageSize = 50;

/** The names of the game servers. The name service returns them page by page. */
class ServerNames {
  /** By server id minus 1. */
  private readonly names: (string | undefined)[] = [];
  private readonly pending = new Map<number, Promise<boolean>>();

  /** Whether the servers have names of their own. */
  get isOn(): boolean {
    return !!js_gameVars.isFlag && !!js_gameVars.openQufuName;
  }

  of(serverId: number): string | undefined {
    return this.names[serverId - 1] || undefined;
  }

  /**
   * Requests a page. Calls for the same page share one request. Resolves to whether it brought names, and rejects if
   * the answer isn't readable. In the game the service expects a form (`asForm`), on the login screen a query.
   */
  load(page: number, asForm = false): Promise<boolean> {
    let request = this.pending.get(page);
    if (!request) {
      request = this.request(page, asForm).finally(() => this.pending.delete(page));
      this.pending.set(page, request);
    }
    return request;
  }

  private async request(page: number, asForm: boolean): Promise<boolean> {
    const url = `${AppConfig.phpurl}zcom/getQF.php`;
    const language = AppConfig.lan ? 2 : 1;
    const reply = await new Promise<string>((resolve, reject) => {
      const fail = (reason: string): void => reject(new Error(reason));
      if (asForm) httpPost(url, { pageIndex: page, size: pageSize, language }, resolve, null, fail);
      else httpGet(`${url}?pageIndex=${page}&size=${pageSize}&language=${language}`, resolve, null, fail);
    });
    if (!reply) throw new Error(`${page}_${pageSize}`);
    return this.take(reply);
  }

  private take(reply: string): boolean {
    const { code, pageIndex, size, names } = (JSON.parse(reply) ?? {}) as Record<string, unknown>;
    const first = Number(pageIndex ?? 0) * Number(size ?? 0);
    if (code !== 0 || !Array.isArray(names) || !names.length || !(first >= 0)) return false;
    names.forEach((name, i) => (this.names[first + i] = String(name ?? '')));
    return true;
  }
}

export const serverNames = new ServerNames();

/** The host page can name ranges of servers: "1-10-name,11-20-other". */
export function fixedName(ranges: string, serverId: number): string | undefined {
  for (const range of ranges.split(',')) {
    const [first, last, name] = range.split('-');
    if (serverId >= Number(first) && serverId <= Number(last)) return name;
  }
  return undefined;
}
