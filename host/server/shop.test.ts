/*
 * Checks the shop's tables and its buying code against each other. The first test buys through the
 * real request and compares what the purse gained and paid with the row; the other two only read
 * tables and collect the ids or rows that break a rule, so a failure names them.
 */
import { expect, test } from 'vitest';
import { costs } from '#core/items/costs';
import { prepare, send } from '#test/promises/requests';
import { Purse } from '#test/promises/rows';
import { totalOf } from '#test/promises/tables';
import { rowsById, rowsOf } from '../world/tables.ts';

test('each shop gives its goods for the price that it shows', () => {
  const player = prepare('shop');
  const purse = new Purse(player);
  // Counts the real purchases, since a run in which every request was refused would otherwise
  // pass.
  let sold = 0;
  for (const { id, type, item, price } of rowsOf('shop')) {
    // Asks for one piece without a voucher.
    send(player, 'c_3506', [type, id, 1, 0]);
    const { gains, pays } = purse.look();
    if (!pays.size) continue;
    sold++;
    const shown = costs(item).filter((pair) => purse.shows(pair));
    expect({ id, gains, pays }).toEqual({ id, gains: totalOf(shown), pays: totalOf(price) });
  }
  // The mystery shop and those like it sell only what they have drawn, by its place.
  expect(sold).toBeGreaterThan(100);
});

test("no shop sells a chest that holds more of the shop's currency than it costs", () => {
  const [items, uses] = [rowsById('item'), rowsById('useItem')];
  const profits = rowsOf('shop').flatMap(({ id, item, price }) => {
    const contents = costs(item).flatMap(({ key, value }) =>
      costs(uses.get(items.get(key)?.useType ?? 0)?.getParam).map((pair) => ({
        key: pair.key,
        value: pair.value * value,
      })),
    );
    const [paid] = costs(price);
    // A row that costs 100 and sells two chests with 60 of the same currency each holds 120 and is
    // reported; exactly 100 would pass.
    return contents.some(({ key, value }) => key === paid!.key && value > paid!.value) ? [id] : [];
  });
  expect(profits).toEqual([]);
});

test('the plus beside the currency of a shop leads to places where it is earned', () => {
  const items = rowsById('item');
  const wayless = rowsOf('shopType').filter(({ money }) => !items.get(money)?.access);
  expect(wayless).toEqual([]);
});
