import { netSender, observer } from '#pub';
import type { PackCount, PackPeriod } from '#protocol/recharge';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { PACK_COUNTS_CHANGED, PACKS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { RECOMMENDATION_CHANGED, SELECT_GIFT_CHANGED } from './events.ts';
import { type PackRow, Period } from './tables.ts';

/** Red dot of the free packs that can be claimed; its parameter is the type of their period. */
export const FREE_PACK_RED = 2480;

const byId = (counts: readonly PackCount[] | null): ReadonlyMap<number, number> =>
  new Map(counts?.map(({ id, count }) => [id, count]));

/** Daily and weekly packs, recommended gifts, and the gift bag whose reward the player selects. */
export class DayWeekGiftModel extends BaseModel {
  /** The period whose packs the page shows when it opens. */
  curSelectType: number = Period.day;
  private periods: readonly PackPeriod[] = [];
  /** How often each pack and each recommended gift was bought or claimed in this period, by their ids. */
  private packCounts = byId(null);
  private recommendedCounts = byId(null);
  private recommendation: Msg<8905> | undefined;
  private selectGift: Msg<8906> | undefined;

  override bindRedCheck(): void {
    redMgr.bindCheck(FREE_PACK_RED, [PACKS_CHANGED, PACK_COUNTS_CHANGED], this.hasFreePack, this);
  }

  n_8900({ periods }: Msg<8900>): void {
    this.periods = periods ?? [];
    observer.post(PACKS_CHANGED);
  }
  n_8902({ packs, recommended }: Msg<8902>): void {
    this.packCounts = byId(packs);
    this.recommendedCounts = byId(recommended);
    observer.post(PACK_COUNTS_CHANGED);
  }
  n_8905(recommendation: Msg<8905>): void {
    this.recommendation = recommendation;
    observer.post(RECOMMENDATION_CHANGED);
  }
  n_8906(selectGift: Msg<8906>): void {
    this.selectGift = selectGift;
    observer.post(SELECT_GIFT_CHANGED);
  }

  // ---- packs ----

  getGiftInfo(type: number): PackPeriod | undefined {
    return this.periods.find((period) => period.type === type);
  }
  /** The packs on sale in the current period. */
  packsOf(type: number): readonly PackRow[] {
    const group = this.getGiftInfo(type)?.group ?? 0;
    return config.rechargeGift?.getCfgListByProp(['type', 'phase'], [type, group]) ?? [];
  }
  getHadBuyCount(packId: number): number {
    return this.packCounts.get(packId) ?? 0;
  }
  isSoldOut({ id, limit }: PackRow): boolean {
    return limit <= this.getHadBuyCount(id);
  }
  checkOneDayWeekCfgRed(pack: PackRow): boolean {
    return !pack.rechargeId && !this.isSoldOut(pack);
  }
  hasFreePack(type: number): boolean {
    return this.packsOf(type).some((pack) => this.checkOneDayWeekCfgRed(pack));
  }

  // ---- other gifts ----

  getRecommendGiftInfo(): Msg<8905> | undefined {
    return this.recommendation;
  }
  requestRecommendGiftInfo(): void {
    netSender.c_8904();
  }
  getRecommendGiftBuyCount(giftId: number): number {
    return this.recommendedCounts.get(giftId) ?? 0;
  }
  getSelectGiftInfo(): Msg<8906> | undefined {
    return this.selectGift;
  }
}

export const dayWeekGiftModel = new DayWeekGiftModel();
