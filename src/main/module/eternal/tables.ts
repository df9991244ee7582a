import type { Row } from '#core/tables/Table';

export const EternalCommon = {
  /** The wait before one can come back, in words. */
  reentry: 3552,
  /** Seconds until the fallen rise for free. */
  revivalWait: 3560,
  /** Pairs, whose second numbers are the price of a revival and what each further one adds to it. */
  price: 3561,
  priceStep: 3565,
  /** Seconds that the boss's bar has at least. */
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
