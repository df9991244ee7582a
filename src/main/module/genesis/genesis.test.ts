/*
 * Plays the task screen through a test game: progress and points are given to a player, buttons
 * are tapped, and labels, red dots and sent requests are compared with the expected ones. The
 * chain test instead sends a hand-made state to the player's client and reads the sorted list from
 * the model. Rows are fetched by index, so the same index can stand for another task after a
 * change.
 */
import { Module } from '#core/jumps/modules';
import { expect, test } from 'vitest';
import { countOf, grant } from '#host/server/bag';
import { DAY } from '#host/world/clock';
import { countTask } from '#host/world/tasks';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { type ChuangshiRwdRender, type ChuangshiTaskRender, ChuangshiTaskView } from './ChuangshiTaskView.ts';
import { chuangshiTaskModel, GENESIS_RED } from './ChuangshiTaskModel.ts';
import { GENESIS_POINTS } from './tables.ts';

const game = useGame(import.meta.dirname, { also: ['goddess', 'goddessTips'] });

const rowOf = ({ lstTask }: ChuangshiTaskView, i: number) => lstTask.rowAt(i) as ChuangshiTaskRender;
const stepOf = ({ lstRwd }: ChuangshiTaskView, i: number) => lstRwd.rowAt(i) as ChuangshiRwdRender;

test('a finished task comes first, is claimed once, and gives way to the next of its chain', () => {
  const view = ui.popup(ChuangshiTaskView);
  expect(rowOf(view, 0).lbl_progress.text).toBe('（0/5）');
  // The 12 counts pass the goal of 10, so the label stops at 10/10, and task 21 moves ahead of the
  // open task that showed 0/5.
  countTask(game.player, Module.goddess, 12);
  const first = rowOf(view, 0);
  expect([first.data.id, first.lbl_progress.text, first.btn_goto.label]).toEqual([21, '（10/10）', '领取']);
  game.frames(300);
  expect([0, 1].map((tab) => redMgr.getKeyState(GENESIS_RED, tab))).toEqual([true, false]);
  game.withhold('c_11702');
  // Two taps in a row may leave just one claim for task 21 among the sent requests.
  game.tap(first.btn_goto);
  game.tap(first.btn_goto);
  expect(game.sent.filter(([name]) => name === 'c_11702')).toEqual([['c_11702', 21]]);
});

test('a claim brings points, and they reach the track; its steps are claimed once', () => {
  countTask(game.player, Module.goddess, 12);
  // 90 points are too few for the first step; claiming task 21 adds 10, which makes the 100
  // expected below and opens the step.
  grant(game.player, `${GENESIS_POINTS}:90`);
  const view = ui.popup(ChuangshiTaskView);
  expect(stepOf(view, 0).imgGetDi.visible).toBe(false);
  game.tap(rowOf(view, 0).btn_goto);
  ui.closeByName('AlertRwdGetView');
  expect([view.lbl_dian.text, chuangshiTaskModel.getShownTasks(0).map(({ id }) => id)]).toEqual([
    '创世点：100',
    [11, 22, 31, 41],
  ]);
  game.tap(stepOf(view, 0).imgGetDi);
  ui.closeByName('AlertRwdGetView');
  expect([
    countOf(game.player, 3310),
    stepOf(view, 0).imgHas.visible,
    stepOf(view, 0).imgGetDi.visible,
  ]).toEqual([1, true, false]);
  game.tap(view.btnLook);
  expect(ui.getViewByName('HolyLandGoddessInfoView')?.stage).toBeTruthy();
});

test('a chain shows one task at a time, and its last task stays', () => {
  // Tasks 1, 2 and 3 form a chain through `prepose`, while 4 and 5 stand alone.
  const row = { tab: 0, taskPoint: 1, param3: 3, desc: '', reward: [], moduleID: Module.goddess };
  withTable('genesisTask', [
    { ...row, id: 1 },
    { ...row, id: 2, prepose: 1 },
    { ...row, id: 3, prepose: 2 },
    { ...row, id: 4 },
    { ...row, id: 5 },
  ]);
  const shown = (...states: number[]) => {
    const tasks = states.map((status, i) => ({ id: i + 1, status, progress: 3 }));
    game.player.send(11701, { endTime: 0, tasks, rewardIds: [] });
    return chuangshiTaskModel.getShownTasks(0).map(({ id }) => id);
  };
  // Status 1 is claimable and comes first, then 0 for open, then 2 for claimed: 5, 1, 4. Tasks 2
  // and 3 wait behind 1.
  expect(shown(0, 0, 0, 2, 1)).toEqual([5, 1, 4]);
  // Task 2 is claimable too, but stays hidden until 1 is claimed.
  expect(shown(1, 1, 0, 0, 0)).toEqual([1, 4, 5]);
  expect(shown(2, 0, 0, 0, 0)).toEqual([2, 4, 5]);
  // With the whole chain claimed, 3 is still listed, behind the open task 4.
  expect(shown(2, 2, 2, 0, 1)).toEqual([5, 4, 3]);
});

test('when the play ends with its screen open, countdown, red dots and claims end, too', () => {
  const view = ui.popup(ChuangshiTaskView);
  expect(view.lbl_time.text).toMatch(/^倒计时：(29|30)天/);
  countTask(game.player, Module.goddess, 12);
  grant(game.player, `${GENESIS_POINTS}:100`);
  game.frames(300);
  expect([redMgr.getKeyState(GENESIS_RED), stepOf(view, 0).imgGetDi.visible]).toEqual([true, true]);
  // The countdown began at 29 or 30 days, so 31 days carry the clock past the end.
  game.skip(31 * DAY);
  expect([view.lbl_time.text, redMgr.getKeyState(GENESIS_RED)]).toEqual(['', false]);
  expect(stepOf(view, 0).imgGetDi.visible).toBe(false);
  game.tap(rowOf(view, 0).btn_goto);
  expect([game.toasts.at(-1), game.sent.some(([name]) => name === 'c_11702')]).toEqual(['活动已结束', false]);
});
