import { callPlt, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { MAIN_VIEW_READY, NEXT_DAY, QUEST_CHANGED, RECHARGE_CHANGED } from '#core/events';
import { BUTTONS_CHANGED } from '#core/mainScreen/buttons';
import { rechargeModel, type RechargeRow } from '#core/pay/RechargeModel';
import { rewardOn } from '#core/pay/tiers';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { CARDS_CHANGED } from '#module/vip/events';
import { Card, monthCardModel } from '#module/vip/MonthCardModel';
import { type FirstRechargeRow, TierState } from './tables.ts';

/** Red dot of a tier whose reward can be claimed; its parameter is the tier's index. */
export const TIER_RED = 2481;

/**
 * The first-purchase offer: tiers with rewards, and double diamonds for the first purchase of each of the store's
 * goods.
 */
export class FirstRechargeModel extends BaseModel {
  /** The main button has a red dot until the player has opened the offer today. */
  rgeTip = true;
  /** Ids of the store's goods that were bought before. */
  private boughtGoods: readonly number[] = [];
  private states = new Map<number, number>();
  private isButtonShown = true;

  constructor() {
    super();
    observer.on(NEXT_DAY, this.checkFirstDailyOpen, this);
    observer.once(MAIN_VIEW_READY, this.checkRechargeState, this);
    observer.on(CARDS_CHANGED, this.checkRechargeState, this);
    observer.on(QUEST_CHANGED, this.checkMainBtnState, this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(TIER_RED, [RECHARGE_CHANGED], (index: number) => {
      const tier = this.tiers[index];
      return !!tier && this.stateOf(tier) === TierState.ready;
    });
  }

  n_3903({ bought, tiers }: Msg<3903>): void {
    this.boughtGoods = bought ?? [];
    this.states = new Map(tiers?.map(({ id, state }) => [id, state]));
    this.checkRechargeState();
  }

  private checkFirstDailyOpen(): void {
    this.rgeTip = true;
    this.checkRechargeState();
  }
  markSeen(): void {
    this.rgeTip = false;
    this.checkRechargeState();
  }
  private checkRechargeState(): void {
    observer.post(RECHARGE_CHANGED);
    this.checkMainBtnState();
  }
  private checkMainBtnState(): void {
    if (this.isButtonShown === this.isOnOffer) return;
    this.isButtonShown = this.isOnOffer;
    observer.post(BUTTONS_CHANGED);
  }

  /** Whether the next purchase of these goods brings double diamonds. */
  isDoubled(goods: RechargeRow): boolean {
    return !this.boughtGoods.includes(goods.id);
  }

  // ---- tiers ----

  get tiers(): readonly FirstRechargeRow[] {
    return config.firstRecharge?.list ?? [];
  }
  stateOf({ id, privilege }: FirstRechargeRow): number {
    if (privilege) return monthCardModel.isSuperCard ? TierState.claimed : TierState.onSale;
    return this.states.get(id) ?? TierState.onSale;
  }
  /** The goods whose price a tier costs. */
  goodsOf({ privilege, recharge }: FirstRechargeRow): RechargeRow | undefined {
    return privilege ? monthCardModel.goodsOf(Card.supreme) : rechargeModel.getRechargeCfgByOrderId(recharge);
  }
  rewardOf(tier: FirstRechargeRow): readonly Pair[] {
    return rewardOn(callPlt('pid'), tier);
  }
  /** Whether a tier is left to buy or to claim. */
  get isOnOffer(): boolean {
    return this.tiers.some((tier) => this.stateOf(tier) !== TierState.claimed);
  }

  getFirstGetDayRed(): boolean {
    return this.tiers.some((tier) => this.stateOf(tier) === TierState.ready);
  }
  checkFirstDailyRed(): boolean {
    return this.getFirstGetDayRed() || (this.rgeTip && this.isOnOffer);
  }
}

export const firstRechargeModel = new FirstRechargeModel();
