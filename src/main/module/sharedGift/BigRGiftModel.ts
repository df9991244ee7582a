import { observer } from '#pub';
import type { SharedGift } from '#protocol/sharedGift';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SHARED_GIFTS_CHANGED } from './events.ts';

export interface SpecialGiftRow extends Row {
  readonly type: number;
  readonly name: string;
  /** Minutes for which it can be claimed. */
  readonly times: number;
  /** Its shares, and how many gifts of this type a player may claim. */
  readonly giftNum: number;
  readonly limit: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    specialGift: SpecialGiftRow;
  }
}

export interface HelpGift {
  readonly type: number;
  readonly info: SharedGift;
}

/** The type that has a row for each of its gifts. */
const WITH_SUB_GIFTS = 7;
const WITHDRAWN = 3;
const MINUTE = 60_000;

const keyOf = (type: number, { id, time }: SharedGift): string => `${type}_${id}_${time}`;

/** Gifts that a player shares with his guild. */
export class BigRGiftModel extends BaseModel {
  private readonly gifts = new Map<string, HelpGift>();
  private readonly claims = new Map<number, number>();

  getFamilyZhuLiData(): HelpGift[] {
    return [...this.gifts.values()];
  }
  rowOf({ type, info }: HelpGift): SpecialGiftRow | undefined {
    return type === WITH_SUB_GIFTS
      ? config.specialGift?.getCfgByProp(['id', 'type'], [info.param1, type])
      : config.specialGift?.getCfgByProp('type', type);
  }
  sharesLeft(gift: HelpGift): number {
    return Math.max(0, (this.rowOf(gift)?.giftNum ?? 0) - (gift.info.rewardInfo?.length ?? 0));
  }
  endOf(gift: HelpGift): number {
    return gift.info.time + (this.rowOf(gift)?.times ?? 0) * MINUTE;
  }
  checkIsGet({ info }: HelpGift): boolean {
    return !!info.rewardInfo?.some(({ id }) => id === userModel.playerid);
  }

  checkCanGet(type: number, info: SharedGift): boolean {
    const gift = { type, info };
    const row = this.rowOf(gift);
    if (!row || this.checkIsGet(gift) || this.endOf(gift) < svrTmModel.serverTime) return false;
    return this.sharesLeft(gift) > 0 && (this.claims.get(type) ?? 0) < row.limit;
  }

  n_11600({ rewardTimes, giftInfo }: Msg<11600>): void {
    for (const { type, times } of rewardTimes ?? []) this.claims.set(type, times);
    for (const { type, giftVo } of giftInfo ?? []) {
      for (const info of giftVo ?? []) this.gifts.set(keyOf(type, info), { type, info });
    }
    observer.post(SHARED_GIFTS_CHANGED);
  }
  n_11601({ operate, type, giftVo: info }: Msg<11601>): void {
    if (!info) return;
    if (operate === WITHDRAWN) this.gifts.delete(keyOf(type, info));
    else this.gifts.set(keyOf(type, info), { type, info });
    observer.post(SHARED_GIFTS_CHANGED);
  }
}

export const bigRGiftModel = new BigRGiftModel();
