import type { Versions } from '#engine';
import { AppConfig } from '../app/AppConfig.ts';

/** Top folder, then files and folders in it with their version texts. */
export type VersionTable = Record<string, Record<string, string>>;

/**
 * Turns the addresses in the code and in the resource maps into those that are requested. Also finds the versioned
 * paths of files that aren't in any map: figures, effects and skeletons.
 */
export class VersionController implements Versions {
  private readonly _localCache = new Map<string, string>();
  private readonly _versionCfg = new Map<string, string>();
  private readonly _debuggerDic = new Map<string, string[]>();

  init(): Promise<void> {
    return Promise.resolve();
  }

  getVirtualUrl(url: string): string {
    // Such addresses contain the content itself.
    if (/^(data|blob):/.test(url)) return url;
    if (js_gameVars.cacheClear) url = this.passCaches(url);
    if (js_gameVars.debugger && url.toLowerCase().includes('resource')) return url;
    if (!url.includes('?')) url += '?v=2.0';
    // The login package's files ship with the app and lie beside the page.
    if (url.includes('qufuResource') || url.includes('http')) return url;
    return AppConfig.resRoot + url;
  }

  /**
   * Adds a random number to the address, so that no cache answers. Each address keeps its number until the game
   * restarts.
   */
  private passCaches(url: string): string {
    if (AppConfig.usefhx) {
      url = url.replace('resource/', 'resource_fhx/').replace('avatarres/', 'avatarres_fhx/');
    }
    let busted = this._localCache.get(url);
    if (!busted) {
      busted = `${url}${url.includes('?') ? '&' : '?'}ver=${Math.round(Math.random() * 10_000)}`;
      this._localCache.set(url, busted);
    }
    const data = this.getUrlDic(url);
    return data ? `${busted}&data=${data}` : busted;
  }

  /** Sets the content server's table; only the first call counts. */
  setVersionCfg(table: VersionTable | null | undefined): void {
    if (!table || this._versionCfg.size) return;
    for (const [folder, keys] of Object.entries(table)) {
      for (const [key, version] of Object.entries(keys)) {
        const point = key.indexOf('.');
        const path = `${folder}/${key}`;
        if (point < 0) this._versionCfg.set(`${path}/`, `${path}_${version}/`);
        else this._versionCfg.set(path, `${folder}/${key.slice(0, point)}_${version}${key.slice(point)}`);
      }
    }
  }

  /** Whether the table has an entry for this very file. */
  hasFile(path: string): boolean {
    return this._versionCfg.has(path);
  }

  /** The versioned path of a file; '' if neither the file nor its folder has a version. */
  getFileUrl(path: string): string {
    const file = this._versionCfg.get(path);
    if (file) return file;
    const folder = path.slice(0, path.lastIndexOf('/') + 1);
    const versioned = this._versionCfg.get(folder);
    return versioned ? versioned + path.slice(folder.length) : '';
  }

  /** A diagnostic aid: notes that a class uses a picture of a sheet. */
  setDebuggerDic(className: string, imageName: string, sheet: string): void {
    const entry = `${className},${imageName}`;
    const entries = this._debuggerDic.get(sheet);
    if (!entries) this._debuggerDic.set(sheet, [entry]);
    else if (!entries.includes(entry)) entries.push(entry);
  }

  getUrlDic(url: string): string | undefined {
    for (const [sheet, entries] of this._debuggerDic) {
      if (url.includes(sheet)) return [sheet, ...entries].join('|');
    }
    return undefined;
  }
}

/** The one controller of the client. */
export const verControl = new VersionController();
