import type { Condition } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const HolyRed = { holyLand: 132, pass: 328 } as const;
export const HolyItem = { points: 20, crystal: 1028 } as const;
export const Operate = { fight: 1, sweep: 2 } as const;
/** Row of `onetouch` that opens the sweep. */
export const SWEEP = 7;

export const HolyCommon = {
  /** The order with which the pass's high tier is bought. */
  passOrder: 161,
  needPoint: 1631,
  recoverSeconds: 1632,
  naturalMax: 1633,
  buyMax: 1634,
  buyStep: 1635,
  /** Diamonds for a point, and what each further purchase of the day costs besides. */
  pointPrice: 1636,
  surcharges: 1637,
  /** Challenges of a boss a day, the price of one more, and how many there can be with those. */
  tries: 1638,
  tryPrice: 1639,
  mostTries: 1640,
} as const;

/** A land. They follow each other by their ids. */
export interface ZodiacRow extends Row {
  readonly chapter: number;
  /** 1 for a boss. */
  readonly elite: number;
  readonly pointName: string;
  readonly monster: number;
  readonly rewardShow: readonly Pair[];
  /** Rewards that come by chance. */
  readonly randomShow?: readonly Pair[];
  /** What opens a chapter. Only its first land has conditions. */
  readonly condition?: readonly Condition[];
  /** The goddess for all stars of a chapter. Only its first land names her. */
  readonly goddessId?: number;
  readonly power: number;
  readonly powerShow: number;
}
/** A chapter's shop, by the chapter. */
export interface GodSacShopRow extends Row {
  readonly reward: readonly Pair[];
  readonly price: readonly Pair[];
  /** Exchanges a day. */
  readonly number: number;
}
export interface StarBoxRow extends Row {
  readonly chapterId: number;
  readonly needStar: number;
  readonly Reward: readonly Pair[];
}
export interface TokenZodiacRow extends Row {
  /** The pass that it belongs to. */
  readonly type: number;
  readonly number: number;
  readonly reward: readonly Pair[];
  readonly reward1: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    zodiac: ZodiacRow;
    godSacShop: GodSacShopRow;
    starBox: StarBoxRow;
    tokenZodiac: TokenZodiacRow;
  }
}
