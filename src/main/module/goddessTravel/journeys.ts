import type { Pair } from '#core/tables/config';
import { HOUR } from '#core/time/durations';
import { type GoddessTravelRow, REALM_POINTS, type TravelBonus } from './tables.ts';

// The rules of a journey. The server settles journeys by them, and the screens show what comes of them.

/** A player who ends a journey early pays for each ten minutes that are left. */
const PIECE = HOUR / 6;
const DIAMONDS_PER_PIECE = 2;

/** The bonus of a goddess who has never raised her exploration level. */
export const NO_BONUS: TravelBonus = { money: 0, reward: 0, rare: 0, time: 0 };

const raised = (pairs: readonly Pair[], percent: number): Pair[] =>
  pairs.map(({ key, value }) => ({ key, value: Math.floor((value * (100 + percent)) / 100) }));

/** The rewards that every journey brings, raised by the goddess's bonus. */
export const usualRewards = ({ money, reward, points }: GoddessTravelRow, bonus: TravelBonus): Pair[] => [
  ...raised(money, bonus.money),
  ...raised(reward, bonus.reward),
  { key: REALM_POINTS, value: points },
];

/** The chance that a journey also brings one of the rare rewards, in percent. */
export const rareChance = ({ chance }: GoddessTravelRow, { rare }: TravelBonus): number =>
  Math.min(100, (chance * (100 + rare)) / 100);

/** The duration of a journey in milliseconds. */
export const durationOf = ({ hours }: GoddessTravelRow, { time }: TravelBonus): number =>
  (hours * HOUR * (100 - time)) / 100;

/** The price for ending a journey at once, in diamonds. */
export const priceOfWait = (msLeft: number): number =>
  Math.max(1, Math.ceil(msLeft / PIECE)) * DIAMONDS_PER_PIECE;
