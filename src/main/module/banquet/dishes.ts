import type { DishCount } from '#protocol/banquet';
import { config } from '#core/tables/config';
import { type BanquetLevelRow, type DishRow, idsOf } from './tables.ts';

/** A dish that can be chosen for a banquet. */
export interface DishChoice {
  readonly id: number;
}
export interface OwnDish extends DishChoice {
  readonly cfgs: DishRow;
  isSelect: boolean;
}

/** The taste of a dish for each step of its quality. */
const TASTE_PER_QUALITY = 10;
const tasteOf = (id: number): number => (config.dish.get(id)?.quality ?? 0) * TASTE_PER_QUALITY;
export const tasteOfAll = (dishes: readonly DishCount[]): number =>
  dishes.reduce((sum, { id, count }) => sum + tasteOf(id) * count, 0);

/** The dishes that a banquet uses, out of the given ones; the tastiest first. */
export function dishesFor(
  { foodKinds, condition }: BanquetLevelRow,
  dishes: readonly DishChoice[],
): number[] {
  const kinds = idsOf(foodKinds);
  const fitting = dishes.map(({ id }) => id).filter((id) => kinds.includes(id));
  return fitting.sort((a, b) => tasteOf(b) - tasteOf(a)).slice(0, condition);
}
/** The best banquet for which the dishes are enough. */
export function levelOfDishes(dishes: readonly DishChoice[]): BanquetLevelRow | null {
  const isEnough = (row: BanquetLevelRow): boolean => dishesFor(row, dishes).length === row.condition;
  return config.banquetLevel.list.findLast(isEnough) ?? null;
}

const sumOf = (counts: readonly number[]): number => counts.reduce((sum, count) => sum + count, 0);
/** How many banquets of a level the dishes allow. Each banquet uses a kind only once. */
export function banquetsFrom(
  { foodKinds, condition }: BanquetLevelRow,
  countOf: (id: number) => number,
): number {
  const counts = idsOf(foodKinds).map(countOf);
  const isEnough = (banquets: number): boolean =>
    sumOf(counts.map((count) => Math.min(count, banquets))) >= banquets * condition;
  const most = Math.floor(sumOf(counts) / condition);
  return Array.from({ length: most }, (_, i) => most - i).find(isEnough) ?? 0;
}

/** The player's dishes after a message with those that have changed. */
export function withChanges(dishes: readonly DishCount[], changed: readonly DishCount[]): DishCount[] {
  const all = new Map([...dishes, ...changed].map((dish) => [dish.id, dish]));
  return [...all.values()];
}
