/*
 * Checks the limited tasks through the activity hall: when their tabs stand there, what a row
 * shows, where its button leads, and that an unclaimed reward comes by mail. Time is moved with
 * game.skip, and progress is made with deliver for payments or countTask for kills. The rows are
 * then read from the panel that groups opens.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { countOf } from '#host/server/bag';
import { deliver } from '#host/server/recharge/recharge';
import { countTask } from '#host/world/tasks';
import { clock, DAY } from '#host/world/clock';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import type { LimitPuzzleTaskRender, LimitPuzzleView } from './LimitPuzzleView.ts';

const game = useGame(import.meta.dirname);

const tabs = () =>
  activityModel
    .getShowList(Module.activities)
    .filter(({ activityType }) => activityType.startsWith('limitPuzzle'));
/**
 * Opens the tab at each call and returns its rows as they are then, so the tab must be visible.
 */
function groups(): LimitPuzzleTaskRender[] {
  ActivityUtils.linkActivity(Module.activities, 'limitPuzzle');
  const { list } = (BackplaneView.ins().moduelView as Hall).panel as LimitPuzzleView;
  return Array.from({ length: list.itemCount }, (_, i) => list.rowAt(i) as unknown as LimitPuzzleTaskRender);
}

test('a tab stands in the hall while its tasks run, and needs its module', () => {
  // With every module reported as closed, no tab shows, although its time is running.
  const lock = vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(false);
  expect(tabs()).toEqual([]);
  lock.mockRestore();
  expect(tabs().map(({ id }) => id)).toEqual([-3]);
  // The tabs follow one another: four days later -3 is over and -4 has taken its place.
  game.skip(4 * DAY);
  expect(tabs().map(({ id }) => id)).toEqual([-4]);
  // The model takes null as an empty list, so no tab is left.
  game.player.send(11500, { puzzles: null });
  expect(tabs()).toEqual([]);
});

test('of two tasks the one that is done is claimed, once', () => {
  game.unlock();
  // A function, so that the row is fetched anew after the payment.
  const either = () => groups()[2]!;
  expect([either().lblTitle1.text, either().btnGet.label]).toEqual(['累计充值0/6元', '前往']);
  // This purchase counts as 30, more than the 6 needed, so the button changes from going to
  // claiming.
  deliver(game.player, { goodsId: 2, type: 0, param: 0 });
  const row = either();
  expect([row.lblTitle1.text, row.btnGet.label]).toEqual(['累计充值30/6元', '领取']);
  const before = countOf(game.player, 1006);
  game.tap(row.btnGet);
  // The claim names the paid task, 303, and its tab, -3. The row disappears and the reward of 10
  // arrives.
  expect([game.sent, row.visible, countOf(game.player, 1006) - before]).toEqual([
    [['c_11502', 303, -3]],
    false,
    10,
  ]);
});

test.each([
  ['is done when its time ends', 0],
  ['was paid for in time, although the payment arrives later,', 4 * DAY],
])('a group that %s comes by mail', (_, delay) => {
  // Taken before time moves on, so the order lies within the tab's time even when its delivery
  // comes four days later.
  const orderedAt = clock.now;
  const sent = vi.spyOn(game.player, 'send');
  game.skip(delay);
  deliver(game.player, { goodsId: 2, type: 0, param: 0, orderedAt });
  // Both cases end four days after the start; for the late payment nothing is left to skip.
  game.skip(4 * DAY - delay);
  // The same 10 of item 1006 that a claim gives.
  const fj = expect.arrayContaining([expect.objectContaining({ id: 1006, count: 10 })]) as unknown;
  expect(sent).toHaveBeenCalledWith(1905, { mails: [expect.objectContaining({ title: '限时任务', fj })] });
});

test('the open panel follows what the player does', () => {
  game.unlock();
  // The row is fetched before the kills are counted, so the label can only change if the open
  // panel redraws itself.
  const row = groups()[1]!;
  countTask(game.player, 'stageKill', 120);
  expect(row.lblTitle0.text).toBe('击败120/300个怪物');
});

// Type 12 is the task that costs money. Beside an alternative it is never the target, but alone it
// is; a task without a module leads nowhere.
test.each([
  [
    [
      { type: 12, moduleId: 40 },
      { type: 13, moduleId: 10 },
    ],
    [10],
  ],
  [
    [
      { type: 12, moduleId: 40 },
      { type: 12, moduleId: 40 },
    ],
    [],
  ],
  [[{ type: 12, moduleId: 40 }], [40]],
  [[{ type: 1 }], []],
])('an open group of %j leads to the modules %j', (tasks, modules) => {
  game.unlock();
  // The server says which groups are done. This one isn't.
  const common = { activityId: -3, group: 3, need: 9999, desc: '{0}', reward: '1:1' };
  // Replaces the table with a single group, so the row under test is the first one.
  withTable(
    'limitPuzzleTask',
    tasks.map((task, i) => ({ id: i + 1, ...common, ...task })),
  );
  // The jump is only recorded, not carried out.
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  game.tap(groups()[0]!.btnGet);
  expect(jump.mock.calls.map(([id]) => id)).toEqual(modules);
});
