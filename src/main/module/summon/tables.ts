import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A pool; its id is the pool's number in messages. */
export interface GoddessLotteryRow extends Row {
  /** Tickets for one summons and for ten. */
  readonly costItem: readonly Pair[];
  readonly costItem10: readonly Pair[];
  /** What buys missing tickets. */
  readonly costDiamond1?: readonly Pair[];
  readonly costDiamond10?: readonly Pair[];
  /** Comes with each summons that diamonds pay. */
  readonly extra?: readonly Pair[];
  /** Seconds from one free summons to the next. */
  readonly freeCd?: number;
  /** Can be claimed after each `rewardEvery` summons. */
  readonly reward?: readonly Pair[];
  readonly rewardEvery?: number;
  /** Who stands for the pool on its tab. */
  readonly goddess?: number;
}

/** What pays for a summons, the cheapest first. */
export const Means = { free: 0, tickets: 1, diamonds: 2 } as const;
export type Means = (typeof Means)[keyof typeof Means];

/** What a pool can give. */
export interface GoddessRateRow extends Row {
  readonly type: number;
  /** 1 the best of it, 2 the rest. */
  readonly preview: number;
  /** The first day of the server on which it counts. */
  readonly openDay?: number;
  readonly reward: readonly Pair[];
}

/** A goddess who can be wished for in a pool. */
export interface WishGoddessRow extends Row {
  readonly type: number;
  readonly goddess: number;
  readonly openDay?: number;
}

/** A goddess who can be put on the wish board. */
export interface WishListRow extends Row {
  readonly goddess: number;
  readonly quality: number;
  /** The board has the lowest first. */
  readonly rank: number;
  /** The first round in which she can be picked. */
  readonly leastround: number;
}

/** The wishes of a quality, which is the row's id. */
export interface WishOpenRow extends Row {
  /** Summons that it takes until a pool's wish can be chosen. */
  readonly count: number;
  /** How many may stand on the wish board. */
  readonly most: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessLottery: GoddessLotteryRow;
    goddessRate: GoddessRateRow;
    wishGoddess: WishGoddessRow;
    wishList: WishListRow;
    wishOpen: WishOpenRow;
  }
}
