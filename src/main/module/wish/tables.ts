import type { NodeCfg } from '#activity/records/rows';
import type { Pair } from '#core/tables/config';

// ---- holiday wishes ----

/** An item of a wish. All rows with the same threshold are one wish. */
export interface WishCfg extends NodeCfg {
  /** The recharge that the wish requires, in cents. */
  readonly rechargeId: number;
  readonly itemKVData: readonly Pair[];
  /** The price of each further item, once the free one was picked. */
  readonly priceKVData?: readonly Pair[] | null;
  /** The wish's place on the picture; only the first row of a wish has it. */
  readonly pos?: { readonly x: number; readonly y: number };
}
/** Claims the one free item of a wish, or buys another. */
export const WishOp = { pick: 1, buy: 2 } as const;

// ---- lucky stars ----

/** The steps of the panel. The same numbers are the operations of the server. */
export const LuckyStarOperate = { init: 0, fill: 1, upgrade: 2, getReward: 3, getExtraReward: 4 } as const;
export type LuckyStarOperate = (typeof LuckyStarOperate)[keyof typeof LuckyStarOperate];

/** A position takes one kind of item: `items` are the steps of its upgrade. */
export interface LuckyStarPosCfg extends NodeCfg {
  readonly posIndex: number;
  readonly items: readonly number[];
  /** The lucky stars for each step. */
  readonly costs: readonly Pair[];
}

// ---- the wish box ----

/** First the player chooses rewards, then he draws them. */
export const WishPoolStage = { Select: 0, Prize: 1 } as const;
/** The pools, from the least to the most valuable rewards. */
export const RwPoolLev = { NORMAL: 1, SPECIAL: 2, END: 3 } as const;
export type RwPoolLev = (typeof RwPoolLev)[keyof typeof RwPoolLev];

/** A reward of a pool; `type` is its level. */
export interface WishPoolCfg extends NodeCfg {
  readonly itemId: string;
  readonly rewardKv: readonly Pair[];
}
/** A reward for a number of draws, which is its `type`. */
export interface WishProcessCfg extends NodeCfg {
  readonly type: number;
  readonly itemId: string;
}
/** The second number of the activities' request for a draw. To claim a reward for draws, the third number is 1. */
export const WISH_DRAW = 2;

/** Constants: the price of a draw, and the number of rewards to choose from each pool. */
export const WishConst = { price: 6401, limits: 6402 } as const;
