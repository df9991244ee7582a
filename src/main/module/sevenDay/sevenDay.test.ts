/*
 * Plays through the seven-day event much as a player would, by opening its window, tapping in it
 * and letting time pass. Rows are taken from the window's lists, and a tap is judged by the
 * requests sent, the toasts shown or what the row then displays. Rules that need no window are
 * checked on goals built by hand or on the model itself. The number in a day cell's name is one
 * less than the day of the event: on the fifth day, day4 is today and day5 is tomorrow.
 */
import { Module } from '#core/jumps/modules';
import { beforeEach, expect, test, vi } from 'vitest';
import { stepFrame } from '#engine';
import { observer } from '#pub';
import { testSetters } from '#host/server/player';
import { ActivityStateType } from '#activity/ActivityType';
import { BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { ladderModel } from '#module/pvp/LadderModel';
import { useGame } from '#test/game';
import { SEVEN_SHOP_SEEN } from './events.ts';
import { TypeSevenDayGoal } from './records.ts';
import type { SevenDayShopRender, SevenDayTaskRender } from './rows.ts';
import { SevenDayGoalMainView } from './SevenDayGoalMainView.ts';
import { sevenDayModel } from './SevenDayModel.ts';
import { SevenDayOpenAlertView } from './SevenDayOpenAlertView.ts';
import { SevenDayRewardView } from './SevenDayRewardView.ts';
import { SevenDayTaskType as Kind, ShownAs } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
const DAY = 86_400_000;
/** The event is on its fifth day. */
beforeEach(() => game.unlock());

/**
 * Goes through the link, as a button would, so the link's own checks apply too. After a close the
 * same window object comes back, which is why some tests call this again and go on using their
 * first `view`.
 */
const open = (): SevenDayGoalMainView => {
  linkModel.doLinkTo(Module.sevenDay);
  return ui.getViewByName(SevenDayGoalMainView)!;
};
const goalAt = (view: SevenDayGoalMainView, i: number) =>
  view.listContent.rowAt(i) as unknown as SevenDayTaskRender;
const goodsAt = (view: SevenDayGoalMainView, i: number) =>
  view.listContent.rowAt(i) as unknown as SevenDayShopRender;
/**
 * The shop is the last tab whatever day is selected, so its place is counted anew on each call.
 */
const shopTab = (view: SevenDayGoalMainView) => view.listBtn.rowAt(view.listBtn.itemCount - 1)!;

/**
 * Builds a goal that stands in no table of the model. Without `finishNum` it gets no server info
 * at all, which is a different case from a server count of 0.
 */
const goal = (type: number, condition1: number, finishNum?: number): TypeSevenDayGoal => {
  const row = { id: 1, days: 1, type, name: '', condition1, desc: '', reward: [] };
  const made = new TypeSevenDayGoal(row, sevenDayModel);
  if (finishNum !== undefined) made.setServerInfo({ id: 1, finishNum, recBonus: 0 });
  return made;
};

// Time in the game is compared with the model's minutes: 12 of 10 is reached. For EXPERIENCE the
// server's number must pass the condition: with 5 needed, 5 is not enough and 6 counts as 1.
test('some goals count in their own way', () => {
  sevenDayModel.totalOnlineMinutes = 12;
  expect(goal(Kind.ONLINE_TIME, 10).state).toBe(1);
  expect([goal(Kind.EXPERIENCE, 5, 5).state, goal(Kind.EXPERIENCE, 5, 6).finishNum]).toEqual([0, 1]);
  const arena = goal(Kind.LADDER, 3, 0);
  vi.spyOn(ladderModel, 'checkLadderCloseState').mockReturnValue(false);
  expect(arena.state).toBe(0);
  // The same goal object changes its answer with no new server info, so its state must be worked
  // out when it is read. A closed ladder counts as the full condition, 3 of 3, but a goal the
  // server has not sent stays at 0.
  vi.mocked(ladderModel.checkLadderCloseState).mockReturnValue(true);
  expect([arena.finishNum, arena.state, goal(Kind.LADDER, 3).finishNum]).toEqual([3, 1, 0]);
});

// Closes the arena on the host, so that client and host have to agree. State 1 says only that the
// goal looks reached; `hasReceived` tells that the claim went through.
test('the goals of a closed play are claimed, and not only shown as reached', () => {
  game.skip(DAY);
  testSetters['arenaClosed']!(game.player, 1);
  const arena = sevenDayModel.taskGroup[5]!.getTaskList(Kind.LADDER)[0]!;
  expect(arena.state).toBe(1);
  arena.reqGetReward();
  expect(arena.hasReceived).toBe(true);
});

// The first player starts at 9 minutes and gains one from 60,000 ms of frames. The second starts
// at 0 and gets 1,800,000 ms, half an hour, in a single step, so the count must follow the time
// passed and not the number of frames.
test.each([
  ['looks at it', () => game.frames(60_000), 9],
  ['is away for half an hour', () => stepFrame(1_800_000), 0],
])('a goal for time in the game is reached while the player %s', (_, pass, minutes) => {
  game.login('stocked');
  const view = open();
  // The first opening on this profile also brings up the alert view, which has to go before the
  // tabs below can be tapped.
  ui.getViewByName(SevenDayOpenAlertView)!.close();
  game.tap(view.listBtn.rowAt(2)!);
  const { btnGet } = goalAt(view, 0);
  sevenDayModel.totalOnlineMinutes = minutes;
  expect(btnGet.label).toBe('未达标');
  pass();
  expect(btnGet.label).toBe('领取');
});

// Sets the server's count to 0 first, so that the later change can come only from the player's own
// growth. The state is read afresh both times, since the goal must turn without being sent again.
test('a goal for power can be claimed as soon as the player is strong enough, whatever has made him so', () => {
  const row = config.sevenGoals.list.find(({ type }) => type === ShownAs.large)!;
  game.player.send(5103, { goals: [{ id: row.id, finishNum: 0, recBonus: 0 }] });
  const state = () => sevenDayModel['records'].goals.find(row.id)!.state;
  const before = state();
  testSetters['rankTitle']!(game.player, 1);
  expect([before, state()]).toEqual([ActivityStateType.No, ActivityStateType.Can]);
});

// Walks from a past day to tomorrow and on to the day after. Tomorrow's cell can be selected but
// its button only gives a toast, while the later day's cell stays locked and is not selected.
test('a past day stays to be claimed, tomorrow can only be looked at, and later days not even that', () => {
  const view = open();
  game.tap(view.day2);
  const first = goalAt(view, 0);
  expect(first.btnGet.label).toBe('领取');
  const { id } = first.data;
  game.tap(first.btnGet);
  expect(game.sentOf('c_5102')).toEqual([['c_5102', id]]);
  // Claimed goals move to the end of the list.
  expect(goalAt(view, 0).data.id).not.toBe(id);
  game.tap(view.day5);
  expect([view.day5.selected, view.day5.imgOpen.visible, goalAt(view, 0).btnGet.label]).toEqual([
    true,
    true,
    '未开启',
  ]);
  game.tap(goalAt(view, 0).btnGet);
  game.tap(view.day6);
  expect([view.day6.selected, view.day6.imgLock.visible]).toEqual([false, true]);
  expect(game.toasts).toEqual(['明日开启', '明日可查看']);
  // Still the one request from the past day: the tap on tomorrow's button sent nothing.
  expect(game.sentOf('c_5102')).toHaveLength(1);
});

test('a player who comes back finds the tab that he left, brought up to date; another day begins with its first tab', () => {
  const view = open();
  game.tap(view.listBtn.rowAt(1)!);
  const goals = goalAt(view, 0).data;
  view.close();
  // The goal is marked as claimed while the window is closed, so the list has to be brought up to
  // date on opening. Leaving on another day does not keep that day: the next opening is back at
  // day4, today, on tab 0.
  goals.setServerInfo({ id: goals.id, finishNum: goals.conditionNeed, recBonus: 1 });
  open();
  expect([view.listBtn.selectedIndex, view.listContent.itemCount > 0]).toEqual([1, true]);
  game.tap(view.day1);
  view.close();
  open();
  expect([view.day4.selected, view.listBtn.selectedIndex]).toEqual([true, 0]);
});

test("today's goods call the player until he has looked at them", () => {
  const seen = vi.fn();
  // The spy is passed as its own owner too, so that `rmvByTar(seen)` can take the listener off
  // again.
  observer.on(SEVEN_SHOP_SEEN, seen, seen);
  const view = open();
  game.tap(shopTab(view));
  game.tap(view.listBtn.rowAt(0)!);
  game.tap(shopTab(view));
  game.tap(view.day2);
  game.tap(shopTab(view));
  // Three visits to a shop, two of them to today's, must post the event once.
  expect(seen).toHaveBeenCalledTimes(1);
  observer.rmvByTar(seen);
});

test('gold buys at once, anything else asks first, and what is sold out is refused', async () => {
  const view = open();
  game.tap(shopTab(view));
  const [gold, diamonds] = [0, 1].map((i) => goodsAt(view, i));
  game.tap(gold!.btnBuy);
  game.tap(diamonds!.btnBuy);
  // The question is declined here, so the diamond goods send no request and the gold purchase
  // remains the only one.
  expect(await game.answer(false)).toContain('60钻石');
  const { id, limit } = gold!.data;
  expect(game.sentOf('c_5108')).toEqual([['c_5108', id]]);
  expect(gold!.lblLimit.text).toBe(`限购1/${limit}`);
  // Reports the limit as used up. The goods turn to state 2 and their row moves down to index 2,
  // and a purchase is then refused with a toast.
  game.player.send(5109, { shops: [{ id, buyNum: limit }] });
  const goods = sevenDayModel.shopTable.find(id)!;
  expect([goods.state, goodsAt(view, 2).data.id]).toEqual([2, id]);
  await goods.reqBuy();
  expect(game.toasts).toEqual(['购买次数不足']);
});

// Claimed goals leave their place, so the second tap lands on the next goal and claims it, which
// costs nothing. Goods cost something, so there the second tap must do nothing.
test('a second tap claims the goal that has moved up, but buys no goods that have', () => {
  const view = open();
  game.tap(view.day2);
  game.doubleTap(goalAt(view, 0).btnGet);
  expect(game.sentOf('c_5102')).toHaveLength(2);
  game.tap(shopTab(view));
  const { id, limit } = goodsAt(view, 0).data;
  // Buys all but the last piece one by one. With a limit of 3 the loop taps twice and the double
  // tap buys the third; its second tap meets other goods, so exactly 3 requests may be sent, all
  // with the same id.
  for (let i = 1; i < limit; i++) game.tap(goodsAt(view, 0).btnBuy);
  game.doubleTap(goodsAt(view, 0).btnBuy);
  expect(goodsAt(view, 0).data.id).not.toBe(id);
  expect(game.fieldsOf('c_5108')).toEqual(Array.from({ length: limit }, () => [id]));
});

// A goal that is only reached or not shows 1 or 0 of 1, whatever the numbers are. Large numbers
// are cut to units of 万, ten thousand, so 150,000 reads 15万. A plain count stops at its goal: 9 of
// 5 shows 5/5.
test.each([
  [ShownAs.once, 5, 7, '1/1'],
  [ShownAs.once, 5, 4, '0/1'],
  [ShownAs.large, 200_000, 150_000, '15万/20万'],
  [Kind.GEM, 5, 9, '5/5'],
])('a goal of kind %i for %i shows %i as %s', (type, condition1, finishNum, text) => {
  const view = open();
  const row = goalAt(view, 0);
  row.data = goal(type, condition1, finishNum);
  expect(row.lblNum.text).toBe(text);
});

test('the track brings its rewards once, and lists them all', () => {
  const view = open();
  const marks = () => view.progressView.grpItem.children;
  const { finishNum } = sevenDayModel;
  const ready = sevenDayModel
    .getSevenGoalsRwdCfgs()
    .find((row) => sevenDayModel.getProgressState(row) === 1)!;
  expect(finishNum).toBeGreaterThanOrEqual(ready.num);
  // Finds the mark by the row's id, which works because ids count from 1 in the order of the
  // marks. The second tap must not send a second request.
  game.tap(marks()[ready.id - 1]!);
  game.tap(marks()[ready.id - 1]!);
  expect(game.sentOf('c_5104')).toEqual([['c_5104', ready.id]]);
  ui.closeAllPopup();
  open();
  // Opening again must not add a second set of marks to the first.
  expect(marks()).toHaveLength(sevenDayModel.getSevenGoalsRwdCfgs().length);
  game.tap(view.progressView.btnAll);
  expect(ui.getViewByName(SevenDayRewardView)!.list.itemCount).toBeGreaterThan(3);
});

test('the first opening is a show, which flies to its goddess', () => {
  game.login('stocked');
  const view = open();
  const show = ui.getViewByName(SevenDayOpenAlertView)!;
  game.frames(1000);
  // A tap on the mask ends the show, and a second later it has left the stage while the window
  // stays.
  game.tap(show.grpMask);
  game.frames(1000);
  expect([show.stage, !!view.stage]).toEqual([null, true]);
  view.close();
  open();
  expect(show.stage).toBe(null);
});

test('after the last day the button leaves, and the window closes at once', () => {
  expect(linkModel.checkCanLinkByModuleId(Module.sevenDay)).toBe(true);
  const view = open();
  // Three days after the fifth is the eighth, one past the end, and the open window must leave by
  // itself.
  game.skip(3 * DAY);
  expect(view.stage).toBeNull();
  expect([linkModel.checkCanLinkByModuleId(Module.sevenDay), linkModel.doLinkTo(Module.sevenDay)]).toEqual([
    false,
    false,
  ]);
  // Listens only from here, so the call seen below comes from the popup that is forced open past
  // the link's check, and not from the change of day.
  const removed = vi.fn();
  observer.on(BUTTON_REMOVE, removed, removed);
  expect(ui.popup(SevenDayGoalMainView).stage).toBeNull();
  expect(removed).toHaveBeenCalledWith(124);
  observer.rmvByTar(removed);
});
