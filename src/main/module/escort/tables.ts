import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A dragon for the race. */
export interface DragonGameRow extends Row {
  /** 1 to 5. */
  readonly quality: number;
  /** What it brings home. */
  readonly reward: readonly Pair[];
  /** What each robbery takes of that. */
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
  /** Price of the best dragon, of any other one, and how many of those are free each day. */
  best: 1203,
  call: 1204,
  freeCalls: 1205,
  /** Price of a double reward, of each minute of the flight, and of a robbery. */
  double: 1206,
  minute: 1207,
  robbery: 1208,
  /** Minutes that a flight takes. */
  lasts: 1209,
} as const;
