/*
 * Keeps the state of the cash packet, the red dots and the buttons of the channel's rewards, and
 * passes on the question who pays. `enterGame` shows the buttons, reports the inviter and begins
 * to poll the packet. Polls and claims both write through `store` into the one `redPacketInfo` and
 * then post `CASH_PACKET_CHANGED`, on which the view and the cash dot are refreshed. `askOnce`
 * guards the operations that move money, and its counter `answered` keeps an older poll from
 * overwriting a claim.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { getTimer } from '#engine';
import { callPlt, DateUtil, fill, lanTxt, loopMgr, observer, onPlt } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { LEVEL_CHANGED } from '#core/events';
import { rechargeModel } from '#core/pay/RechargeModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { onChannel, Pid } from '#module/channel/ChannelModel';
import { channelRewardModel } from '#module/channel/ChannelRewardModel';
import { CHANNEL_REWARD_CHANGED } from '#module/channel/events';
import { CASH_PACKET_CHANGED } from './events.ts';
import { MiniGameModel } from './MiniGameModel.ts';

const RED = { desktop: 320, subscribe: 321, cash: 322, colourSign: 323 } as const;
/** The id of the channel's event that asks who pays. */
const PAY_ASKED = 22;
const POLL = 15_000;
export const CASH_DAYS = 7;
/** After this many milliseconds without an answer, an operation can be tried again. */
const RETRY_AFTER = 3000;

/** The money that a player gets for his first days. */
export interface CashPacket {
  isOn: number;
  /** When the player's seven days have begun. */
  startTime: number;
  /** Days that were claimed. */
  rewardDay: number;
  lastRewardTime: number;
  /** In cents. */
  leftRMB: number;
}
const FIELDS = ['isOn', 'startTime', 'rewardDay', 'lastRewardTime', 'leftRMB'] as const;

/**
 * Numbers may come as strings, so `store` converts each value.
 */
interface PacketReply {
  readonly errorCode?: number | string | null;
  readonly errorMsg?: string;
  readonly data?: Readonly<Partial<Record<keyof CashPacket, number | string>>> | null;
}
/**
 * A missing code, 0 and '0' count as success, while a text such as 'E1' is a failure.
 * `checkCashRmb` is stricter and ignores a reply without a code.
 */
const hasFailed = ({ errorCode }: PacketReply): boolean => !!errorCode && errorCode !== '0';

/** The result with which `FriendPayView` closes when the player has chosen who pays. */
export const PAYER_CHOSEN = 2;
interface PayQuestion {
  readonly price: string;
  readonly fun: (choice: number) => void;
  readonly thisArg?: unknown;
}

/** The features that only channel 8 has. */
export class QQMiniModel extends MiniGameModel {
  static ins: QQMiniModel | null = null;
  redPacketInfo: CashPacket | null = null;
  /** When each operation for money was last begun; a second tap waits for its answer. */
  private readonly running = new Map<string, number>();
  /** The number of operations that were answered. */
  private answered = 0;

  constructor() {
    super();
    QQMiniModel.ins ??= this;
    onPlt(PAY_ASKED, this.onPay, this);
  }

  override bindRedCheck(): void {
    super.bindRedCheck();
    const changes = [CHANNEL_REWARD_CHANGED, LEVEL_CHANGED];
    redMgr.bindCheck(RED.desktop, changes, this.qqSaveDesktopRed, this);
    redMgr.bindCheck(RED.subscribe, changes, this.qqSubscribeRed, this);
    redMgr.bindCheck(RED.cash, [CASH_PACKET_CHANGED], this.qqCashRed, this);
    redMgr.bindCheck(RED.colourSign, changes, this.qqCaiqianRed, this);
  }
  qqSaveDesktopRed(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.welfare) && !this.isClaimed(Module.saveToDesktop);
  }
  qqSubscribeRed(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.welfare) && !this.isClaimed(Module.subscription);
  }
  qqCaiqianRed(): boolean {
    const id = Module.colourSign;
    return ModuleOpenUtil.checkModuleOpenById(id) && channelRewardModel.isReady(id);
  }
  /**
   * Money that is left marks the packet even after the seven days. Otherwise the dot needs an
   * unclaimed today within the period: a packet begun 6 days ago is still marked, one begun 7 days
   * ago isn't.
   */
  qqCashRed(): boolean {
    const { redPacketInfo: packet } = this;
    if (!packet || !ModuleOpenUtil.checkModuleOpenById(Module.cashPacket)) return false;
    if (packet.leftRMB > 0) return true;
    const now = svrTmModel.serverTime;
    if (packet.lastRewardTime >= DateUtil.getStartTime(now)) return false;
    return DateUtil.passDay(packet.startTime, now) < CASH_DAYS;
  }

  private isClaimed(id: number): boolean {
    return this.getRewardState(id) === RewardState.claimed;
  }
  getOpenStatus(id: number): boolean {
    return ModuleOpenUtil.checkModuleOpenById(id) && !this.isClaimed(id);
  }

  protected enterGame(): void {
    this.checkQQModuleOpen();
    this.reportInviter();
    void this.checkCashRmb();
    loopMgr.loop(this.checkCashRmb, this, POLL);
  }
  checkQQModuleOpen(): void {
    // The button of the colour sign also stays hidden where the channel answers `hideSdk` with a
    // truthy value.
    this.showButton(Module.colourSign, this.getOpenStatus(Module.colourSign) && !callPlt('hideSdk'));
    this.showButton(Module.miniInvite, this.getOpenStatus(Module.miniInvite));
  }
  protected checkModules(): void {
    this.checkQQModuleOpen();
  }

  onPopView(moduleId: number): void {
    if (moduleId === Module.miniInvite && this.getOpenStatus(moduleId)) openNamed('MiniInviteFirendView');
  }
  /**
   * The view gets the channel's callback and passes the choice on. Any end other than
   * `PAYER_CHOSEN`, also a view that didn't open, cancels the order, so that it doesn't stay
   * pending.
   */
  async onPay({ price, fun, thisArg }: PayQuestion): Promise<void> {
    const view = openNamed('FriendPayView', { params: [price, fun, thisArg], hideCloseImg: true });
    const end = await view?.waitClose();
    if (end?.result !== PAYER_CHOSEN) rechargeModel.orderCancelled();
  }

  // ---- the cash packet ----

  async checkCashRmb(): Promise<void> {
    // Remembered before the request is sent, to be compared when its reply arrives.
    const { answered } = this;
    const reply = await this.askChannel('getRedPacketInfo');
    if (reply?.errorCode == null || Number(reply.errorCode) !== 0) return;
    // A claim that was answered in the meantime has newer values.
    if (answered !== this.answered) return;
    const packet = this.store(reply, FIELDS);
    this.showButton(Module.cashPacket, !!packet.isOn);
    // A packet that was switched off while its view is open takes the view with it.
    if (!packet.isOn) ui.closeByName('QQLoginCashView');
    observer.post(CASH_PACKET_CHANGED);
  }

  async getRedPacket(day: number): Promise<void> {
    const reply = await this.askOnce('rewardRedPacket', { day });
    // Nothing is shown for a refused second tap or a call that failed; both come back as
    // undefined.
    if (!reply) return;
    if (hasFailed(reply)) return ui.showMsg(fill(lanTxt.k_1561, reply.errorCode));
    // Only these three fields are taken, so `isOn` and `startTime` stay as the last poll left
    // them.
    this.store(reply, ['leftRMB', 'lastRewardTime', 'rewardDay']);
    observer.post(CASH_PACKET_CHANGED);
    ui.showMsg(lanTxt.k_1524);
  }

  async getCash(): Promise<void> {
    const reply = await this.askOnce('getCash');
    if (!reply) return;
    if (hasFailed(reply)) return ui.showMsg(fill(lanTxt.k_1563, reply.errorMsg ?? ''));
    this.store(reply, ['leftRMB']);
    observer.post(CASH_PACKET_CHANGED);
    ui.showMsg(lanTxt.k_1562);
  }

  private store({ data }: PacketReply, fields: readonly (keyof CashPacket)[]): CashPacket {
    const packet = (this.redPacketInfo ??= {
      isOn: 0,
      startTime: 0,
      rewardDay: 0,
      lastRewardTime: 0,
      leftRMB: 0,
    });
    // A field that the reply lacks keeps its old value, and one that isn't a number becomes 0. So
    // '1' is stored as 1, and a missing `leftRMB` leaves the money as it was.
    for (const field of fields) packet[field] = Number(data?.[field] ?? packet[field]) || 0;
    return packet;
  }

  /**
   * Lets one request per operation run at a time. Different operations don't block each other,
   * since each has its own entry in `running`.
   */
  private async askOnce(operation: string, more?: object): Promise<PacketReply | undefined> {
    const now = getTimer();
    // An operation that isn't running has no entry, and -Infinity makes the difference infinite,
    // so it passes even when the timer is near 0.
    if (now - (this.running.get(operation) ?? -Infinity) < RETRY_AFTER) return undefined;
    this.running.set(operation, now);
    const reply = await this.askChannel(operation, more);
    // Reached after failures too, because `askChannel` catches them. The next tap then needn't
    // wait for `RETRY_AFTER`.
    this.running.delete(operation);
    this.answered++;
    return reply;
  }
  private async askChannel(operation: string, more?: object): Promise<PacketReply | undefined> {
    const { uname = '', platform = '', zoneid = '' } = js_gameVars;
    const player = {
      account: [uname, platform, zoneid].join('.'),
      playerId: userModel.playerid,
      time: Math.round(Date.now() / 1000),
    };
    try {
      // The `await` matters: without it a rejected promise would leave the method past the
      // `catch`, and callers rely on getting undefined.
      return (await callPlt('getPacketInfo', operation, { ...player, ...more })) as PacketReply | undefined;
    } catch (error) {
      console.log(`${operation}: ${String(error)}`);
      return undefined;
    }
  }
}

export const qqMiniModel = onChannel({ pid: Pid.qq, mini: true }, () => new QQMiniModel());
