import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A dragon for the race. */
export interface DragonGameRow extends Row {
  /** The dragon's quality, from 1 to 5. */
  readonly quality: number;
  /** The reward that the dragon brings home. */
  readonly reward: readonly Pair[];
  /** The part of the reward that each robbery takes away. */
  readonly lootReward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    dragonGame: DragonGameRow;
  }
}

export const ESCORT_RED = 107;
export const BEST_QUALITY = 5;

export const EscortState = { waits: 0, flies: 1, back: 2 } as const;
export const RobType = { start: 1, robbed: 2, attacked: 3 } as const;

/** Rows of `common`. */
export const EscortCommon = {
  /** How many races a day has. */
  races: 1201,
  robberies: 1202,
  /** The price of the best dragon. */
  best: 1203,
  /** The price for calling another dragon at random. */
  call: 1204,
  /** How many of these calls are free each day. */
  freeCalls: 1205,
  /** The price of a double reward. */
  double: 1206,
  /** The price for each minute of the flight that the player skips. */
  minute: 1207,
  /** The price of an additional robbery. */
  robbery: 1208,
  /** Minutes that a flight takes. */
  lasts: 1209,
} as const;
