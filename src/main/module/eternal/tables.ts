import type { Row } from '#core/tables/Table';

export const EternalCommon = {
  /** A text that says how long a player who has left must wait before he can come back. */
  reentry: 3552,
  /** Seconds until a dead hero is revived for free. */
  revivalWait: 3560,
  /** A pair whose second number is the price of the first immediate revival. */
  price: 3561,
  /** A pair whose second number is added to the price for each further revival. */
  priceStep: 3565,
  /** The boss's bar shows its remaining seconds. A full bar stands for at least this many. */
  bossBar: 3578,
} as const;

/** The second number of a pair such as "1,20". */
export const secondOf = (pair: string): number => Number(pair.split(',')[1]) || 0;

export interface EternalFloorRow extends Row {
  readonly name: string;
  readonly portGroupId: number;
  /** The score that leads on; 0 on the highest one. */
  readonly point: number;
}
/** A score, and what it gives. */
export interface EternalGoalRow extends Row {
  readonly point: number;
  readonly reward: string;
}
export interface EternalRankRow extends Row {
  /** A place, or the first and last one. */
  readonly rank: string;
  readonly reward: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    eternalFloor: EternalFloorRow;
    eternalGoal: EternalGoalRow;
    eternalRank: EternalRankRow;
  }
}
