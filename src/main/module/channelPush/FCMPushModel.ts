import { AppConfig, callPlt, httpGet, lanTxt, netSender, observer, onPlt } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { CLIENT_READY } from '#core/events';
import { ui } from '#core/views/UIMgr';
import { onChannel, Pid } from '#module/channel/ChannelModel';
import { PUSH_STATE_READ } from './events.ts';

/** The kinds that the player switches one by one. */
export const PUSH_KINDS = [1, 2, 3, 4, 7, 8, 10] as const;
export const NIGHT_PUSH = 12;
/** The native app has a token for this device, or a new one. */
const TOKEN = 25;

/** The kinds in a reply of the service: those that are off. */
export const kindsIn = (reply: string): number[] => reply.split(',').filter(Boolean).map(Number);

export const pushToken = (): string => String(callPlt('gooleFcmToken') ?? '');

/** Push messages: a service knows for each device which kinds are off, the native app what the player has agreed to. */
export class FCMPushModel extends BaseModel {
  readonly pushAllIds: readonly number[] = PUSH_KINDS;
  private hasBegun = false;

  constructor() {
    super();
    observer.once(CLIENT_READY, this.begin, this);
    onPlt(TOKEN, this.tokenChanged, this);
  }

  private tokenChanged(): void {
    const token = pushToken();
    if (!token) return;
    netSender.c_6402(token);
    this.begin();
  }

  /** Brings the service in line with what the player has agreed to. */
  private begin(): void {
    if (this.hasBegun || !pushToken()) return;
    this.hasBegun = true;
    this.ask('getFcmInfo', {}, (reply) => {
      if (!callPlt('getIsCollectAd')) this.setPushIdState(this.pushAllIds, false);
      const isOn = !kindsIn(reply).includes(NIGHT_PUSH);
      // Who was never asked has agreed to nothing, whatever the service says.
      const agreed = callPlt('getIsNightPush');
      if (agreed !== isOn) this.setPushIdState(NIGHT_PUSH, !!agreed);
    });
  }

  refushPushData(): void {
    if (this.hasToken()) this.ask('getFcmInfo', {}, (reply) => observer.post(PUSH_STATE_READ, reply));
  }

  setPushIdState(kinds: number | readonly number[], isOn: boolean): void {
    if (this.hasToken()) this.ask('setFcmInfo', { type: isOn ? 1 : 0, cancel: [kinds].flat().join() });
  }

  private hasToken(): boolean {
    if (pushToken()) return true;
    ui.showMsg(lanTxt.k_1206);
    return false;
  }

  private ask(
    request: string,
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
    httpGet(`${host}/game_center/${request}?${fields.join('&')}`, answered, this, failed, this);
  }
}

export const fcmPushModel = onChannel({ pid: Pid.korea, extra: true }, () => new FCMPushModel());
