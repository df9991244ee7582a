import { WHOLE } from '#core/tables/rates';
import type { Pair } from '#core/tables/config';
import { BonusType, HALL, type ManorBonusRow } from './tables.ts';

const HOUR = 3600;

/** The bonus that a goddess of this level gives in a building. */
export function bonusOf(
  rows: readonly ManorBonusRow[],
  buildingId: number,
  level: number,
): ManorBonusRow | undefined {
  const type = buildingId === HALL ? BonusType.hall : BonusType.other;
  return rows.find((row) => row.type === type && level >= row.level[0] && level <= row.level[1]);
}

export interface Yield {
  /** The yield in an hour. */
  readonly reward: readonly Pair[];
  /** What goddesses add to it, in hundredths of a percent. */
  readonly bonus: number;
}

/** The whole part of an amount. Sums of fractions may lie a hair below the whole number that they stand for. */
export const wholeOf = (amount: number): number => Math.floor(amount + 1e-6);

/** The yields of several buildings in this time, added up by item, with their fractions. */
export function exactYieldOf(yields: readonly Yield[], seconds: number): Pair[] {
  const sums = new Map<number, number>();
  for (const { reward, bonus } of yields)
    for (const { key, value } of reward) sums.set(key, (sums.get(key) ?? 0) + value * (1 + bonus / WHOLE));
  return [...sums].map(([key, value]) => ({ key, value: (value * seconds) / HOUR }));
}
export const yieldOf = (yields: readonly Yield[], seconds: number): Pair[] =>
  exactYieldOf(yields, seconds).map(({ key, value }) => ({ key, value: wholeOf(value) }));

/** The price of the next instant collection: the list's last entry holds for all further ones. */
export function priceOf(prices: readonly Pair[], bought: number, surcharge: number): Pair | undefined {
  const entry = prices[Math.min(bought, prices.length - 1)];
  return entry && { key: entry.key, value: entry.value + surcharge };
}
