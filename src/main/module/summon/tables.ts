import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A pool. The row's id is a `Pool`. */
export interface GoddessLotteryRow extends Row {
  /** The tickets for one summons. */
  readonly costItem: readonly Pair[];
  /** The tickets for ten summons. */
  readonly costItem10: readonly Pair[];
  /** The diamonds that replace the ticket of one summons. */
  readonly costDiamond1?: readonly Pair[];
  /** The diamonds that replace the tickets of ten summons. */
  readonly costDiamond10?: readonly Pair[];
  /** The gift that comes with each summons for diamonds. */
  readonly extra?: readonly Pair[];
  /** The seconds from one free summons to the next. */
  readonly freeCd?: number;
  /** The reward for every `rewardEvery` summons. */
  readonly reward?: readonly Pair[];
  readonly rewardEvery?: number;
  /** The goddess whose figure the page of the pool shows. */
  readonly goddess?: number;
}

/** What the player pays a summons with, the cheapest first. */
export const Means = { free: 0, tickets: 1, diamonds: 2 } as const;
export type Means = (typeof Means)[keyof typeof Means];

/** A reward of a pool. */
export interface GoddessRateRow extends Row {
  readonly type: number;
  /** 1 for the best rewards, 2 for the others. */
  readonly preview: number;
  /** The day of the server from which on the pool gives the reward. */
  readonly openDay?: number;
  readonly reward: readonly Pair[];
}

/** A goddess whom the player can wish for in a pool. */
export interface WishGoddessRow extends Row {
  readonly type: number;
  readonly goddess: number;
  readonly openDay?: number;
}

/** A goddess who can be put on the wish board. */
export interface WishListRow extends Row {
  readonly goddess: number;
  readonly quality: number;
  /** The board shows the goddesses in the order of this number. */
  readonly rank: number;
  /** The first round in which the player can select her. */
  readonly leastround: number;
}

/** The rules for wishes. The row's id is the quality. */
export interface WishOpenRow extends Row {
  /** The number of summons that opens the wish for this quality. */
  readonly count: number;
  /** How many goddesses of this quality the wish board can have. */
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
