/*
 * Drives the jigsaw activity through its views and the host, with state messages from `tell` where
 * a case needs an exact picture. The first tests compare messages with what the record announces:
 * a filled piece, a gained chip or an item that fills any piece. The later ones tap through the
 * panel and its popups, then check the requests sent, the toasts and what the player holds. They
 * count on a player who starts with one chip 1 and one chip 5, and on list rows that are numbered
 * from 0 while chips are numbered from 1.
 */
import { Module } from '#core/jumps/modules';
import { expect, test } from 'vitest';
import { JIGSAW, JigsawItem } from '#host/content/jigsaw';
import { endActivity } from '#host/server/activity/activity';
import { countOf, grant } from '#host/server/bag';
import { friendsOf } from '#host/server/friend';
import { Player } from '#host/Player';
import { roleOf } from '#host/server/login';
import { runsOf } from '#host/server/activity/Run';
import { countTask } from '#host/world/tasks';
import { withTable } from '#test/tables';
import { useGame } from '#test/game';
import { netSender, observer } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { ui } from '#core/views/UIMgr';
import { ActivityJigsawSuccView } from './ActivityJigsawSuccView.ts';
import {
  type ActivityJigsawFRender,
  ActivityJigsawFriendView,
  ActivityJigsawSelectView,
  ActivityJigsawUseView,
} from './ActivityJigsawUseView.ts';
import {
  type ActivityJigsawRender,
  ActivityJigsawRwdView,
  type ActivityJigsawView,
} from './ActivityJigsawView.ts';
import type { DataJigsaw } from './DataJigsaw.ts';
import { JIGSAW_FILLED, JIGSAW_ITEM_GAINED } from './events.ts';

const game = useGame(import.meta.dirname, { also: ['friend', 'festival'] });

/**
 * Looks the record up at each call, because the model can hold a new record once the server has
 * redefined the activity.
 */
const jigsaw = (): DataJigsaw => activityModel.getActivityData<DataJigsaw>(JIGSAW)!;
/**
 * Goes through the activity link, so the panel is opened inside the hall. The casts hold only
 * while the hall is the module view on show.
 */
function openPanel(): ActivityJigsawView {
  ActivityUtils.linkActivity(Module.activities, 'LimitJigsaw');
  return (BackplaneView.ins().moduelView as Hall).panel as ActivityJigsawView;
}
/**
 * Replaces the whole content of the record, so a field left out is missing afterwards and not kept
 * from the last message. Without `count`, for example, no fills are used up.
 */
const tell = (content: object): void =>
  game.player.send(5802, { promotions: [{ id: JIGSAW, content: JSON.stringify(content) }] });
/**
 * Object keys come back as strings and, for whole numbers, in ascending order. The keys are
 * therefore turned into numbers, and comparisons with `toEqual` can rely on the order.
 */
const chips = (counts: Record<number, number>) =>
  Object.entries(counts).map(([key, value]) => ({ key: Number(key), value }));
const all = [1, 2, 3, 4, 5, 6, 7, 8, 9];

// Each row changes one condition for chip 1. In the last one the chip is held and open, but a
// count of 9 reaches the limit.
test.each([
  ['held and open', { fill: [2], item: chips({ 1: 1 }) }, true],
  ['filled', { fill: [1], item: chips({ 1: 3 }) }, false],
  ['not held', { fill: [], item: chips({ 1: 0 }) }, false],
  ['no fills left', { fill: [2], item: chips({ 1: 1 }), count: 9 }, false],
])('a chip that is %s', (_what, content, isRed) => {
  tell(content);
  // The mark of the activity must agree with chip 1, since no other chip is held and an unfinished
  // picture has no reward to claim.
  expect([jigsaw().checkRedByChipId(1), jigsaw().isRed]).toEqual([isRed, isRed]);
});

test('a new piece is announced at once and a new chip a second later, but not after the first message', () => {
  const filled: number[] = [];
  observer.on(JIGSAW_FILLED, (chip: number) => filled.push(chip));
  // Popups of earlier tests may still be waiting.
  game.frames(1500);
  // Comes after the wait, so that popups which opened during it are closed too.
  ui.closeAllPopup();
  // Without earlier content the record has nothing to compare with, so the next message counts as
  // the first and announces nothing.
  jigsaw().jigsawInfo = undefined;
  tell({ fill: [2], item: chips({ 1: 1, 7: 1 }) });
  game.frames(1500);
  expect([filled, !!game.opened(ActivityJigsawSuccView)]).toEqual([[], false]);
  // Pieces 4 and 3 are both new, but only 4 is announced because it stands first. Chip 6 rises
  // from 0 to 2, while chips 1 and 7 keep their counts.
  tell({ fill: [4, 3], item: chips({ 1: 1, 6: 2, 7: 1 }) });
  expect([filled, !!game.opened(ActivityJigsawSuccView)]).toEqual([[4], false]);
  game.frames(1100);
  expect(game.opened(ActivityJigsawSuccView)?.lblName.text).toMatch(/^6号拼图/);
});

test('a chip that a draw has won is announced after the result of the draw is closed', async () => {
  // Sets an empty state to compare with, so that chip 3 in the later message counts as gained.
  tell({ fill: [], item: [] });
  const result = ui.popup(ActivityJigsawRwdView);
  tell({ fill: [], item: chips({ 3: 1 }) });
  // Longer than the delay of 1000 ms, so from here on only the open result can hold the popup
  // back.
  game.frames(1500);
  expect(game.opened(ActivityJigsawSuccView)).toBeUndefined();
  result.close();
  await game.settle();
  game.frames(1000);
  await game.settle();
  expect(game.opened(ActivityJigsawSuccView)?.lblName.text).toMatch(/^3号拼图/);
});

test('an item that fills any piece is announced for the last open one', () => {
  const gains: unknown[] = [];
  observer.on(JIGSAW_ITEM_GAINED, (...gain: unknown[]) => gains.push(gain));
  // With 9, 8 and 1 filled, the search from 9 downwards stops at 7.
  tell({ fill: [9, 8, 1] });
  game.player.send(5896, { item: 5 });
  // With no open piece left, the second item must announce nothing, which is why one gain is
  // expected in the end.
  tell({ fill: all });
  game.player.send(5896, { item: 5 });
  expect(gains).toEqual([[5, 7]]);
});

test('a chip is used once, and only while fills are left', () => {
  const panel = openPanel();
  const chip = (i: number) => panel.lstChip.rowAt(i) as unknown as ActivityJigsawRender;
  // Row 1 is chip 2, which the player doesn't have, so using and giving must both be refused
  // without a request.
  game.tap(chip(1));
  for (const button of [
    game.opened(ActivityJigsawUseView)!.btnUseChip,
    game.opened(ActivityJigsawUseView)!.btnGive,
  ])
    game.tap(button);
  // Taking the toasts out with `splice` leaves the list empty for the check at the end of the
  // test.
  expect([game.toasts.splice(0), game.sent]).toEqual([['道具数量不足', '道具数量不足'], []]);
  game.opened(ActivityJigsawUseView)!.close();

  game.tap(chip(0));
  game.tap(game.opened(ActivityJigsawUseView)!.btnUseChip);
  expect([game.sent, chip(0).lblName.text, panel.lblCount.text]).toEqual([
    [['c_5805', JIGSAW, 1, 1, 0]],
    '已激活',
    '拼图进度：1/9',
  ]);
  game.tap(chip(0));
  const { btnUseChip } = game.opened(ActivityJigsawUseView)!;
  expect([btnUseChip.label, btnUseChip.enabled]).toEqual(['已激活', false]);
  game.opened(ActivityJigsawUseView)!.close();

  // One piece is filled by now, so a limit of 1 is already reached. Row 4 is chip 5, which the
  // player does hold, so the refusal can only come from the limit.
  withTable('common', [{ id: 1161, value: '1' }]);
  game.tap(chip(4));
  game.tap(game.opened(ActivityJigsawUseView)!.btnUseChip);
  expect([game.toasts, game.sent.length]).toEqual([['拼图填充次数已达上限'], 1]);
});

test('the item fills the selected piece; filled pieces cannot be selected', () => {
  grant(game.player, `${JigsawItem.wild}:1`);
  const panel = openPanel();
  // Fills piece 5 with its own chip, to have a filled piece to tap: `jigsaw4`, as the pieces of
  // the view count from 0.
  jigsaw().operate(1, 5);
  game.tap(panel.itemWild);
  game.tap(game.opened(ActivityJigsawUseView)!.btnUseItem);
  const select = game.opened(ActivityJigsawSelectView)!;
  // The view for selecting has to lie exactly over the board of the panel.
  expect(select.localToGlobal(0, 0)).toEqual(panel.boxBoard.localToGlobal(0, 0));
  game.tap(select.jigsaw4);
  expect([select.btnSure.visible, game.toasts]).toEqual([false, ['已激活']]);
  game.tap(select.jigsaw0);
  // A second choice replaces the first: piece 1 returns to its normal scale and piece 3 moves in
  // front of the others.
  game.tap(select.jigsaw2);
  expect([select.jigsaw0.scale, select.getChildIndex(select.jigsaw2)]).toEqual([1, select.numChildren - 1]);
  game.tap(select.btnSure);
  // For the item, the request names the row of the piece and not its chip: piece 3 is the
  // activity's id times 100, plus 3.
  expect(game.sent.at(-1)).toEqual(['c_5805', JIGSAW, 2, JIGSAW * 100 + 3, 0]);
  expect([jigsaw().jigsawInfo?.fill, countOf(game.player, JigsawItem.wild)]).toEqual([[5, 3], 0]);
});

test('a chip goes to a friend, unless the activity is over', () => {
  const panel = openPanel();
  // `meanwhile` runs when the list of friends is already open, so the activity can end between
  // opening the list and choosing a friend.
  const give = (chip: number, meanwhile?: () => void): void => {
    game.tap(panel.lstChip.rowAt(chip - 1)!);
    game.tap(game.opened(ActivityJigsawUseView)!.btnGive);
    const { lstFriend } = game.opened(ActivityJigsawFriendView)!;
    meanwhile?.();
    game.tap((lstFriend.rowAt(1) as unknown as ActivityJigsawFRender).btnSearch);
  };
  give(1);
  const gift = ['c_5895', JIGSAW, 1, friendsOf(game.player)[1]!.id];
  expect([game.sent, jigsaw().getJigsawCountById(1)]).toEqual([[gift], 0]);
  expect(game.opened(ActivityJigsawFriendView)).toBeUndefined();

  give(5, () => endActivity(game.player, JIGSAW));
  // The list of requests still holds just the first gift, so the second attempt ended in the toast
  // alone.
  expect([game.sent, game.toasts]).toEqual([[gift], ['活动已结束']]);
  expect(game.opened(ActivityJigsawFriendView)).toBeUndefined();
});

test('a friend who plays on this server gets the chip that was given to him', () => {
  const friend = new Player('friend.1.1');
  const { id } = Object.assign(roleOf(friend), { name: 'Bob' });
  netSender.c_8707([id]);
  // Parses the stored content at each call, so the same function shows the friend's chips before
  // and after the gift.
  const held = (): unknown =>
    (JSON.parse(runsOf(friend, 'LimitJigsaw')[0]!.content) as { item: unknown }).item;
  expect(held()).toEqual(chips({ 1: 1, 5: 1 }));
  netSender.c_5895(JIGSAW, 5, id);
  expect([held(), jigsaw().getJigsawCountById(5)]).toEqual([chips({ 1: 1, 5: 2 }), 0]);
});

test('plays bring four chips a day and then the item; the whole picture pays once', () => {
  for (let i = 0; i < 8; i++) countTask(game.player, 105);
  // The sum is 6: the two chips from the start and four from the plays.
  const held = all.reduce((sum, chip) => sum + jigsaw().getJigsawCountById(chip), 0);
  expect([held, countOf(game.player, JigsawItem.wild)]).toEqual([6, 1]);

  // Together with the one that was won this makes nine items, one for each piece.
  grant(game.player, `${JigsawItem.wild}:8`);
  const panel = openPanel();
  for (const { subId } of jigsaw().children) jigsaw().operate(2, subId);
  // Leaves time for the delayed popup of a gained chip, which has to be closed before the panel
  // can be used.
  game.frames(2000);
  game.opened(ActivityJigsawSuccView)!.close();
  expect(panel.imgRed.visible).toBe(true);
  // The reward is checked as a difference, so it doesn't matter how many the player had before.
  const before = countOf(game.player, 1005);
  game.tap(panel.btnRwd);
  game.tap(game.opened(ActivityJigsawRwdView)!.btnSure);
  expect([countOf(game.player, 1005) - before, panel.imgRed.visible]).toEqual([2, false]);
});
