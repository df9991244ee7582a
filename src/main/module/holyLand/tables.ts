import type { Condition } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const HolyRed = { holyLand: 132, pass: 328 } as const;
export const HolyItem = { points: 20, crystal: 1028 } as const;
export const Operate = { fight: 1, sweep: 2 } as const;
/** Row of `onetouch` that opens the sweep. */
export const SWEEP = 7;

export const HolyCommon = {
  /** The id of the order that buys the pass's high tier. */
  passOrder: 161,
  needPoint: 1631,
  recoverSeconds: 1632,
  naturalMax: 1633,
  buyMax: 1634,
  buyStep: 1635,
  /** The price of a challenge point, in diamonds. */
  pointPrice: 1636,
  /** The surcharges for the second, third, … purchase of points in a day. */
  surcharges: 1637,
  /** How often a boss can be challenged in a day. */
  tries: 1638,
  /** The price of one more challenge. */
  tryPrice: 1639,
  /** How many challenges there can be in a day, with the bought ones. */
  mostTries: 1640,
} as const;

/** A land of the holy land. The next land has the next id. */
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
/** The shop of a chapter, which is the row's id. */
export interface GodSacShopRow extends Row {
  readonly reward: readonly Pair[];
  readonly price: readonly Pair[];
  /** How many exchanges the shop allows per day. */
  readonly number: number;
}
export interface StarBoxRow extends Row {
  readonly chapterId: number;
  readonly needStar: number;
  readonly Reward: readonly Pair[];
}
export interface TokenZodiacRow extends Row {
  /** The number of the pass to which the row belongs. */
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
