import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export interface HomeTaskRow extends Row {
  readonly name: string;
  /** The task's grade. */
  readonly taskQuality: number;
  /** The duration in hours. */
  readonly time: number;
  /** For each place the lowest quality, and the type of goddess with 0 for any: "4,5" and "0,2". */
  readonly quality: string;
  readonly type: string;
  readonly reward: readonly Pair[];
}

/** One stage of an achievement of the house. */
export interface HomeAchievementRow extends Row {
  readonly group: number;
  /** The name, with markup. */
  readonly name: string;
  readonly need: number;
  readonly reward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    marriageHomeTask: HomeTaskRow;
    marriageHomeAchievement: HomeAchievementRow;
  }
}

/** The row of `common` with the price for replacing one task. */
export const RENEWAL_COST = 6168;
