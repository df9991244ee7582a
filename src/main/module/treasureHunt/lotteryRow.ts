import type { Row } from '#core/tables/Table';

/** An entry of a pool that players draw from. */
export interface LotteryRow extends Row {
  /** The pool. */
  readonly type: number;
  /** Items and counts. */
  readonly itemId: string;
  /** Its place on the board, from 1 on; without one it isn't shown there. */
  readonly show?: number;
  /** Name of the badge's picture on the board, without its ending. */
  readonly bqShow?: string;
  /** Its group in the preview. */
  readonly itemShow?: number;
  /** Counts of merged servers for which it is there, such as "1,2". */
  readonly mergeSiphon?: string;
  /** The lowest and the highest level for which it is there. */
  readonly level?: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    lottery: LotteryRow;
  }
}
