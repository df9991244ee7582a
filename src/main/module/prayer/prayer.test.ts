/*
 * Plays prayers through the views and the model in a test game, and checks what is sent, shown and
 * paid. The tests tap buttons, let frames pass or push a state with player.send, then read the
 * sent messages and the labels. Where the time before an answer matters, game.withhold keeps the
 * request unanswered.
 */
import { Currency } from '#core/items/currencies';
import { beforeEach, expect, test } from 'vitest';
import { raiseVip } from '#host/server/vip/vip';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { useGame } from '#test/game';
import { GoddessPrayCritView } from './GoddessPrayCritView.ts';
import type { GoddessPrayProgressRender } from './GoddessPrayProgressView.ts';
import { GoddessPrayView } from './GoddessPrayView.ts';
import { prayModel } from './PrayModel.ts';

const game = useGame(import.meta.dirname, { also: ['welfare'] });
beforeEach(() => void game.unlock());

/**
 * The base for a pushed 4318, with no free prayer left; each test overrides just the fields it is
 * about.
 */
const state = { prayNum: 0, maxNum: 5, remainFree: 0, nextReward: 100, total: 0, claimed: [] as number[] };
/**
 * Empties game.sent, so each call returns only what came since the last one. A bare call discards
 * earlier messages.
 */
const sent = (): unknown[] => game.sent.splice(0).filter(([name]) => String(name).startsWith('c_43'));

test('while a free prayer is unanswered, further taps send nothing, even on a slow network', () => {
  const view = ui.popup(GoddessPrayView);
  expect([view.grpCost.visible, redMgr.getKeyState(142)]).toEqual([false, true]);
  game.withhold('c_4317');
  game.tap(view.btnPray);
  game.tap(view.btnPray);
  // The state is also sent when a reward is claimed, so it does not answer the prayer.
  game.player.send(4318, { ...state, remainFree: 1 });
  game.tap(view.btnPray);
  // After 4000 the unanswered prayer still blocks the tap; after 3000 more it no longer does, and
  // the next tap sends again.
  game.frames(4000);
  game.tap(view.btnPray);
  expect(sent()).toEqual([['c_4317']]);
  game.frames(3000);
  game.tap(view.btnPray);
  expect(sent()).toEqual([['c_4317']]);
});

test('after the free prayer each one asks for its price, and the last one of the day is followed by a refusal', async () => {
  const view = ui.popup(GoddessPrayView);
  game.tap(view.btnPray);
  game.frames(100);
  // One of five prayers is made and none is free, so the second row's price of 10 applies.
  expect([view.lblCount.text, view.grpCost.visible, view.lblCost.text]).toEqual(['1/5', true, '10']);

  ui.closeByName(GoddessPrayCritView);
  const diamonds = itemModel.getCountById(Currency.diamond);
  game.tap(view.btnPray);
  // A refused question sends nothing, so only the accepted one below is paid: two prayers made, 10
  // diamonds gone.
  await game.answer(false);
  game.tap(view.btnPray);
  expect(await game.answer(true)).toContain('10钻石');
  game.frames(100);
  ui.closeByName(GoddessPrayCritView);
  expect([prayModel.prayNum, itemModel.getCountById(Currency.diamond)]).toEqual([2, diamonds - 10]);

  // While the first question is open, the price rises; while the second one is open, a free prayer arrives at midnight.
  game.tap(view.btnPray);
  // The open question names 20. With four prayers made the price is 40, so the accepted answer
  // leads to a second question instead of a prayer.
  game.player.send(4318, { ...state, prayNum: 4 });
  const asked = await game.answer(true);
  // Now the next prayer is free, so accepting the question about 40 sends it at once, without a
  // third question.
  game.player.send(4318, { ...state, remainFree: 1 });
  sent();
  expect([asked, await game.answer(true), sent()]).toEqual([
    expect.stringContaining('20钻石'),
    expect.stringContaining('40钻石'),
    [['c_4317']],
  ]);
  game.frames(100);
  ui.closeByName(GoddessPrayCritView);

  // Five of five are used up, which is checked before the price, so a message appears and no
  // question.
  game.player.send(4318, { ...state, prayNum: 5 });
  sent();
  game.tap(view.btnPray);
  expect([sent(), game.toasts.at(-1)]).toEqual([[], '今日祈福次数已用完']);
});

test('a VIP level that was won allows further prayers at once', () => {
  const view = ui.popup(GoddessPrayView);
  raiseVip(game.player, 2);
  expect(view.lblCount.text).toBe('0/7');
});

test('a tap claims a reward that is reached; of others it shows the list, or the description of a single item', () => {
  const { progressView } = ui.popup(GoddessPrayView);
  // The first reward is claimed, the second is reached with 20 prayers, and the third needs more.
  game.player.send(4318, { ...state, total: 20, claimed: [1] });
  const marks = progressView.grpItem.children as GoddessPrayProgressRender[];
  const shown = marks.map(({ imgTip, imgHas }) => [imgTip.visible, imgHas.visible]);
  expect(shown.slice(0, 3)).toEqual([
    [false, true],
    [true, false],
    [false, false],
  ]);
  game.tap(marks[3]!.grpBox);
  expect(ui.getViewByName('WelfareDaiyTipView')?.stage).toBeTruthy();
  ui.closeByName('WelfareDaiyTipView');
  // Without an answer the state stays as pushed. The second of the two taps is on an unmet reward
  // and must send nothing.
  game.withhold('c_4319');
  sent();
  game.tap(marks[1]!.grpBox);
  game.tap(marks[2]!.grpBox);
  expect(sent()).toEqual([['c_4319', 2]]);
});

// The label is filled even when its group is hidden, so its text is compared only where it is
// seen. 2.5 is cut to 2, not rounded.
test.each([
  [1, false, ''],
  [2.5, true, '+2'],
])('a prayer that gives %d times the gold shows its factor: %s', (crit, isSeen, text) => {
  const view = ui.popup(GoddessPrayCritView, { params: [100, crit] });
  expect([view.grpCrit.visible, isSeen ? view.lblCrit.text : '']).toEqual([isSeen, text]);
});
