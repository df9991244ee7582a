/*
 * Checks the prices in the content tables against each other, so that no offer claims a gain it
 * doesn't give. Each test gathers the rows that break its rule and expects none, which makes a
 * failure show the rows at fault.
 */
import { expect, test } from 'vitest';
import type { GoodsCfg } from '#activity/parts/goods';
import type { WishCfg } from '#module/wish/tables';
import { Registry } from '../Registry.ts';
import { allPlans } from '../server/activity/plans.ts';
import { rowsOf } from './tables.ts';
import { worthOf } from './worth.ts';

await Registry.load();

test('what costs diamonds in an offer costs more elsewhere', () => {
  const packs = rowsOf('vipGift').map(({ id, original, price }) => ({
    id,
    percent: (100 * original[0]!.value) / price[0]!.value,
  }));
  const wares = allPlans()
    .filter(({ activityType }) => activityType === 'GoldOrChargeGift')
    .flatMap(({ rows }) => rows.filter(({ cost }) => cost) as { id: number; gifValue: number }[])
    .map(({ id, gifValue }) => ({ id, percent: gifValue }));
  // An empty list would pass the next check without testing anything. The product of `&&` is 0 if
  // either list is empty.
  expect(packs.length && wares.length).toBeGreaterThan(0);
  expect([...packs, ...wares].filter(({ percent }) => percent <= 100)).toEqual([]);
});

test('the further items of a wish cost less than elsewhere', () => {
  const items = allPlans()
    .filter(({ activityType }) => activityType === 'HolidayWish')
    .flatMap(({ rows }) => rows as unknown as readonly WishCfg[])
    .filter(({ priceKVData }) => priceKVData);
  expect(items.length).toBeGreaterThan(0);
  // An equal price counts as too dear. `worthOf` throws for an item without a price, so that fails
  // the test, too.
  const dear = items.filter(({ itemKVData, priceKVData }) => worthOf(itemKVData) <= worthOf(priceKVData!));
  expect(dear).toEqual([]);
});

test('the former price of an offer is what its goods cost elsewhere', () => {
  const offers = allPlans()
    // These are sold for money, which brings diamonds, too.
    .filter(({ activityType }) => activityType !== 'limitGift')
    .flatMap(({ rows }) => rows as readonly GoodsCfg[])
    .filter(({ originalCost }) => originalCost);
  expect(offers.length).toBeGreaterThan(0);
  // Exact comparison works because `worthOf` rounds both sums to whole diamonds.
  const untrue = offers.filter(({ originalCost, reward }) => worthOf(originalCost!) !== worthOf(reward));
  expect(untrue).toEqual([]);
});
