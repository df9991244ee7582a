/*
 * Plays the gift screen with a late player, for the set whose goals are total rune levels. Most
 * steps go through real taps, while the server's side is changed directly through `give` and the
 * runes. `open` shows the view on a tab and returns a lookup for its rows. Red dots are read with
 * key 258, the value of REACH_RED, with the set and, where it matters, the tab.
 */
import { expect, test, vi } from 'vitest';
import { app } from '#pub';
import { give } from '#host/server/bag';
import { wornRunesOf } from '#host/server/rune';
import { countTask } from '#host/world/tasks';
import { useGame } from '#test/game';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { type ReachGiftRender, ReachGiftView } from './ReachGiftView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });

const RUNES = 2;
function open(tab: number) {
  const view = ui.popup(ReachGiftView, { params: [RUNES] });
  view.tabBtn.selectIndex = tab;
  game.frames(100);
  // Looks the cell up at each call, because the list is filled again after a claim and another
  // gift may then be in that place.
  return { view, row: (i: number) => view.list.rowAt(i) as ReachGiftRender };
}

test('the buttons that lead to the gifts have red dots from the login on, and again when another goal is reached', () => {
  const isMarked = () => redMgr.getKeyState(258, [RUNES]);
  expect(isMarked()).toBe(true);
  const { row } = open(0);
  // Three free gifts can be claimed at the start. Each claim moves the next one up, so the same
  // row is tapped three times.
  for (let i = 0; i < 3; i++) game.tap(row(0).btnBuy);
  game.frames(300);
  expect(isMarked()).toBe(false);
  for (const rune of wornRunesOf(game.player)) rune.runeLv += 10;
  countTask(game.player, 'rune');
  game.frames(300);
  expect(isMarked()).toBe(true);
});

test("five gifts are listed; claimed ones are replaced by the next, and a missed one can't be tapped", () => {
  const { view, row } = open(0);
  expect([view.list.itemCount, row(0).txt_name.text]).toEqual([5, '符文总等级达到（10/10）']);
  for (let i = 0; i < 3; i++) game.tap(row(0).btnBuy);
  // Forgets the three claims, so that the empty list expected below speaks for the last tap alone.
  game.sent.length = 0;
  game.tap(row(0).btnBuy);
  expect([row(0).data.param, row(0).btnBuy.label, game.sent]).toEqual([100, '未达标', []]);
  expect([row(4).imgGet.visible, row(4).btnBuy.visible]).toEqual([true, false]);
  expect([0, 1].map((tab) => redMgr.getKeyState(258, [RUNES, tab]))).toEqual([false, true]);
});

test('the tab of priced gifts has a red dot only while the player can pay for one', () => {
  const isMarked = () => redMgr.getKeyState(258, [RUNES, 1]);
  open(1);
  const diamonds = itemModel.getCountById(1);
  // Brings the player to exactly 100 diamonds, whatever he had: with 350 this gives -250. That is
  // below the 188 of the first priced gift, and the 200 after the next `give` are enough.
  give(game.player, 1, 100 - diamonds);
  game.frames(300);
  expect(isMarked()).toBe(false);
  give(game.player, 1, 100);
  game.frames(300);
  expect(isMarked()).toBe(true);
});

test('a player who has turned the question off buys only one gift with several quick taps', async () => {
  const { row } = open(1);
  vi.spyOn(ui, 'ask').mockResolvedValue(true);
  const { btnBuy } = row(0);
  // Measured before the first tap, since the second one goes to the same spot on the stage and
  // hits whatever gift has moved there.
  const { x, y } = btnBuy.localToGlobal(btnBuy.width / 2, btnBuy.height / 2);
  game.tap(btnBuy);
  await game.settle();
  // The label for buying shows that the next gift has reached its goal too, so the second tap
  // would buy it if the row let it through.
  expect(row(0).btnBuy.label).toBe('购买');
  game.frames(400);
  app.stage.touch.tap(x, y);
  await game.settle();
  expect(game.sent.filter(([name]) => name === 'c_10101')).toHaveLength(1);
});

test.each([
  [false, 0],
  [true, 188],
])('a priced gift asks first; the answer %s costs %i', async (answer, price) => {
  const { row } = open(1);
  const before = itemModel.getCountById(1);
  game.tap(row(0).btnBuy);
  expect(await game.answer(answer)).toContain('188钻石');
  expect(before - itemModel.getCountById(1)).toBe(price);
});
