import { qufuLanTxt, textOf } from '../text/lanTxt.ts';

/** `without` is the text in case the language table isn't loaded. */
const text = (id: number, without: string): string => textOf(qufuLanTxt, id) || without;

/**
 * The texts of the reconnect dialog. They are read from the language table each time, so they can be compared with the
 * text that the dialog shows.
 */
export class ReconnectType {
  /** The connection failed for good. */
  static get connect_more_error(): string {
    return text(73, '无法连接服务器，请检查网络后重新进入游戏');
  }
  static get other_login(): string {
    return text(74, '您的账号已在其他设备登录');
  }
  static get server_close(): string {
    return text(75, '服务器正在维护，请稍后再来');
  }
  static get account_blocked(): string {
    return text(76, '您的账号已被封停');
  }
  /** One reconnection failed; the button tries again. */
  static get reconnect_fail(): string {
    return text(77, '网络连接已断开，请点击重新连接');
  }
  static get account_fcm(): string {
    return text(78, '根据防沉迷规定，您当前无法继续游戏');
  }
  /** The server was updated, so the page has to load the new game. */
  static get game_updated(): string {
    return qufuLanTxt.gameUpdated || '游戏已更新，请重新进入';
  }
  /** The server list could not be had. */
  static get qufu_reqerror(): string {
    return text(79, '区服列表获取失败，请检查网络后重试');
  }
  /** The account service did not return the account. */
  static get roleinfo_error(): string {
    return text(80, '账号信息获取失败，请重新登录');
  }
  /** Waiting for the channel's login. */
  static get role_login(): string {
    return text(81, '正在等待账号登录');
  }
}
