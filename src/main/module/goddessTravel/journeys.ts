import type { Pair } from '#core/tables/config';
import { type GoddessTravelRow, REALM_POINTS, type TravelBonus } from './tables.ts';

// The rules of a journey. The server settles journeys by them, and the screens show what comes of them.

const HOUR = 3_600_000;
/** The wait is sold in pieces of ten minutes. */
const PIECE = HOUR / 6;
const DIAMONDS_PER_PIECE = 2;

/** The bonus of a goddess who has never raised her exploration level. */
export const NO_BONUS: TravelBonus = { money: 0, reward: 0, rare: 0, time: 0 };

const raised = (pairs: readonly Pair[], percent: number): Pair[] =>
  pairs.map(({ key, value }) => ({ key, value: Math.floor((value * (100 + percent)) / 100) }));

/** What a journey brings in any case. */
export const usualRewards = ({ money, reward, points }: GoddessTravelRow, bonus: TravelBonus): Pair[] => [
  ...raised(money, bonus.money),
  ...raised(reward, bonus.reward),
  { key: REALM_POINTS, value: points },
];

/** Percent of the journeys that bring one of the rare rewards, too. */
export const rareChance = ({ chance }: GoddessTravelRow, { rare }: TravelBonus): number =>
  Math.min(100, (chance * (100 + rare)) / 100);

/** Milliseconds. */
export const durationOf = ({ hours }: GoddessTravelRow, { time }: TravelBonus): number =>
  (hours * HOUR * (100 - time)) / 100;

/** Diamonds that end the rest of a journey at once. */
export const priceOfWait = (msLeft: number): number =>
  Math.max(1, Math.ceil(msLeft / PIECE)) * DIAMONDS_PER_PIECE;
