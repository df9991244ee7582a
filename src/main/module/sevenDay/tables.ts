import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** What goals count. All but a few are counted by the server alone. */
export const SevenDayTaskType = {
  MAIN_CHAPTER: 1,
  SOUL_INJECT: 2,
  SINGLEBOSS_COUNT: 3,
  GODDESS_LEVEL: 4,
  GODDESS_STAR: 5,
  WORLDBOSS_COUNT: 6,
  GEM: 7,
  RUINRING: 8,
  GODDESS_EXERCISE: 9,
  WING: 10,
  GUARDRING: 11,
  LADDER: 12,
  PEERAGE: 13,
  MEDAL: 14,
  MEET: 15,
  RELIC: 16,
  RUNE: 17,
  ENDLESS_TOWER: 18,
  RLEVEL: 19,
  ORANGE: 20,
  BLESSING: 21,
  ONLINE_TIME: 22,
  EXPERIENCE: 23,
} as const;
/** Goals whose rows show their progress in another way: a large number, or only whether it is reached. */
export const ShownAs = { large: 29, once: 31 } as const;

export interface SevenGoalRow extends Row {
  readonly days: number;
  readonly type: number;
  /** The name of the tab that lists goals of this kind. */
  readonly name: string;
  readonly condition1: number;
  /** The description, which may have markup. */
  readonly desc: string;
  /** The module where the player can reach the goal. */
  readonly link?: number;
  readonly reward: readonly Pair[];
}
export interface SevenShopRow extends Row {
  readonly days: number;
  readonly limit: number;
  readonly cost: readonly Pair[];
  /** The price before the discount. */
  readonly price: readonly Pair[];
  /** The reduced price in tenths of the original one: 3 means 30 percent. */
  readonly discount: number;
  readonly item: readonly Pair[];
}
export interface SevenRewardRow extends Row {
  readonly num: number;
  readonly reward: readonly Pair[];
}
export interface SevenShowRow extends Row {
  /** The picture of the day's cell, without its ending. */
  readonly itemIcon: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    sevenGoals: SevenGoalRow;
    sevenGoalsShop: SevenShopRow;
    sevenGoalsRwd: SevenRewardRow;
    sevenGoalsShow: SevenShowRow;
  }
}
