import type { CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A reward of the hunt. */
export interface LotteryRow extends Row {
  /** The row of `lotteryType`. */
  readonly type: number;
  /** Items with their counts: "1003:10,1006:2". */
  readonly itemId: string;
  /** The place on the board, 1 in the middle. 0 or absent: the board doesn't show the reward. */
  readonly show?: number;
  /** The picture of the badge on the board, without its ending. */
  readonly bqShow?: string;
  /** The group in the preview. */
  readonly itemShow?: number;
  /** Only for the hunt on servers that were merged this often: "1,2". */
  readonly mergeSiphon?: string;
  /** Only for players of these levels: "50,80". */
  readonly level?: string;
}

export interface LotteryTypeRow extends Row {
  readonly costItem: CostSource;
  readonly costItem10: CostSource;
  /** The price for players without the item. */
  readonly costDiamond1: CostSource;
  readonly costDiamond10: CostSource;
  /** The lucky rewards, which come in turn: item and number of hunts. */
  readonly lucky?: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    lottery: LotteryRow;
    lotteryType: LotteryTypeRow;
  }
}

/** The `lotteryType` of the treasure hunt. */
export const HUNT = 2;
/** Row of `common` with the capacity of the warehouse. */
export const CAPACITY = 1401;
/** Free places that the warehouse needs for a hunt. */
export const RESERVE = 40;
