/*
 * Plays the daily views against a simulated game: tests show a view, tap its controls, and then
 * compare labels, model state and the requests collected in game.sent. Tables are swapped with
 * withTable where a case needs a special row, and messages are pushed through game.player. Many
 * expected values rest on the starting clock, noon on a Wednesday, and on the late profile, so
 * changing either shifts weekdays, open tasks and counts.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { netSender } from '#pub';
import { describe, expect, test, vi } from 'vitest';
import { DailyTaskBoxTipView } from '#common/rewards/DailyTaskBoxTipView';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { DAY, MINUTE } from '#host/world/clock';
import { countTask } from '#host/world/tasks';
import { goddessModel } from '#module/goddess/GoddessModel';
import { harbourAsks } from '#module/harbour/harbourAsks';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { DailyActCalendarView } from './DailyActCalendarView.ts';
import { DailyAllView } from './DailyAllView.ts';
import { dailyAsks } from './dailyAsks.ts';
import { calendarModel } from './DailyCalendarModel.ts';
import { DailyFindResView } from './DailyFindResView.ts';
import { dailyTaskModel } from './DailyTaskModel.ts';
import { checkTimes } from './openingTimes.ts';
import type { DailyTaskRow } from './tables.ts';

// The clock stands at noon of a Wednesday.
const game = useGame(import.meta.dirname, { profile: 'late' });

/** The task with other opening times. */
const crossBossTask = (time: string): DailyTaskRow => ({
  ...config.dailyTask.getCfgByProp('moduleID', Module.crossBoss)!,
  time,
});

describe('tasks', () => {
  // Weekday 3 is today, so "3:5" is open and "2:0", Tuesday and Sunday, is not. Noon lies within
  // 9:30 to 12:30 but after 8:00 to 9:00, so the last rule fails on the hour although its day
  // fits, and the text still gives both parts.
  test.each([
    ['', ''],
    ['3:5', ''],
    ['2:0', '周二、周日开放'],
    [',930:1230', ''],
    [',1900:1930', '19:00-19:30开放'],
    ['3:5,800:900', '周三、周五08:00-09:00开放'],
  ])('the rule "%s" reads "%s"', (rule, text) => {
    expect(checkTimes(rule)).toBe(text);
  });

  test('claims bring points, and the points open a chest once', () => {
    const { list, listBox, lblActive } = ui.show(DailyAllView);
    game.tap(list.rowAt(0)!.btn_goto);
    expect([game.sent.at(-1), lblActive.text]).toEqual([['c_2805', 3], '40']);
    // The second chest needs more than the 40 points reached, so its button reads as not met and
    // the tap leaves the popup open.
    game.tap(listBox.rowAt(1)!);
    const popup = ui.getViewByName(DailyTaskBoxTipView)!;
    game.tap(popup.btnGet);
    expect([popup.btnGet.label, !!popup.stage]).toEqual(['未达标', true]);
    popup.close();
    // The popup variable is used again after the close, so the test counts on the same view
    // instance being shown for the first chest.
    game.tap(listBox.rowAt(0)!);
    game.tap(popup.btnGet);
    expect([game.sent.at(-1), !!popup.stage, listBox.rowAt(0)!.imgHas.visible]).toEqual([
      ['c_2803', 1],
      false,
      true,
    ]);
  });

  test('what can be claimed comes first, then the open, the closed and the finished', () => {
    // Tuesday and Friday, hence closed on the test's Wednesday.
    const closed = crossBossTask('2:5');
    withTable(
      'dailyTask',
      config.dailyTask.list.map((row) => (row.id === closed.id ? closed : row)),
    );
    // Each entry becomes status followed by openStatus, so "10" is a running task outside its
    // hours. The set keeps the order of first appearance, which leaves one pair for each group in
    // list order.
    const order = dailyTaskModel.getListByTab(-1).map(({ status, openStatus }) => `${status}${openStatus}`);
    expect([...new Set(order)]).toEqual(['01', '11', '10', '21']);
  });

  test('a new level of a goddess counts for the task that asks for it', () => {
    game.login('stocked');
    netSender.c_1407(goddessModel.getAllGoddess()[0]!.configId, 0, 1);
    const task = config.dailyTask.getCfgByProp('name', '培养女神')!;
    expect(dailyTaskModel.getProgress(task.id)).toMatchObject({ progress: 1 });
  });

  test('outside its hours a task is off, but its reward can be claimed', () => {
    withTable('dailyTask', [crossBossTask('2:5')]);
    const { list } = ui.show(DailyAllView);
    // A function, so that the row is read again after the progress has changed.
    const button = () => [list.rowAt(0)!.btn_goto.label, list.rowAt(0)!.btn_goto.enabled];
    expect(button()).toEqual(['前往', false]);
    // Progress now exceeds the rewards taken, and the claimable status enables the button although
    // the hours have not changed.
    countTask(game.player, 304);
    expect(button()).toEqual(['领取', true]);
  });

  test('a task whose hours begin is on without a new visit', () => {
    // The start lies one minute after the test's noon, so a skip of one minute reaches it; the
    // view stays open meanwhile.
    withTable('dailyTask', [crossBossTask(',1201:1230')]);
    const { list } = ui.show(DailyAllView);
    expect(list.rowAt(0)!.btn_goto.enabled).toBe(false);
    game.skip(MINUTE);
    expect(list.rowAt(0)!.btn_goto.enabled).toBe(true);
  });

  test('a task whose table has its module as a text leads there', () => {
    const row = crossBossTask('');
    // A text id would fail the strict comparisons, so this relies on getListByTab turning it into
    // a number. The link is mocked, so the visit is recorded without opening anything.
    withTable('dailyTask', [{ ...row, moduleID: String(row.moduleID) }]);
    const visit = vi.spyOn(linkModel, 'linkToCrossBossView').mockReturnValue();
    game.tap(ui.show(DailyAllView).list.rowAt(0)!.btn_goto);
    expect(visit).toHaveBeenCalledOnce();
  });

  test('a chest without a reward of its own shows its points', () => {
    withTable('dailyBox', [{ id: 1, need: 30 }]);
    const chest = ui.show(DailyAllView).listBox.rowAt(0)!;
    game.tap(chest);
    const { lbl_value, list_rwd } = ui.getViewByName(DailyTaskBoxTipView)!;
    expect({ chest: chest.txt.text, popup: lbl_value.text, rewards: list_rwd.itemCount }).toEqual({
      chest: '30度',
      popup: '累计30点日常点可领取',
      rewards: 0,
    });
  });

  test('a task without a limit never becomes claimable', () => {
    // With number 0 the status stays running, although progress 3 is above rewardTimes 0.
    const row = config.dailyTask.getCfgByProp('number', 0)!;
    withTable('dailyTask', [row]);
    game.player.send(2806, {
      activeCount: 0,
      task: { taskId: row.id, progress: 3, rewardTimes: 0 },
      bonus: null,
    });
    const { btn_goto, lbl_over } = ui.show(DailyAllView).list.rowAt(0)!;
    expect([btn_goto.label, btn_goto.visible, lbl_over.visible]).toEqual(['前往', true, true]);
  });
});

describe('retrieval', () => {
  test('a missed run is bought back, and the next day adds what was left undone', () => {
    const { list } = ui.show(DailyFindResView);
    game.frames(1500);
    const points = itemModel.getCountById(56);
    game.tap(list.rowAt(2)!.btn_goto);
    // The run costs 20 of item 56. With no runs left the module gets status 0 and sorts behind
    // those that still have some, from row 2 to row 4.
    expect([
      points - itemModel.getCountById(56),
      list.rowAt(4)!.data.moduleId,
      list.rowAt(4)!.img_over.visible,
    ]).toEqual([20, 2002, true]);
    game.skip(DAY);
    // These counts follow the server's order in infos, not the sorted order of the list on screen.
    expect(dailyTaskModel.infos.slice(0, 3).map(({ count }) => count)).toEqual([2, 6, 1]);
    expect(dailyTaskModel.activeCount).toBe(0);
  });

  test('quick taps on the last run of a module buy none of the one that takes its place', () => {
    const { list } = ui.show(DailyFindResView);
    game.frames(1500);
    // The data is taken before the tap, because the same row shows another module afterwards.
    const { btn_goto, data } = list.rowAt(2)!;
    game.tap(btn_goto);
    expect(list.rowAt(2)!.data.moduleId).not.toBe(data.moduleId);
    game.frames(300);
    // Posted straight to the button soon after the purchase: it must send nothing, while the later
    // tap buys a run of the module now in that row.
    btn_goto.post(Ev.TAP);
    expect(game.sent.filter(([name]) => name === 'c_4103')).toHaveLength(1);
    game.tap(btn_goto);
    expect(game.sent.filter(([name]) => name === 'c_4103')).toHaveLength(2);
  });

  test('only known modules are listed, with no more runs than their most', () => {
    game.player.send(4102, {
      infos: [
        { moduleId: 999, count: 1 },
        { moduleId: 60, count: 9 },
      ],
    });
    // Module 999 has no retrieve row, so getData drops it; the 9 runs of module 60 are shown as 6.
    const { list } = ui.show(DailyFindResView);
    expect([list.itemCount, list.rowAt(0)!.lbl_num.text]).toEqual([1, '可找回6次']);
  });
});

describe('the calendar', () => {
  test('begins today, and keeps the place of a play that rests', () => {
    const { lstItem, btnLeft, btnRight } = ui.show(DailyActCalendarView);
    // Row 0 is Wednesday, so row 4 is Sunday.
    const [today, sunday] = [lstItem.rowAt(0)!, lstItem.rowAt(4)!];
    expect([today.lblWeek.text, today.lblDay.text, sunday.lblWeek.text, sunday.lblDes1.text]).toEqual([
      '周三',
      '(今天)',
      '周日',
      '怪物攻城',
    ]);
    // The undefined entry is the resting play: its slot stays empty instead of the later plays
    // moving up.
    expect(sunday.list.dataProvider!.source.map(({ row }) => row?.param)).toEqual([
      112,
      109,
      undefined,
      304,
      800,
    ]);
    for (let i = 0; i < 4; i++) game.tap(btnRight);
    expect([btnLeft.visible, btnRight.visible]).toEqual([true, false]);
  });

  // Counted from Wednesday, 0 days gives weekday 3 and 6 days gives Tuesday, 2. A war in the past
  // or a full week ahead falls outside the shown days and gives none.
  test.each([
    [-1, []],
    [0, [3]],
    [6, [2]],
    [7, []],
  ])('a war in %i days falls on %j', (days, weekdays) => {
    vi.spyOn(harbourAsks, 'isCrossWar').mockReturnValue(true);
    vi.spyOn(dailyAsks, 'crossWarTime').mockReturnValue(svrTmModel.serverTime + days * DAY);
    expect(calendarModel.getKingTimeDays()).toEqual(weekdays);
  });

  test.each([
    ['numbers', Number],
    ['texts', String],
  ])('a slot with several plays leads to the one that it shows, with module ids that are %s', (_, idAs) => {
    withTable(
      'calendar',
      config.calendar.list.map((row) => ({ ...row, param: idAs(row.param) })),
    );
    vi.spyOn(harbourAsks, 'isCrossWar').mockReturnValue(true);
    // One day ahead puts the war on Thursday, the column read from row 1 below.
    vi.spyOn(dailyAsks, 'crossWarTime').mockReturnValue(svrTmModel.serverTime + DAY);
    const doLinkTo = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
    const thursday = ui.show(DailyActCalendarView).lstItem.rowAt(1)!;
    game.tap(thursday.grp2);
    expect([thursday.lblDes2.text, doLinkTo.mock.calls]).toEqual(['公会战', [[457]]]);
  });
});
