/*
 * Holds the player's recharge state and the state of the feedback shop, and asks the server for
 * them at the right times. A request goes out when the module opens, shortly after a reset, or
 * after a new connection; the answer is stored, the next request is timed, and an event tells the
 * views. Tiers are judged from the stored recharge state together with the config table.
 */
import { Module } from '#core/jumps/modules';
import { ClientLog, loopMgr, netSender, observer } from '#pub';
import type { FeedbackShopInfo } from '#protocol/feedback';
import type { Msg } from '#protocol/wire';
import { FEEDBACK_CHANGED } from '#activity/events';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CLIENT_READY, CONDITIONS_CHANGED, STATE_AGAIN } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { FEEDBACK_SHOP_CHANGED } from './events.ts';
import { FeedbackRed, Period, type RechargeFeedbackRow } from './tables.ts';

/** The time from the unlocking of the module, or from a reset, to the request for the new state. */
const ASK_DELAY_MS = 1000;
const RESET_DELAY_MS = 1500;

/** The player's recharges and claims in a period. */
interface PeriodState {
  readonly claimed: readonly number[];
  readonly recharge: number;
  readonly resetTime: number;
}
const isOpen = (module: number): boolean => ModuleOpenUtil.checkModuleOpenById(module);

/** Rewards for recharges in a day, a week and a month, and the shop in which players spend the coins from them. */
export class FeedbackModel extends BaseModel {
  feedbackInfo: Msg<10600> | undefined;
  feedbackShop: Msg<10602> | undefined;

  constructor() {
    super();
    observer.once(CLIENT_READY, this.begin, this);
    observer.on(STATE_AGAIN, this.askAgain, this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(FeedbackRed.tiers, [FEEDBACK_CHANGED], this.checkRed, this);
    // This key has no check of its own and rests on the tiers' key and the shop's key.
    redMgr.bindCheck(FeedbackRed.all, [FeedbackRed.tiers, FeedbackRed.shop]);
  }
  checkRed(): boolean {
    // Without the server's state nothing can be judged, so there is no red mark until the first
    // answer.
    if (!isOpen(Module.feedback) || !this.feedbackInfo) return false;
    return config.rechargeFeedback.list.some((tier) => this.isCanGet(tier));
  }

  // ---- tiers ----

  getPeriod({ refreshDay }: Pick<RechargeFeedbackRow, 'refreshDay'>): PeriodState {
    const info = this.feedbackInfo;
    if (info && refreshDay === Period.day)
      return { claimed: info.dailyRecList, recharge: info.dailyRecharge, resetTime: info.dailyResetTime };
    if (info && refreshDay === Period.week)
      return { claimed: info.weekRecList, recharge: info.weekRecharge, resetTime: info.weekResetTime };
    if (info && refreshDay === Period.month)
      return { claimed: info.monthList, recharge: info.monthRecharge, resetTime: info.monthResetTime };
    // Before the first answer, or for an unknown period, nothing is claimed and nothing recharged.
    // A tier with a value above 0 therefore can't be claimed yet.
    return { claimed: [], recharge: 0, resetTime: 0 };
  }
  isGeted(tier: RechargeFeedbackRow): boolean {
    return this.getPeriod(tier).claimed.includes(tier.id);
  }
  isCanGet(tier: RechargeFeedbackRow): boolean {
    return !this.isGeted(tier) && this.getPeriod(tier).recharge >= tier.value;
  }

  // ---- requests ----

  private begin(): void {
    // Listening is needed only while one of the states is absent.
    if (!this.feedbackInfo || !this.feedbackShop)
      observer.on(CONDITIONS_CHANGED, this.conditionsChanged, this);
  }
  private conditionsChanged(): void {
    const { feedbackInfo, feedbackShop } = this;
    // Both answers have come, so the listener removes itself; from then on the timers set by the
    // answers do the asking.
    if (feedbackInfo && feedbackShop) {
      observer.off(CONDITIONS_CHANGED, this.conditionsChanged, this);
      return;
    }
    // The two states are handled separately, as their modules may open at different times.
    if (!feedbackInfo && isOpen(Module.feedback)) loopMgr.once(this.askInfo, this, ASK_DELAY_MS);
    if (!feedbackShop && isOpen(Module.feedbackShop)) loopMgr.once(this.askShop, this, ASK_DELAY_MS);
  }
  /** The server only sends these states on request, and the answer may have been lost with the connection. */
  private askAgain(): void {
    // A state that has never arrived is not asked for here; conditionsChanged takes care of it.
    if (this.feedbackInfo) this.askInfo();
    if (this.feedbackShop) this.askShop();
  }
  askInfo(): void {
    netSender.c_10604();
  }
  askShop(): void {
    netSender.c_10605();
  }

  // ---- answers ----

  n_10600(msg: Msg<10600>): void {
    this.feedbackInfo = msg;
    // The earliest of the three resets counts. If the day ends in 2000 ms and the week in an hour,
    // the next request goes out after 3500 ms, and its answer sets the timer anew.
    const left = Math.min(msg.dailyResetTime, msg.weekResetTime, msg.monthResetTime) - svrTmModel.serverTime;
    // An answer may come before the timer has run out, for example after a new connection. The old
    // timer is dropped so that one request remains planned.
    loopMgr.clear(this.askInfo, this);
    // A reset time that has already passed plans nothing; otherwise each such answer could lead
    // straight to another request.
    if (left > 0) loopMgr.once(this.askInfo, this, left + RESET_DELAY_MS);
    observer.post(FEEDBACK_CHANGED);
  }
  n_10602(msg: Msg<10602>): void {
    // The report changes nothing: the message is stored as it came, with its duplicates.
    reportDuplicates(msg.shopInfo ?? []);
    this.feedbackShop = msg;
    const left = msg.weekResetTime - svrTmModel.serverTime;
    loopMgr.clear(this.askShop, this);
    if (left > 0) loopMgr.once(this.askShop, this, left + RESET_DELAY_MS);
    observer.post(FEEDBACK_SHOP_CHANGED);
  }
}

/**
 * Sends the whole list once for each repetition: the ids 1, 2, 1 give one report, and 1, 1, 1
 * would give two.
 */
function reportDuplicates(list: readonly FeedbackShopInfo[]): void {
  const seen = new Set<number>();
  for (const { id } of list) {
    if (seen.has(id)) ClientLog.sendError(JSON.stringify(list));
    seen.add(id);
  }
}

export const feedbackModel = new FeedbackModel();
