import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { callPlt, DateUtil, netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { LEVEL_CHANGED, MAIN_VIEW_READY, NEXT_DAY, VIP_CHANGED } from '#core/events';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { rechargeModel } from '#core/pay/RechargeModel';
import { PID_WITH_OWN_REWARDS, rewardOn, statusOf, type Tally } from '#core/pay/tiers';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { STAGE_UPDATED } from '#module/stage/events';
import { CARDS_CHANGED } from '#module/vip/events';
import { RECHARGE_TOTALS_ARRIVED } from './events.ts';
import { secondsTo, showButtonTime, showOfferButton } from './offerButton.ts';
import { type AccumulateRow, Kind, NEW_ROLE_DAYS, NEW_ROLE_GROUP, TierRed } from './tables.ts';

export interface AccInfo extends Tally {
  readonly endTime: number;
  readonly group: number;
}

const rowsOf = (group: number | undefined): readonly AccumulateRow[] =>
  (group && config.rechargeAccumulate?.getCfgListByProp('group', group)) || [];

/** Offers with tiers of rewards for the total that was recharged while they run. */
export class AccRechargeModel extends BaseModel {
  private readonly infos = new Map<number, AccInfo>();
  /** The time to which the button of the limited offer counts down. */
  private countdownEnd = 0;

  constructor() {
    super();
    observer.on(NEXT_DAY, this.openRecharge, this);
    observer.on(VIP_CHANGED, this.openlimitGift, this);
    observer.once(MAIN_VIEW_READY, this.openRecharge, this);
    for (const event of [CARDS_CHANGED, LEVEL_CHANGED, STAGE_UPDATED])
      observer.on(event, this.openRecharge, this);
  }

  override bindRedCheck(): void {
    const hasReady = (kind: number, rows: readonly AccumulateRow[]): boolean =>
      this.statuses(kind, rows).includes(RewardState.ready);
    const events = [RECHARGE_TOTALS_ARRIVED, LEVEL_CHANGED, NEXT_DAY];
    redMgr.bindCheck(
      TierRed.newRole,
      events,
      () => this.accRechargeOpen && hasReady(Kind.newRole, this.cfgList),
    );
    redMgr.bindCheck(
      TierRed.limited,
      events,
      () => this.limitIsOpen && hasReady(Kind.limited, this.limitArr),
    );
    redMgr.bindCheck(TierRed.newLimited, events, () => hasReady(Kind.newLimited, this.lchaoliNewCfgList));
  }

  /** The server also sends each kind unasked: at the login, on a new day and after a payment. */
  n_10501({ kind, endTime, group, cents, claimed }: Msg<10501>): void {
    this.infos.set(kind, { endTime, group, cents, claimed: claimed ?? [] });
    this.openRecharge();
    observer.post(RECHARGE_TOTALS_ARRIVED);
  }

  // ---- all kinds ----

  getInfoByType(kind: number): AccInfo | undefined {
    return this.infos.get(kind);
  }
  getRechargeRmb(kind: number): number {
    return (this.infos.get(kind)?.cents ?? 0) / 100;
  }
  getEndTime(kind: number): number {
    return this.infos.get(kind)?.endTime ?? 0;
  }
  isRunning(kind: number): boolean {
    return svrTmModel.serverTime < this.getEndTime(kind);
  }
  isRecharge(): boolean {
    return rechargeModel.firstTime > 0;
  }
  private status(kind: number, id: number): number {
    return statusOf(config.rechargeAccumulate?.get(id), this.infos.get(kind));
  }
  private statuses(kind: number, rows: readonly AccumulateRow[]): number[] {
    return rows.map(({ id }) => this.status(kind, id));
  }

  /** Brings the buttons of all kinds up to date. */
  private openRecharge(): void {
    observer.post(this.accRechargeOpen ? BUTTON_ADD : BUTTON_REMOVE, Module.newRoleRecharge);
    this.showLimitBtn();
    this.checkOpenNewLchaoli();
  }

  // ---- the offer of a new role ----

  get cfgList(): readonly AccumulateRow[] {
    return rowsOf(NEW_ROLE_GROUP);
  }
  /** Server time at which the offer of a new role ends; 0 if it has ended. */
  get accEndTime(): number {
    const days = commonNum(NEW_ROLE_DAYS);
    if (!days || svrTmModel.getCrtDay() > days) return 0;
    return DateUtil.getEndTime(svrTmModel.createTime) + 1 + (days - 1) * DateUtil.PerDay_MS;
  }
  get accRechargeOpen(): boolean {
    const runs = this.infos.has(Kind.newRole) && svrTmModel.serverTime < this.accEndTime;
    return runs && ModuleOpenUtil.checkModuleOpenById(Module.newRoleRecharge) && !this.checkAllGet_acc();
  }
  getAccStatus(id: number): number {
    return this.status(Kind.newRole, id);
  }
  checkAllGet_acc(): boolean {
    return this.statuses(Kind.newRole, this.cfgList).every((status) => status === RewardState.claimed);
  }
  /** The first tier that can be claimed, else the next one to reach. */
  getSelectIndex(): number {
    const statuses = this.statuses(Kind.newRole, this.cfgList);
    const ready = statuses.indexOf(RewardState.ready);
    return ready >= 0 ? ready : Math.max(0, statuses.indexOf(RewardState.unmet));
  }
  /** Whether this channel has rewards and pictures of its own. */
  qqGame(): boolean {
    return callPlt('pid') === PID_WITH_OWN_REWARDS;
  }
  rewardOf(tier: AccumulateRow): readonly Pair[] {
    return rewardOn(callPlt('pid'), tier);
  }
  qqImg(): string {
    return this.qqGame() ? '_qq' : '';
  }

  // ---- the limited offer ----

  get limitArr(): readonly AccumulateRow[] {
    return rowsOf(this.infos.get(Kind.limited)?.group);
  }
  get limitIsOpen(): boolean {
    const runs = this.isRunning(Kind.limited) && !this.checkAllGet_limit();
    return runs && ModuleOpenUtil.checkModuleOpenById(Module.limitedRecharge);
  }
  getLimitStatus(id: number): number {
    return this.status(Kind.limited, id);
  }
  checkAllGet_limit(): boolean {
    const statuses = this.statuses(Kind.limited, this.limitArr);
    return statuses.length > 0 && statuses.every((status) => status === RewardState.claimed);
  }
  /**
   * Requests the limited offer again when the VIP points have changed: that means a payment, which may have reached a
   * tier.
   */
  private openlimitGift(): void {
    if (this.limitIsOpen) netSender.c_10500(Kind.limited);
  }
  private showLimitBtn(): void {
    const endTime = this.getEndTime(Kind.limited);
    if (!this.limitIsOpen) observer.post(BUTTON_REMOVE, Module.limitedRecharge);
    else if (this.countdownEnd !== endTime) {
      this.countdownEnd = endTime;
      showButtonTime(Module.dailyRebate, secondsTo(endTime));
    }
    if (this.checkAllGet_limit()) observer.off(VIP_CHANGED, this.openlimitGift, this);
  }

  // ---- the new limited offer ----

  get lchaoliNewCfgList(): readonly AccumulateRow[] {
    return this.isRunning(Kind.newLimited) ? rowsOf(this.infos.get(Kind.newLimited)?.group) : [];
  }
  getLchaoliNewStatus(id: number): number {
    return this.status(Kind.newLimited, id);
  }
  private checkOpenNewLchaoli(): void {
    const endTime = this.getEndTime(Kind.newLimited);
    showOfferButton(Module.newLimitedRecharge, endTime, this.checkOpenNewLchaoli, this);
    // Until the server has sent it, nobody knows whether the offer runs.
    if (this.infos.has(Kind.newLimited) && !this.isRunning(Kind.newLimited)) ui.closeByName('LcHaoliNewView');
  }
}

export const accRechargeModel = new AccRechargeModel();
