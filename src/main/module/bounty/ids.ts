import { WHOLE } from '#core/tables/rates';

// What client and server share.

export const BountyItem = { bounty: 33, challenge: 40 } as const;
/** The global constant with the prices of bought challenges. */
export const CHALLENGE_PRICES = 2604;
/** Global constants for a revival in a boss's fight: its price, and the wait in seconds. */
export const Revival = { cost: 604, wait: 606 } as const;

interface Difficulty {
  readonly dps: readonly [from: number, below: number];
  readonly rate: number;
}

/** The difficulty for the player's damage per second. Above all ranges, it is the last row. */
export const difficultyOf = <D extends Difficulty>(rows: readonly D[], dps: number): D | undefined =>
  rows.find((row) => dps >= row.dps[0] && dps < row.dps[1]) ?? rows.at(-1);

/** By how many percent difficulty and bounty level raise the rewards. */
export const bonusOf = (rate: number, rewardUp: number): number =>
  Math.round((rate + 100 * rewardUp - WHOLE) / 100);

/** How much bounty currency a boss gives, with the bonuses of difficulty and bounty level. */
export const bountyFor = (bounty: number, rate = WHOLE, rewardUp = 0): number =>
  Math.round(bounty * (rate / WHOLE + rewardUp / 100));

/** The price of the next challenge. After the last price in the list, that one stays. */
export function challengePrice(prices: string, bought: number): number {
  const list = prices.split(',').map(Number);
  return list[Math.min(bought, list.length - 1)] ?? 0;
}
