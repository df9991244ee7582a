import { costs, type CostSource } from '#core/items/costs';
import { Currency } from '#core/items/currencies';
import type { Pair } from '#core/tables/config';
import { tables as items } from '../content/item.ts';
import { tables as shops } from '../content/shop.ts';

/** Estimates for goods that no shop sells for diamonds, for example from their prices in other currencies. */
const ESTIMATES: readonly (readonly [diamonds: number, ...itemIds: number[]])[] = [
  [1, Currency.diamond],
  [1 / 700, Currency.gold],
  [10, 1231, 1300],
  [20, 1010, 1028],
  [160, 3352],
  [200, 1013],
  [280, 1038],
  // Looks and pets by their quality, then cards of goddesses.
  [400, 3203, 3207],
  [600, 3204, 3208, 3601],
  [900, 3101, 3201],
  [1500, 3202, 3206, 3701],
  [5000, 3304],
  [9000, 3305, 3310],
];
const diamondsPerPiece = new Map(
  ESTIMATES.flatMap(([diamonds, ...ids]) => ids.map((id) => [id, diamonds] as const)),
);

/** The cheapest price counts. */
function addPrice(id: number, diamonds: number): void {
  diamondsPerPiece.set(id, Math.min(diamonds, diamondsPerPiece.get(id) ?? Infinity));
}
for (const { id, price } of items!.item!) if (price?.[0]) addPrice(id, price[0].value);
for (const { item, price } of shops!.shop!) {
  const [goods] = costs<Pair>(item);
  if (goods && price[0]?.key === Currency.diamond && price[0].value)
    addPrice(goods.key, price[0].value / goods.value);
}

/** The diamonds that these goods cost elsewhere. Offers compare their price with it. */
export function worthOf(goods: CostSource): number {
  const sum = costs<Pair>(goods).reduce((total, { key, value }) => {
    const diamonds = diamondsPerPiece.get(key);
    if (diamonds === undefined) throw new Error(`Item ${key} has no price in diamonds: add it to ESTIMATES`);
    return total + diamonds * value;
  }, 0);
  return Math.round(sum);
}

/** What an offer brings, in percent of its price in diamonds. */
export const rebateFor = (diamonds: number, goods: CostSource): number =>
  Math.round((100 * worthOf(goods)) / diamonds);
/** What an offer for money brings, in percent of its price. The payment itself brings a diamond for each cent. */
export const cashRebateFor = (yuan: number, goods: CostSource): number => 100 + rebateFor(100 * yuan, goods);
