/*
 * Plays the house tasks and achievements through their real views against a simulated game, and
 * checks what was sent, shown and paid. Most cases tap rows or buttons and then compare the
 * models, the toasts and the list of sent messages. The automatic choice and the duration text are
 * called directly with made-up rows, so their expected results can be worked out by hand.
 */
import { expect, test, vi } from 'vitest';
import { lanTxt } from '#pub';
import { HOUR } from '#host/world/clock';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { wedDinnerModel } from '#module/banquet/WedDinnerModel';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { marriageTeQuanModel } from '#module/house/MarriageTeQuanModel';
import { HouseRed } from '#module/house/WedRoomModel';
import { durationText } from './durationText.ts';
import { type WedActiveRender, WedActiveView } from './WedActiveView.ts';
import { type WedTaskActRender, WedTaskGodView } from './WedTaskGodView.ts';
import { type WedTask1Render, WedTaskMainView } from './WedTaskMainView.ts';
import { TaskStatus, wedTaskModel } from './WedTaskModel.ts';

const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['goddessTravel', 'house', 'goddess', 'main', 'marriage'],
});
const MONEY = 1209;

/**
 * Lets the entrance of the rows finish, so they are in place and visible before a test taps them.
 */
const open = () => {
  const view = ui.popup(WedTaskMainView);
  game.frames(2000);
  return view;
};
/**
 * The index in tasks serves as the index in the list. This holds while each task has a table row,
 * as the view filters out the others.
 */
const rowAt = (view: WedTaskMainView, status: number): WedTask1Render =>
  view.list.rowAt(wedTaskModel.tasks.findIndex((task) => task.status === status)) as WedTask1Render;

test('goddesses go out on a task, come home, and bring its reward once', () => {
  const view = open();
  const { takeTaskCount } = wedTaskModel;
  const row = rowAt(view, TaskStatus.open);
  const { taskId } = row.data;
  game.tap(row.imgGrade);
  const dispatch = ui.getViewByName(WedTaskGodView)!;
  // Nobody has been chosen yet, so this tap must end in a toast and not in a message.
  game.tap(dispatch.btnSend);
  expect(game.toasts.splice(0)).toEqual([lanTxt.k_2066]);
  game.tap(dispatch.btnAuto);
  const ids = wedTaskModel.selectGods.map((god) => god!.id);
  // The automatic choice must leave out goddesses who are already on a task.
  expect(wedTaskModel.hasTravelGodIds.some((id) => ids.includes(id))).toBe(false);
  game.tap(dispatch.btnSend);
  expect([dispatch.stage, wedTaskModel.takeTaskCount]).toEqual([null, takeTaskCount + 1]);
  expect(wedTaskModel.hasTravelGodIds).toEqual(expect.arrayContaining(ids));

  const at = wedTaskModel.tasks.findIndex((task) => task.taskId === taskId);
  const sent = view.list.rowAt(at) as WedTask1Render;
  // The task is running now, so this tap has to send nothing: c_9128 remains the sole message.
  game.tap(sent.imgGrade);
  expect(game.sent.map(([id]) => id)).toEqual(['c_9128']);
  game.skip(HOUR);
  // An hour later the row offers the claim, and no task counts as running, so no goddess is listed
  // as travelling.
  expect([sent.lblCount.text, wedTaskModel.hasTravelGodIds]).toEqual([lanTxt.k_239, []]);
  const before = itemModel.getCountById(MONEY);
  // While the answer is held back the task stays in the list, so the second tap hits the same
  // claimable row. Still one request may go out, and the money must not change before the answer.
  game.withhold('c_9130');
  game.tap(sent.imgGrade);
  game.tap(sent.imgGrade);
  expect(game.sent.filter(([id]) => id === 'c_9130')).toEqual([['c_9130', taskId]]);
  expect(itemModel.getCountById(MONEY)).toBe(before);
});

test('claiming a task brings a new one and removes the red dot', () => {
  const view = open();
  const { taskId } = wedTaskModel.tasks.find(({ status }) => status === TaskStatus.finished)!;
  expect(redMgr.getKeyState(HouseRed.tasks)).toBe(true);
  game.tap(rowAt(view, TaskStatus.finished).imgGrade);
  expect(wedTaskModel.tasks.map((task) => task.taskId)).not.toContain(taskId);
  // The count of six shows that another task has taken the place of the claimed one.
  expect([wedTaskModel.tasks.length, redMgr.getKeyState(HouseRed.tasks)]).toEqual([6, false]);
});

/**
 * Copies an existing row, so the columns that the choice doesn't look at are filled for drawing.
 */
const god = (id: number, quality: number, godType: number): GoddessRow => ({
  ...config.goddess.get(1)!,
  id,
  quality,
  godType,
});

test('a goddess takes the last place that she fits; without one she is refused', () => {
  // Ids of goddesses whom the player owns, as the made-up rows have to turn up in actGodDess.
  const [one, two, three] = goddessModel.allActGodIds as [number, number, number];
  const rows = [god(one, 4, 1), god(two, 5, 2), god(three, 5, 2)];
  withTable('goddess', rows);
  expect(goddessModel.actGodDess.map(({ id }) => id)).toEqual([one, two, three]);
  const [base] = config.marriageHomeTask.list;
  withTable('marriageHomeTask', [{ ...base!, quality: '4,5', type: '0,2' }]);
  const view = ui.popup(WedTaskGodView, {
    params: [{ taskId: base!.id, status: 1, startTime: 0, endTime: 0, gods: [] }],
  });
  // Without tasks nobody is away on one, so toggle accepts all three.
  game.player.send(9127, { tasks: null, accepted: 0, limit: 6 });
  const chosen = (): unknown[] => wedTaskModel.selectGods.map((chosen) => chosen?.id);
  // The second goddess fits both places and gets the last, index 1. That leaves index 0 for the
  // first one, who has quality 4 and the wrong type for the other place. The third fits both but
  // finds neither free.
  game.tap(view.listGod.rowAt(1)!);
  expect(chosen()).toEqual([undefined, two]);
  game.tap(view.listGod.rowAt(0)!);
  game.tap(view.listGod.rowAt(2)!);
  expect([chosen(), game.toasts]).toEqual([[one, two], [lanTxt.k_2064]]);
  game.tap(view.listPlace.rowAt(0) as WedTaskActRender);
  expect(chosen()).toEqual([undefined, two]);
});

test('places with the highest requirements are filled first, with the weakest goddess who fits', () => {
  wedTaskModel.selectGods = [null, null, null];
  const roster = [god(91, 6, 2), god(92, 4, 1), god(93, 5, 2), god(94, 3, 3)];
  // The typed place goes first and takes 93, the weakest of type 2 with at least quality 4. Then
  // the place for quality 5 gets 91, as 93 is gone, and the place for quality 3 gets 94, the
  // weakest of all.
  wedTaskModel.setOneKey(roster, [3, 4, 5], [0, 2, 0]);
  expect(wedTaskModel.selectGods.map((one) => one?.id)).toEqual([94, 93, 91]);
});

// Two hours are 7200 s. Taking off 3600 twice leaves 0, which reads as done at once; taking off
// 1800 leaves 5400 s, or 1.50 hours.
test.each([
  [3600, 3600, '接取后可直接完成'],
  [1800, 0, '需要1.50小时'],
])('with %i s from the housekeepers and %i s from the level two hours read "%s"', (keepers, level, text) => {
  vi.spyOn(wedDinnerModel, 'getTotalExp').mockReturnValue(keepers);
  vi.spyOn(marriageTeQuanModel, 'getTeQuanCdTime').mockReturnValue(level);
  expect(String(durationText({ ...config.marriageHomeTask.list[0]!, time: 2 }))).toBe(text);
});

test('all open tasks are renewed for one price, and the list scrolls after its entrance', () => {
  const view = open();
  expect(view.scroller.vertical).not.toBe('off');
  const openOnes = wedTaskModel.tasks.filter(({ status }) => status === TaskStatus.open);
  const before = itemModel.getCountById(MONEY);
  game.tap(view.btnRenew);
  // The test's price is 40 for each open task, taken in one payment.
  expect(itemModel.getCountById(MONEY)).toBe(before - 40 * openOnes.length);
  const ids = wedTaskModel.tasks.map(({ taskId }) => taskId);
  // None of the former open tasks may remain, and the six ids have to differ.
  expect(openOnes.some(({ taskId }) => ids.includes(taskId))).toBe(false);
  expect(new Set(ids).size).toBe(6);
  game.player.send(9127, { tasks: null, accepted: 0, limit: 6 });
  game.tap(view.btnRenew);
  expect(game.toasts).toEqual([lanTxt.k_2065]);
});

test('a double tap renews the tasks once, as the player has not seen the new ones yet', () => {
  game.doubleTap(open().btnRenew);
  // A second request would pay for replacing tasks that had only just arrived.
  expect(game.sentOf('c_9132')).toHaveLength(1);
});

test('a stage of an achievement is claimed once, then only describes its reward', () => {
  const { list } = ui.popup(WedActiveView);
  // Claimable stages are sorted to the top, so the first row can be claimed.
  const tile = list.rowAt(0) as WedActiveRender;
  const { id } = tile.data.taskCfg;
  game.tap(tile);
  ui.closeByName('AlertRwdGetView');
  expect(game.sent).toEqual([['c_9138', id]]);
  const last = list.itemCount - 1;
  const claimed = list.dataProvider!.source!.findIndex(({ taskCfg }) => taskCfg.id === id);
  // Claimed stages sink to the end, so the tile must now be among the last four.
  expect(claimed).toBeGreaterThan(last - 4);
  list.scrollToIndex(claimed);
  const done = list.rowAt(claimed) as WedActiveRender;
  expect([done.lblProgress.text, done.imgDone.visible]).toEqual([lanTxt.k_2045, true]);
  game.tap(done);
  // The tap on the claimed tile adds no message to the one from the first claim.
  expect(game.sent.length).toBe(1);
});
