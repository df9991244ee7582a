import './gameVars.ts';

interface Runtime {
  /** The mini-game runtime; on plain pages inside the same app the object lacks the open-data context. */
  wx?: { getOpenDataContext?: unknown };
  zev?: { userModel?: { totalLvl?: number } };
}

const runtime = globalThis as Runtime;

/**
 * Settings that are derived from those of the host page. They are computed when they are read, because the page may
 * change its settings later.
 */
export class AppConfig {
  /** The translated edition (language 2). */
  static get lan(): boolean {
    return !!js_gameVars.lan;
  }

  static get openLanSwitch(): boolean {
    return !!js_gameVars.openLanSwitch;
  }

  /** Store review: no texts about recharge, VIP and cards. */
  static get iosHide(): boolean {
    return !!js_gameVars.iosHide;
  }

  /** Store review: features left out. */
  static get shenhe(): boolean {
    return !!js_gameVars.shenhe;
  }

  static get hideCross(): boolean {
    return !!js_gameVars.hideCross;
  }

  /** The channel whose players can't be renamed and can't chat. */
  static get isMerkaPlt(): boolean {
    return !!js_gameVars.isMerkaPlt;
  }

  static get isWxTestServer(): boolean {
    return !!js_gameVars.isWxTestServer;
  }

  /** Payments go to the real-name check first: it is on, and the player isn't known to be an adult. */
  static get isFcm(): boolean {
    return !!js_gameVars.openFcmSys && Number(js_gameVars.fcmState) !== 2;
  }

  static get currencyType(): string {
    return js_gameVars.currencyType ?? 'CNY';
  }

  static get platform(): number | string {
    return js_gameVars.platform ?? '';
  }

  /** Root of the studio's services, with a slash at the end. */
  static get phpurl(): string {
    return js_gameVars.phpurl ?? '';
  }

  /** The prefix of relative resource addresses. */
  static get resRoot(): string {
    return js_gameVars.resRoot ?? '';
  }

  static get usefhx(): boolean {
    return !!js_gameVars.usefhx;
  }

  /** Where the main package's files lie. */
  static readonly mainFolder = 'res/mainResource/';

  // The translated edition has files of its own, where the page names them.

  /** The main package's resource map. */
  static get resVerName(): string {
    return (this.lan && js_gameVars.resVerFanyiName) || (js_gameVars.resVerName ?? '');
  }

  /** The main package's layout list. */
  static get thmVerName(): string {
    return (this.lan && js_gameVars.themeVersFanyiName) || (js_gameVars.themeVersJs ?? '');
  }

  /** The login package's resource map. */
  static get resQufuVerName(): string {
    return (this.lan && js_gameVars.qufuResFanyiName) || (js_gameVars.resQufuVerName ?? '');
  }

  /** The login package's layouts. */
  static get qufuThemeVerJs(): string {
    return (this.lan && js_gameVars.qufuThemeVerFanyiJs) || (js_gameVars.qufuThemeVerJs ?? '');
  }

  static get isMiniIos(): boolean {
    return !!js_gameVars.isMiniIos;
  }

  /** Recharge is off for everybody. */
  static get onlineOnOff(): boolean {
    return !!js_gameVars.onlineOnOff;
  }

  /** The level from which recharge shows in the mini-game. */
  static get iosRmbLvl(): number {
    return Number(js_gameVars.iosRmbLvl) || 0;
  }

  /** The game runs in a mini-game's runtime, not on a page. */
  static get isMiniGame(): boolean {
    return !!runtime.wx?.getOpenDataContext;
  }

  /** Recharge stays hidden. The answer can change while the player levels up. */
  static get hideWxIosRmb(): boolean {
    if (this.isMiniIos && this.isWxTestServer) return true;
    if (this.onlineOnOff) return true;
    if (!this.isMiniGame) return false;
    const rule = js_gameVars.userInfo?.sdk_is_pyt;
    if (rule == null || rule === '') return false;
    if (Number(rule) === 0) return true;
    const level = runtime.zev?.userModel?.totalLvl ?? 0;
    return Number(rule) === 2 && level > 0 && level < this.iosRmbLvl;
  }
}
