import type { KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

export const TowerRed = { tower: 103, turntable: 104, dayReward: 105 } as const;
export const TowerCommon = {
  /** Floors that open the rune slots 1 to 9; a shorter list repeats its last one. */
  runeFloors: 203,
  /** The price of the day's reward with diamonds. */
  dayPrice: 1001,
  /** Cheers a day. */
  cheers: 1004,
  potion: 1005,
  jewel: 1006,
} as const;
export const ToCheerType = { DURG: 0, JEWEL: 1 } as const;

/** Something that a floor gives: an item with its count, or all of a reward group. */
export type TowerReward = KVData<number | 'REWARD', number>;

/** A chapter: the floors from one level to another. */
export interface PortTowerRow extends Row {
  /**
   * The first and the last level. Without them, the chapter begins at level `port` and ends where the next one begins.
   */
  readonly levels?: readonly [first: number, last: number];
  /** The number that its first level shows as a floor. */
  readonly port: number;
  /** Rows of `portMonster`, whose bosses take turns. */
  readonly monsterIds?: readonly number[];
  readonly reward: readonly TowerReward[];
  readonly dailyReward: readonly TowerReward[];
}
/** A row of the reward preview. */
export interface ChapterReward {
  readonly rwd: readonly TowerReward[];
  /** The number of the first floor that gives it. */
  readonly curId: number;
  /** The player has come to that floor. */
  readonly status: boolean;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    portTower: PortTowerRow;
  }
}
