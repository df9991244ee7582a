import { AppConfig, callPlt, httpGet, lanTxt, netSender, observer, onPlt } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { CLIENT_READY } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { onChannel, Pid } from '#module/channel/ChannelModel';
import { PUSH_STATE_READ } from './events.ts';

/** Kinds of push messages that the player can switch on and off. */
export const PUSH_KINDS = [1, 2, 3, 4, 7, 8, 10] as const;
/** The switch for push messages at night. */
export const NIGHT_PUSH = 12;
/** Event of the native app: this device has a token for push messages, or a new one. */
const TOKEN_CHANGED = 25;

/** The kinds that are switched off, from a reply of the push service. */
export const kindsIn = (reply: string): number[] => reply.split(',').filter(Boolean).map(Number);

export const pushToken = (): string => String(callPlt('gooleFcmToken') ?? '');

/**
 * Settings for push messages. The push service stores which kinds are switched off on a device. The native app stores
 * whether the player has agreed to push messages, and to those at night.
 */
export class FCMPushModel extends BaseModel {
  readonly pushAllIds: readonly number[] = PUSH_KINDS;
  private hasBegun = false;
  /** The token came while the game was still loading, when messages couldn't be sent yet. */
  private tokenWaits = false;

  constructor() {
    super();
    observer.once(CLIENT_READY, this.clientReady, this);
    onPlt(TOKEN_CHANGED, this.tokenChanged, this);
  }

  private clientReady(): void {
    if (this.tokenWaits) this.reportToken();
    else this.begin();
  }
  private tokenChanged(): void {
    if (userModel.clientIsReady) this.reportToken();
    else this.tokenWaits = true;
  }
  private reportToken(): void {
    const token = pushToken();
    if (!token) return;
    netSender.c_6402(token);
    this.begin();
  }

  /** Once after the start, switches off at the service what the player has not agreed to. */
  private begin(): void {
    if (this.hasBegun || !pushToken()) return;
    this.hasBegun = true;
    this.request('getFcmInfo', {}, (reply) => {
      if (!callPlt('getIsCollectAd')) this.setPushIdState(this.pushAllIds, false);
      const isOn = !kindsIn(reply).includes(NIGHT_PUSH);
      // A player who has not decided yet has no value here, which counts as not agreed.
      const agreed = callPlt('getIsNightPush');
      if (agreed !== isOn) this.setPushIdState(NIGHT_PUSH, !!agreed);
    });
  }

  refushPushData(): void {
    if (this.hasToken()) this.request('getFcmInfo', {}, (reply) => observer.post(PUSH_STATE_READ, reply));
  }

  setPushIdState(kinds: number | readonly number[], isOn: boolean): void {
    if (this.hasToken()) this.request('setFcmInfo', { type: isOn ? 1 : 0, cancel: [kinds].flat().join() });
  }

  private hasToken(): boolean {
    if (pushToken()) return true;
    ui.showMsg(lanTxt.k_1206);
    return false;
  }

  private request(
    name: string,
    more: Readonly<Record<string, string | number>>,
    answered?: (reply: string) => void,
  ): void {
    const { fcmPushHost, platform = '', zoneid = '' } = js_gameVars;
    const host = (fcmPushHost || `${AppConfig.phpurl}push`).replace(/\/+$/, '');
    const query = { tokenId: pushToken(), operatorId: platform, serverId: zoneid, ...more };
    const fields = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
    const failed = (reason: string): void => {
      console.warn(`push service: ${reason}`);
      ui.showMsg(lanTxt.k_1207);
    };
    httpGet(`${host}/game_center/${name}?${fields.join('&')}`, answered, this, failed, this);
  }
}

export const fcmPushModel = onChannel({ pid: Pid.korea, extra: true }, () => new FCMPushModel());
