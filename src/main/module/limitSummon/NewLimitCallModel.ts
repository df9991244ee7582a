import { RewardState } from '#core/items/rewardState';
import { Module } from '#core/jumps/modules';
import { DateUtil, type FunctionVO, lanTxt, observer, purchase } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTONS_CHANGED, buttonTraits } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { costs } from '#core/items/costs';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { goddessCallModel, Pool, WIDE_RESULT } from '#module/summon/GoddessCallModel';
import {
  ASSIST_PACKS_CHANGED,
  LIMIT_COUNTS_CHANGED,
  LIMIT_SUMMON_CHANGED,
  LIMIT_TRIAL_CHANGED,
} from './events.ts';
import { type AssistPackRow, LimitCommon, LIMIT_MODULES, type LimitWishRow } from './tables.ts';

/** `trial` is declared by the trial's own model. */
export const LIMIT_RED = { summon: 306, trial: 307, packs: 405, all: 404 } as const;

/** The limited summon: an event with a higher chance for one goddess. */
export class NewLimitCallModel extends BaseModel {
  /** The id of the current wish. */
  activityId = 0;
  /** The id of the featured wish. */
  tuijieActivity = 0;
  isNew = false;
  endTime = 0;
  resetLuckyWeek = 0;
  todayNum = 0;
  todayDiamond = 0;
  lucky = 0;
  // What the player has done in the trial.
  challengeTimes = 0;
  totalHurt = 0;
  lastHurt = 0;
  isBeaten = false;
  private claimedTiers: readonly number[] = [];
  private packCounts = new Map<number, number>();

  override bindRedCheck(): void {
    const { summon, trial, packs, all } = LIMIT_RED;
    const summons = [LIMIT_SUMMON_CHANGED, LIMIT_COUNTS_CHANGED, CONDITIONS_CHANGED] as const;
    redMgr.bindCheck(
      summon,
      [...summons, [ITEMS_CHANGED, 'LimitSummonActivity.cost10']],
      this.hasTickets,
      this,
    );
    redMgr.bindCheck(
      packs,
      [ASSIST_PACKS_CHANGED, LIMIT_SUMMON_CHANGED, CONDITIONS_CHANGED],
      this.hasFreePack,
      this,
    );
    redMgr.bindCheck(all, [summon, trial, packs]);
  }
  private hasTickets(): boolean {
    const ticket = this.wish?.cost10[0];
    if (!ticket || !this.isOpen(Module.limitedSummon) || this.leftToday < ticket.value) return false;
    return ComUtil.checkItemIsEnough([ticket], false);
  }
  private hasFreePack(): boolean {
    const isFree = (row: AssistPackRow): boolean => !row.rechargeId && this.getPackLeft(row) > 0;
    return this.isOpen(Module.limitedSummonPacks) && !!config.limitSummonPack?.list.some(isFree);
  }
  private isOpen(moduleId: number): boolean {
    return this.checkRunning() && ModuleOpenUtil.checkModuleOpenById(moduleId);
  }

  // ---- messages ----

  n_10701({ activityId, featuredId, isNew, endTime, resetLuckyWeek }: Msg<10701>): void {
    Object.assign(this, { activityId, tuijieActivity: featuredId, isNew: !!isNew, endTime, resetLuckyWeek });
    observer.post(LIMIT_SUMMON_CHANGED);
    observer.post(BUTTONS_CHANGED);
  }
  n_10705({ todayNum, todayDiamond, lucky }: Msg<10705>): void {
    Object.assign(this, { todayNum, todayDiamond, lucky });
    observer.post(LIMIT_COUNTS_CHANGED);
  }
  n_10704({ count, wishId, bonus, score }: Msg<10704>): void {
    if (!bonus?.length) return;
    bonus.upset();
    openNamed('GodHeightCallSuccessView', {
      params: [count, count as 1 | 10, bonus, score, Pool.limited, wishId],
      ...WIDE_RESULT,
    });
  }
  n_10709({ challengeTimes, totalHurt, lastHurt, claimed, isBeaten }: Msg<10709>): void {
    Object.assign(this, { challengeTimes, totalHurt, lastHurt, isBeaten: !!isBeaten, claimedTiers: claimed });
    observer.post(LIMIT_TRIAL_CHANGED);
  }
  n_10727({ packs }: Msg<10727>): void {
    this.packCounts = new Map(packs?.map(({ id, num }) => [id, num]));
    observer.post(ASSIST_PACKS_CHANGED);
  }

  // ---- the event ----

  checkRunning(): boolean {
    return this.activityId > 0 && svrTmModel.serverTime < this.endTime;
  }
  /** Shows a message and returns false once the event is over. */
  checkInTime(): boolean {
    if (!this.checkRunning()) ui.showMsg(lanTxt.k_129);
    return this.checkRunning();
  }
  getEndTimeStr(): string {
    if (!this.checkRunning()) return lanTxt.k_1393;
    return DateUtil.getTmStr((this.endTime - svrTmModel.serverTime) / 1000);
  }
  /** The id of the wish that a tab is about: the featured one for the trial, the current one for all others. */
  getShowBtnInfo(moduleId: number): number {
    return moduleId === Module.limitedTrial ? this.tuijieActivity : this.activityId;
  }

  // ---- summoning ----

  get wish(): LimitWishRow | undefined {
    return config.LimitSummonActivity?.get(this.activityId);
  }
  get isFeatured(): boolean {
    return this.activityId === this.tuijieActivity;
  }
  get leftToday(): number {
    return commonNum(LimitCommon.summons) - this.todayNum;
  }
  get diamondsLeft(): number {
    return commonNum(LimitCommon.diamondSummons) - this.todayDiamond;
  }
  /** The number of summons left until the wish's goddess is guaranteed. */
  get untilSure(): number {
    const { wish, isFeatured, lucky } = this;
    return wish ? Math.max(0, (isFeatured ? wish.newMustOut : wish.oldMustOut) - lucky) : 0;
  }

  /** Summons once or ten times, if the day still allows it. `started` runs once the request is out. */
  startLottery(count: number, wishId: number, started?: FunctionVO | null): void {
    const row = config.LimitSummonActivity?.get(wishId);
    const [ticket, price] = (count === 1 ? row?.cost1 : row?.cost10) ?? [];
    if (!this.checkInTime() || !ticket) return;
    if (this.leftToday < count) return ui.showMsg(lanTxt.k_59, lanTxt.k_2037);
    const call = (withDiamonds: boolean): void => {
      // The event may have ended while the question was open.
      if (!this.checkInTime()) return;
      if (purchase(10704).c_10703(count, wishId, Number(withDiamonds))) started?.exec();
    };
    void goddessCallModel.payCall({ ticket, price: this.diamondsLeft >= count ? price : undefined }, call);
  }

  // ---- the trial ----

  /** One of `RewardState`. */
  getTierState({ id, hurt }: { readonly id: number; readonly hurt: number }): number {
    if (this.claimedTiers.includes(id)) return RewardState.claimed;
    return this.totalHurt >= hurt ? RewardState.ready : RewardState.unmet;
  }

  // ---- the economy ----

  /** How often an assist pack was bought or claimed. */
  getBuyNumByActId(packId: number): number {
    return this.packCounts.get(packId) ?? 0;
  }
  getPackLeft({ id, buyNum }: AssistPackRow): number {
    return buyNum - this.getBuyNumByActId(id);
  }
  getPoints(): readonly Pair[] {
    return costs(config.common?.get(LimitCommon.points)?.value);
  }
}

export const newLimitCallModel = new NewLimitCallModel();

for (const id of LIMIT_MODULES) linkModel.linkChecks.add(id, () => newLimitCallModel.checkRunning());
buttonTraits.add(Module.limitedSummon, { shows: () => newLimitCallModel.checkRunning() });
