import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** The banquet's rules in the table `rule`. */
export const BANQUET_RULES = 417;

export interface BanquetLevelRow extends Row {
  readonly level: number;
  readonly name: string;
  /** Ids of dishes: "9501,9502". */
  readonly foodKinds: string;
  /** The number of different dishes that the banquet needs. */
  readonly condition: number;
  /** The duration in seconds. */
  readonly time: number;
  /** How often everybody in the house gets `reward` during the banquet: experience, and money of the house. */
  readonly rewardTimes: number;
  readonly reward: readonly Pair[];
}

export interface DishRow extends Row {
  readonly name: string;
  readonly icon: string;
  readonly quality: number;
  readonly describe?: string;
  readonly hostReward: readonly Pair[];
  readonly guestReward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    banquetLevel: BanquetLevelRow;
    dish: DishRow;
  }
}

/** Rows of `common`. */
export const BanquetConst = {
  /** Decoration that a house needs for banquets. */
  decoration: 6123,
  /** Seconds between two calls of the guests. */
  callPause: 6124,
  heldPerDay: 6125,
  rewardsPerDay: 6126,
} as const;

/** The type of furniture without which there are no banquets. */
export const DINING_TABLE = 5;

/** The `buffType` of housekeepers who add something to the rewards of banquets. */
export const Bonus = { money: 2, experience: 3 } as const;

export const idsOf = (list: string): number[] => list.split(',').filter(Boolean).map(Number);
