import type { NodeCfg } from '#activity/records/rows';
import type { Pair } from '#core/tables/config';

// ---- holiday wishes ----

/** An item of a wish. All rows with the same threshold are one wish. */
export interface WishCfg extends NodeCfg {
  /** What has to be recharged, in cents. */
  readonly rechargeId: number;
  readonly itemKVData: readonly Pair[];
  /** What the items cost that the player hasn't picked. */
  readonly priceKVData?: readonly Pair[] | null;
  /** Where the wish stands; its first row has it. */
  readonly pos?: { readonly x: number; readonly y: number };
}
/** The one free item of a wish, or one of the others. */
export const WishOp = { pick: 1, buy: 2 } as const;

// ---- lucky stars ----

/** The steps of the panel, and what they ask the server for. */
export const LuckyStarOperate = { init: 0, fill: 1, upgrade: 2, getReward: 3, getExtraReward: 4 } as const;
export type LuckyStarOperate = (typeof LuckyStarOperate)[keyof typeof LuckyStarOperate];

/** A place that takes one kind of thing, and what becomes of it step by step. */
export interface LuckyStarPosCfg extends NodeCfg {
  readonly posIndex: number;
  readonly items: readonly number[];
  /** The lucky stars for each step. */
  readonly costs: readonly Pair[];
}

// ---- the wish box ----

/** The player chooses his rewards, then he draws them. */
export const WishPoolStage = { Select: 0, Prize: 1 } as const;
/** The pools, by what their rewards are worth. */
export const RwPoolLev = { NORMAL: 1, SPECIAL: 2, END: 3 } as const;
export type RwPoolLev = (typeof RwPoolLev)[keyof typeof RwPoolLev];

/** A reward of a pool; `type` is its level. */
export interface WishPoolCfg extends NodeCfg {
  readonly itemId: string;
  readonly rewardKv: readonly Pair[];
}
/** A reward for as many draws as its `type` says. */
export interface WishProcessCfg extends NodeCfg {
  readonly type: number;
  readonly itemId: string;
}
/** A draw, in the second number of the activities' request; rewards for draws have 1 in the third. */
export const WISH_DRAW = 2;

/** The constants with the price of a draw, and with how many rewards can be chosen from each pool. */
export const WishConst = { price: 6401, limits: 6402 } as const;
