import { AppConfig, httpGet, type VersionRecord } from '#pub';
import { shareWithGame } from './loginData.ts';

/** Finds the main package that fits the server's version. */
export class GameVersion {
  private static _ins?: GameVersion;
  private inited = false;
  private _version = '';
  /** The part of the version that chooses the main package. */
  private _clientVer = '';
  private _clientVerInfo?: VersionRecord;

  static get ins(): GameVersion {
    return (this._ins ??= new GameVersion());
  }

  get version(): string {
    return this._version;
  }

  get clientVer(): string {
    return this._clientVer;
  }

  init(version: string): void {
    console.log(`version：${version}`);
    if (!version) {
      console.log('version is null');
      this.sendVerError('空版本');
      return;
    }
    this._version = version;
    shareWithGame({ serverVer: version });
    const parts = version.split('.');
    if (parts.length > 2) {
      const key = (this._clientVer = `${parts[0]}_${parts[1]}`);
      // The player may have tried a server of another version before.
      this._clientVerInfo = js_gameVars.versions?.[key];
      if (!this._clientVerInfo && !this.inited) {
        const { version: own, ip, uname } = js_gameVars;
        this.sendVerError(`客户端：${own} 服务端：${key} ip: ${ip} 账号: ${uname}`);
      }
    }
    this.inited = true;
  }

  /** The files of the main package that fits the server; nothing when the host doesn't list it. */
  getClientVerInfo(): VersionRecord | undefined {
    return this._clientVerInfo;
  }

  /** Tells the studio that a server runs a version that the host page doesn't know. */
  sendVerError(text: string): void {
    const { isFlag, platform, channel, zoneid } = js_gameVars;
    if (!isFlag || !platform) return;
    const msg = `警告：版本异常：${text} 渠道: ${platform} 子渠道: ${channel} 区服: ${zoneid}`;
    httpGet(`${AppConfig.phpurl}zcom/dingdingwarn.php?msg=${encodeURIComponent(msg)}`);
  }
}
