import type { Row } from '#core/tables/Table';

/** Goddesses fight one after another, or all at once. */
export const TarotType = { single: 0, group: 1 } as const;
export const TAROT_TYPES = [TarotType.single, TarotType.group] as const;

export const TarotRed = { realm: 384, reward: 386 } as const;
export const TarotCommon = {
  /** Days on which a mode is open, 1 for Monday to 7; the group mode's follow. */
  days: 230,
  /** Places of the ranking. */
  places: 234,
} as const;
/** Goddesses of a team. */
export const TEAM = 3;
/** Floors that are listed beyond the present one. */
export const AHEAD = 4;

/** A floor. */
export interface TarotDungeonRow extends Row {
  readonly type: number;
  /** Its number, from 1. */
  readonly chapter: number;
  /** Rows of `portMonster`, one for each wave. */
  readonly portMonsterId: readonly number[];
  /** Its weakness, with markup. */
  readonly bossDes: string;
  /** Combat power that a team should have. */
  readonly rolesPower: number;
}
export interface TarotRewardRow extends Row {
  readonly type: number;
  readonly chapter: number;
  /** The wave that earns it. */
  readonly waveNum: number;
  readonly reward: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    tarotDungeon: TarotDungeonRow;
    tarotReward: TarotRewardRow;
  }
}
