import type { Row } from '#core/tables/Table';

/** The two modes of the realm: goddesses fight one after another, or all at once. */
export const TarotType = { single: 0, group: 1 } as const;
export const TAROT_TYPES = [TarotType.single, TarotType.group] as const;

export const TarotRed = { realm: 384, reward: 386 } as const;
export const TarotCommon = {
  /** The weekdays on which the single mode is open, 1 for Monday to 7. The next row has those of the group mode. */
  days: 230,
  /** The number of places in the ranking. */
  places: 234,
} as const;
/** The number of goddesses in a team. */
export const TEAM = 3;
/** The number of floors that are listed beyond the present one. */
export const AHEAD = 4;

/** A floor. */
export interface TarotDungeonRow extends Row {
  readonly type: number;
  /** The number of the floor, from 1. */
  readonly chapter: number;
  /** Rows of `portMonster`, one for each wave. */
  readonly portMonsterId: readonly number[];
  /** The weakness of the floor's boss, with markup. */
  readonly bossDes: string;
  /** Combat power that a team should have. */
  readonly rolesPower: number;
}
export interface TarotRewardRow extends Row {
  readonly type: number;
  readonly chapter: number;
  /** The wave that earns the reward. */
  readonly waveNum: number;
  readonly reward: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    tarotDungeon: TarotDungeonRow;
    tarotReward: TarotRewardRow;
  }
}
