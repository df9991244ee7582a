import type { Pair } from '#core/tables/config';
import type { PetPlayRow } from './tables.ts';

// What the server has to agree on.

/** Rows of `crossCommon`. */
export const IslandCommon = {
  /** Seconds. */
  merchantStay: 6203,
  /** The stamina that a boss's reward takes. */
  bossStamina: 6205,
  /** One purchase of stamina: how much it brings, what it costs, and how many a day has. */
  staminaBought: 6206,
  staminaPrice: 6207,
  staminaBuys: 6208,
  /** Seconds. */
  revivalWait: 6209,
  revivalCost: 6210,
  preview: 6226,
  shopCurrency: 6229,
} as const;

/** What a place, counted from 0, gets of a boss. */
export const rewardOfPlace = (row: PetPlayRow | undefined, place: number): Pair | undefined =>
  row?.reward2[place] ?? row?.reward2.at(-1);
