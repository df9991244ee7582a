/*
 * Tests the fusing of tarots and inscriptions on their pages, from laying the pieces to the
 * message sent and the pieces left. Most tests fill the board with the one-key button through fuse
 * and read it back with laid. Time is advanced by hand, because a request leaves some time after
 * the tap and its answer can be overdue. Rolls are fixed wherever success or failure matters.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { openPage } from '#test/composePage';
import { TAROT_DUST, tarotId } from '#host/content/tarot';
import { countOf, give } from '#host/server/bag';
import { spareTarotsOf, tellSpareTarots } from '#host/server/tarot';
import { MovieClip, netSender } from '#pub';
import { ui } from '#core/views/UIMgr';
import { abyssEquip } from '#module/abyss/AbyssEquipModel';
import { godTarotModel } from '#module/tarot/GodTarotModel';
import type { FusionCell } from './fusionCells.ts';
import type { FusionPage } from './FusionPage.ts';
import { GodTarotComposeView } from './GodTarotComposeView.ts';
import { MingWenComposeView } from './MingWenComposeView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['bag'] });

const cell = (page: FusionPage, at: number) => page.list_tarots.rowAt(at) as FusionCell;
/**
 * Gives one entry for each slot in order: null for a hidden slot, 0 for a visible empty one,
 * otherwise the id of the piece.
 */
const laid = ({ item0, item1, item2, item3, item4 }: FusionPage) =>
  [item0, item1, item2, item3, item4].map(({ gridItem, visible }) =>
    visible ? (gridItem.info?.id ?? 0) : null,
  );
function fuse(page: FusionPage): void {
  game.tap(page.btn_oneKeyFull);
  game.tap(page.btn_compose);
  game.frames(400);
}

test('one key lays the lowest cards in the order of the slots; no further one fits, and another quality clears them', () => {
  // Each row holds type, position and level. The expected order puts level before type: the two
  // cards of level 1 come first, by type, then level 2, and the card of level 3 stays in the list.
  const cards = [
    [3, 1, 2],
    [2, 1, 1],
    [1, 4, 1],
    [1, 1, 3],
  ].map(([type = 0, pos = 0, level = 0]) => ({ id: tarotId(type, pos, 3), level, exp: 0 }));
  game.player.send(1421, { tarots: cards });
  const page = openPage(GodTarotComposeView, Module.tarotCompose);
  const [third, second, first] = cards.map(({ id }) => id);
  game.tap(page.btn_oneKeyFull);
  expect([laid(page), page.btn_compose.showEffect]).toEqual([[first, second, null, null, third], true]);
  // The fourth card is refused, as the board is full with three. Taking out the first then moves
  // the others up, so the last slot is the empty one.
  game.tap(cell(page, 3).touchArea);
  game.tap(page.item0.img_remove);
  expect([laid(page), cell(page, 0).img_remove.visible]).toEqual([[second, third, null, null, 0], false]);
  game.tap(page.btn_compose);
  expect(game.toasts).toEqual(['最多只能放入3张塔罗', '需要放入3张塔罗才能合成']);
  game.tap(page.list_quality.rowAt(2)!);
  expect([laid(page), page.group_noneTarots.visible]).toEqual([[0, 0, 0, 0, null], true]);
});

test('too few cards are not laid; a row without a second weight shows 50', () => {
  // Asks for five cards, more than there are, so nothing is laid and no message appears. The
  // weight list has a single entry, the case in which the chance falls back to 50.
  withTable('goddessTarotCompose', [{ id: 1, quality: 5, number: 5, weight: [7], cost: '2:1' }]);
  const page = openPage(GodTarotComposeView, Module.tarotCompose);
  game.tap(page.btn_oneKeyFull);
  expect([laid(page), game.toasts, page.lbl_successRate.text]).toEqual([[0, 0, 0, 0, 0], [], '成功率：50%']);
});

test.each([
  [0, 3, 3],
  [0.99, 2, 7],
])('a roll of %d leaves one card of quality %i for three', (roll, quality, clip) => {
  vi.spyOn(Math, 'random').mockReturnValue(roll);
  const page = openPage(GodTarotComposeView, Module.tarotCompose);
  const before = godTarotModel.myTarots.length;
  const play = vi.spyOn(MovieClip, 'playViewMc');
  fuse(page);
  const [{ playTp, endFun }] = play.mock.lastCall!;
  expect(playTp).toBe(clip);
  // Calls the end handler directly instead of waiting for the clip. Three cards went in and one
  // came out, so the count is down by two either way.
  (endFun as () => void)();
  expect([godTarotModel.myTarots.length, page.gridItem.info?.cfg.quality]).toEqual([before - 2, quality]);
  expect([laid(page), !!ui.getViewByName('AlertRwdGetView')?.stage]).toEqual([[0, 0, null, null, 0], true]);
});

test('further taps send nothing until the answer is overdue, but a failed check frees the button', () => {
  const page = openPage(GodTarotComposeView, Module.tarotCompose);
  const coins = countOf(game.player, 2);
  // Without coins the check fails before anything is sent. Once they are back, the button has to
  // work again.
  give(game.player, 2, -coins);
  fuse(page);
  ui.closeAllPopup();
  expect(game.sent).toEqual([]);
  give(game.player, 2, coins);
  game.withhold('c_7806');
  // Taps, lets the given time pass and returns the number of messages so far. After 100 ms there
  // is none, after another 400 one, and the tap that follows adds none in 3000 ms.
  const sentAfter = (ms: number) => (game.tap(page.btn_compose), game.frames(ms), game.sent.length);
  expect([sentAfter(100), sentAfter(400), sentAfter(3000)]).toEqual([0, 1, 1]);
  // The answer is overdue, but sending again could take the pieces twice.
  expect(sentAfter(400)).toBe(1);
  // A change of the coins, even by one, shows that the host is answering, and the next tap sends
  // again.
  give(game.player, 2, 1);
  expect(sentAfter(400)).toBe(2);
});

test('the player is asked before pieces are fused that he has raised or washed; a card gives the dust of its levels back', async () => {
  const dust = countOf(game.player, TAROT_DUST);
  const cards = [1, 1, 15].map((level) => ({ id: tarotId(1, 1, 3), level, exp: 0 }));
  // Exchanges the content of the host's own array in place; the call after it tells the client.
  spareTarotsOf(game.player).splice(0, Infinity, ...cards);
  tellSpareTarots(game.player);
  const tarots = openPage(GodTarotComposeView, Module.tarotCompose);
  fuse(tarots);
  // After a refusal the cards stay on the board, so the next tap needs no new filling.
  await game.answer(false);
  game.tap(tarots.btn_compose);
  await game.answer(true);
  game.frames(400);
  // Fed to another card, the 14 levels would give 2520 experience.
  expect(countOf(game.player, TAROT_DUST) - dust).toBe(2520 / 30);
  const inscriptions = openPage(MingWenComposeView, Module.inscriptionCompose);
  // Washes the spare inscriptions so that these need the question, too. The messages are cleared
  // afterwards, which leaves the fusion as the single one to compare.
  for (const { index } of abyssEquip.bagMingwens) netSender.c_11562(index);
  game.sent.length = 0;
  fuse(inscriptions);
  await game.answer(true);
  game.frames(400);
  expect(game.sent.map(([name]) => name)).toEqual(['c_11564']);
});

test('spare inscriptions are fused from blue on, and a failure raises the chance', () => {
  // Makes the fusion fail at 80%. Three pieces become one all the same, and the chance shown rises
  // to 90%.
  vi.spyOn(Math, 'random').mockReturnValue(0.99);
  const page = openPage(MingWenComposeView, Module.inscriptionCompose);
  const spare = abyssEquip.bagMingwens.map(({ index }) => index);
  expect([page.list_quality.dataProvider?.source, page.lbl_successRate.text, abyssEquip.composeRed]).toEqual([
    [3, 4, 5],
    '成功率：80%',
    true,
  ]);
  fuse(page);
  expect(spare).toEqual(expect.arrayContaining(game.sent[0]![1] as number[]));
  expect([abyssEquip.bagMingwens.length, page.lbl_successRate.text]).toEqual([
    spare.length - 2,
    '成功率：90%',
  ]);
});
