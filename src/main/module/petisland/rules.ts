import type { Pair } from '#core/tables/config';
import type { PetPlayRow } from './tables.ts';

// Rules that the client and the server share.

/** Rows of `crossCommon`. */
export const IslandCommon = {
  /** How long the merchant stays, in seconds. */
  merchantStay: 6203,
  /** The stamina that the reward of a boss costs. */
  bossStamina: 6205,
  /** The stamina that one purchase gives. */
  staminaBought: 6206,
  /** The price of one purchase. */
  staminaPrice: 6207,
  /** The number of purchases per day. */
  staminaBuys: 6208,
  /** How long a fallen hero waits for his revival, in seconds. */
  revivalWait: 6209,
  revivalCost: 6210,
  preview: 6226,
  shopCurrency: 6229,
} as const;

/** The reward of a boss for a place in the damage ranking, counted from 0. */
export const rewardOfPlace = (row: PetPlayRow | undefined, place: number): Pair | undefined =>
  row?.reward2[place] ?? row?.reward2.at(-1);
