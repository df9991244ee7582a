import type { CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** Something that a kind of hunt can bring. */
export interface LotteryRow extends Row {
  /** The row of `lotteryType`. */
  readonly type: number;
  /** Items with their counts: "1003:10,1006:2". */
  readonly itemId: string;
  /** Its place on the board, 1 in the middle; 0 or nothing for none. */
  readonly show?: number;
  /** The picture of the badge on the board, without its ending. */
  readonly bqShow?: string;
  /** Its group in the preview. */
  readonly itemShow?: number;
  /** Numbers of merges with which it belongs to the hunt of merged servers: "1,2". */
  readonly mergeSiphon?: string;
  /** The lowest and the highest level that it is for: "50,80". */
  readonly level?: string;
}

/** What a kind of hunt costs. */
export interface LotteryTypeRow extends Row {
  readonly costItem: CostSource;
  readonly costItem10: CostSource;
  /** Diamonds that stand in for the item. */
  readonly costDiamond1: CostSource;
  readonly costDiamond10: CostSource;
  /** The lucky prizes in turn, each with the hunts that it takes. */
  readonly lucky?: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    lottery: LotteryRow;
    lotteryType: LotteryTypeRow;
  }
}

/** The kind that the treasure hunt plays. */
export const HUNT = 2;
/** Entries that a warehouse holds. */
export const CAPACITY = 1401;
/** It has to have room for so many more. */
export const RESERVE = 40;
