/*
 * Plays the wheel activities from the player's side and compares the client's panels with the
 * server's state. Most tests stock items on `game.player`, open a panel with `panelOn`, tap its
 * buttons, and then check item counts, labels, toasts, popups and sent requests. Where a turn is
 * shown, `game.frames` must run before its result is expected, and where a popup asks first, its
 * answer must settle. Some tests skip the buttons: they call the server's `c_5805` handler
 * directly, or fill an activity with their own rows through `rowsIn`, to reach cases that the
 * usual tables don't offer.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { answers } from '#host/server/activity/activity';
import { beginHall, runsOf } from '#host/server/activity/Run';
import { countOf, stock } from '#host/server/bag';
import { deliver } from '#host/server/recharge/recharge';
import { DAY } from '#host/world/clock';
import { useGame } from '#test/game';
import { panelOn } from '#test/activities';
import { guest } from '#test/guest';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityKey } from '#activity/ActivityType';
import { ActivityIntegralDrawSvrCfg } from '#activity/promotions/ActivityIntegralDrawSvrCfg';
import type { DataActivity } from '#activity/records/DataActivity';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import type { ScoreTurnItemRender } from './cells.ts';
import { TurnTableCtrl, WholeRangeCtrl } from './controllers.ts';
import { DataGroupTurntable } from './DataGroupTurntable.ts';
import { DataGroupWholeRange } from './DataGroupWholeRange.ts';
import type { ActivityGoldTurntableView } from './GoldTurntableView.ts';
import type { ActivityGroupTurntableView, ActivityLuckTurntableView } from './LuckTurntableView.ts';
import {
  ActivityProbabilityShowView,
  ActivityTurnHintView,
  ActivityWholePrizeView,
  ActivityWholeSureView,
} from './popups.ts';
import type { ActivityScoreTurnTableView } from './ScoreTurnTableView.ts';
import { WheelOp } from './wheelIds.ts';
import type { ActivityWholeLotteryView } from './WholeLotteryView.ts';

const game = useGame(import.meta.dirname, { closesRewards: true });
/**
 * Passed to `game.frames` to run a wheel's turning to its end; results that wait for the pointer
 * are checked only after it.
 */
const TURN = 4000;

const recharge = (goodsId: number) => deliver(game.player, { goodsId, type: 0, param: 0 });
/**
 * The `!` only silences the type check: if the activity is missing, a test fails at its first use
 * of the result, not here.
 */
const activityOf = <A extends DataActivity>(type: ActivityKey): A => activityModel.getDataByType<A>(type)!;

// The price is 10 of item 24, so one spin leaves 25 - 10 = 15, and a second one would leave 5. The
// model counts the spin at once, while the labels still show 0/8 and change only when the turning
// ends. This keeps the result from being given away early.
test('a lucky wheel turns before it shows the won slot, and a second tap spins nothing', () => {
  stock(game.player, '24:25');
  const panel = panelOn<ActivityLuckTurntableView>(Module.activities, 'LuckyTurntable');
  const activity = activityOf('LuckyTurntable');
  expect(panel.lblCount.text).toBe('25/10');
  game.tap(panel.btnTurn);
  game.tap(panel.btnTurn);
  expect(countOf(game.player, 24)).toBe(15);
  expect([panel.lblRoundInfo.text, TurnTableCtrl.ins.getLuckTurnTimes(activity)]).toEqual(['第1轮：0/8', 1]);
  game.frames(TURN);
  expect([panel.lblRoundInfo.text, panel.lblCount.text]).toEqual(['第1轮：1/8', '15/10']);
  expect(game.opened(AlertRwdGetView)?.rewardList.itemCount).toBe(1);
});

test('a lucky wheel without a price spins if the server allows it, else it says why not', () => {
  // `rowsIn` is a `const` declared further down. That works because the test callbacks run after
  // the whole module has been evaluated. The row names no price, so the node's state decides
  // whether the wheel may spin.
  const activity = rowsIn(activityOf('LuckyTurntable'), [{ id: 1, turntableType: 1 }]);
  // Puts the state in as server content, lets the nodes check it, and opens the panel again before
  // the tap, so that the button works with the new state.
  const tapWithState = (state: number): void => {
    activity.takeContent(JSON.stringify({ states: { 1: state } }));
    activity.checkNodes();
    game.tap(panelOn<ActivityLuckTurntableView>(Module.activities, 'LuckyTurntable').btnTurn);
  };
  tapWithState(0);
  expect(game.toasts).toEqual(['抽奖次数不足，充值可获得更多次数']);
  expect(game.sentOf('c_5805')).toEqual([]);
  tapWithState(1);
  // Still the one toast from state 0: the allowed spin sends its request and adds no message.
  expect(game.toasts).toHaveLength(1);
  expect(game.sentOf('c_5805')).toHaveLength(1);
});

test('a player who leaves while the wheel turns is told once what he has won', () => {
  stock(game.player, '24:10');
  game.tap(panelOn<ActivityLuckTurntableView>(Module.activities, 'LuckyTurntable').btnTurn);
  expect(game.opened(AlertRwdGetView)).toBeUndefined();
  // Closing in the middle of the turn must bring the reward popup forward. The frames run
  // afterwards prove that the abandoned turn doesn't open it a second time.
  ui.closeAllModule();
  expect(game.opened(AlertRwdGetView)?.rewardList.itemCount).toBe(1);
  game.opened(AlertRwdGetView)?.close();
  game.frames(TURN);
  expect(game.opened(AlertRwdGetView)).toBeUndefined();
});

test("who leaves before the server's answer is told what he has won, once", () => {
  stock(game.player, '24:10');
  const { btnTurn } = panelOn<ActivityLuckTurntableView>(Module.activities, 'LuckyTurntable');
  // Holds the answer back, so that the panel is closed before the result is known. The test then
  // takes the last sent request, drops its name, and hands the rest to the server's handler
  // itself.
  game.withhold('c_5805');
  game.tap(btnTurn);
  ui.closeAllModule();
  const [, ...request] = game.sent.at(-1)! as [string, number, number, number, number];
  answers!.c_5805!(game.player, ...request);
  expect(game.opened(AlertRwdGetView)?.rewardList.itemCount).toBe(1);
  game.opened(AlertRwdGetView)?.close();
  // Opens the wheel again, because a fresh panel finds the same last draw in the activity and must
  // not announce it as new.
  panelOn(Module.activities, 'LuckyTurntable');
  game.frames(TURN);
  expect(game.opened(AlertRwdGetView)).toBeUndefined();
});

test('a free draw or tickets that the player no longer has are never paid with diamonds', () => {
  stock(game.player, '1:100000');
  const panel = panelOn<ActivityWholeLotteryView>(Module.mergedServers, 'WholeLottery');
  const activity = activityOf<DataGroupWholeRange>('WholeLottery');
  // Skips the animation, so the taps below need no `game.frames` between them.
  panel.checkAni.selected = true;
  game.tap(panel.btn0);
  const diamonds = countOf(game.player, 1);
  // Changes only the client's record, so that it offers the free draw again although the server
  // has already given it. `WheelOp.freeDraw` has its own number, so the server can refuse instead
  // of charging the normal price.
  activity.freeNum = 0;
  game.tap(panel.btn0);
  // Makes the client believe that it holds 99 of each item, so `btn1` asks for a draw with tickets
  // that the server doesn't find. `todayNum` stays at 1, from the real free draw.
  vi.spyOn(itemModel, 'getCountById').mockReturnValue(99);
  game.tap(panel.btn1);
  expect([activity.todayNum, countOf(game.player, 1)]).toEqual([1, diamonds]);
});

test('without points or spins nothing is sent', () => {
  game.tap(panelOn<ActivityLuckTurntableView>(Module.activities, 'LuckyTurntable').btnTurn);
  game.tap(panelOn<ActivityGroupTurntableView>(Module.bargains, 'LuckyTurntableGroup').btnTurn);
  expect(game.sent).toEqual([]);
  expect(game.toasts.at(-1)).toBe('抽奖次数不足，充值可获得更多次数');
});

test('recharges earn the spins of a grouped wheel, whose last slot brings the prize and the next group', () => {
  const panel = panelOn<ActivityGroupTurntableView>(Module.bargains, 'LuckyTurntableGroup');
  const activity = activityOf<DataGroupTurntable>('LuckyTurntableGroup');
  recharge(8);
  panel.checkAni.selected = true;
  expect(activity.remainNum).toBeGreaterThan(8);
  // The eight passes win the eight slots of group 1. The check inside the loop runs before each
  // draw, so the wheel must stay on group 1 up to the eighth and move on only after it.
  for (let i = 0; i < 8; i++) {
    expect(activity.currentGroup?.group).toBe(1);
    activity.operate(0);
  }
  expect(activity.currentGroup?.group).toBe(2);
  expect(countOf(game.player, 3101)).toBe(1);
  expect(panel.lblRoundInfo.text).toBe('第2轮：0/8');
});

test('a diamond wheel asks before it takes diamonds, takes an item without asking, and logs both', async () => {
  stock(game.player, '1:100000');
  const panel = panelOn<ActivityGoldTurntableView>(Module.activities, 'GoldTurntable');
  const before = countOf(game.player, 1);
  game.tap(panel.btnTurn);
  const hint = game.opened(ActivityTurnHintView)!;
  expect([hint.lblNum.text, countOf(game.player, 1)]).toEqual(['100', before]);
  game.tap(hint.btnSure);
  // The hint gives its answer through a promise, so the draw happens only once the pending
  // promises have run.
  await game.settle();
  // The factory passed to `part` would give `no: 0` here, so a result of 1 shows that the server
  // has stored a draw.
  const draw = (n: number) => game.player.part<{ no: number }>('activity 2304 draw', () => ({ no: n })).no;
  expect(draw(0)).toBe(1);
  game.frames(TURN);
  expect((panel.listLog.rowAt(0) as unknown as { lblLog: { text: string } }).lblLog.text).toContain(
    '使用了钻石',
  );
  game.opened(AlertRwdGetView)?.close();
  // One unit of this item pays for the next spin. The draw number reaches 2 without a `settle`,
  // and no hint is open, so nothing was asked.
  stock(game.player, '14212:1');
  game.tap(panel.btnTurn);
  expect([draw(0), countOf(game.player, 14212), game.opened(ActivityTurnHintView)]).toEqual([
    2,
    0,
    undefined,
  ]);
});

test('the log lists the latest first, shows names as typed, and leaves out unknown items', () => {
  // Each entry holds name, item, factor and diamonds, in the order in which `getDiamondsTurnLogs`
  // parses them. The second entry comes out first. Its item has no row, so `itemName` gives an
  // empty string and nothing stands between the two verbs of the text.
  const logs = [
    ['甲', 1, 2, 200],
    ['<u>乙</u>', 987_654, 1.5, 30],
  ].map((entry) => JSON.stringify(entry));
  const lines = TurnTableCtrl.ins.getDiamondsTurnLogs({ logs }).map(String);
  expect(lines[0]).toContain('&lt;u&gt;乙&lt;/u&gt;');
  expect(lines[0]).toContain('使用了获得了');
  expect(lines[1]).toContain('甲');
  expect(TurnTableCtrl.ins.getDiamondsTurnLogs(undefined)).toEqual([]);
});

test('a wheel keeps that it skips its turning', () => {
  const panel = panelOn<ActivityLuckTurntableView>(Module.activities, 'LuckyTurntable');
  expect(panel.checkAni.selected).toBe(false);
  game.tap(panel.checkAni);
  // The setting lives in a map of the singleton `TurnTableCtrl.ins`, by activity type, and not in
  // the panel. So it must outlast the closed view.
  ui.closeByName('ActivityLobbyView');
  expect(panelOn<ActivityLuckTurntableView>(Module.activities, 'LuckyTurntable').checkAni.selected).toBe(
    true,
  );
  TurnTableCtrl.ins.setSkipAni('LuckyTurntable', false);
  expect(TurnTableCtrl.ins.getSkipAni('LuckyTurntable')).toBe(false);
});

test("the server's wheel: a free draw, its reward, and ten more for diamonds, after a question", async () => {
  // Ends a turn. A draw may also win a share of the pool, so the prize popup is closed if there is
  // one, and the code that waits for it gets time to go on.
  const turned = async () => {
    game.frames(TURN);
    game.opened(ActivityWholePrizeView)?.close();
    await game.settle();
  };
  stock(game.player, '1:100000');
  const panel = panelOn<ActivityWholeLotteryView>(Module.mergedServers, 'WholeLottery');
  const activity = activityOf<DataGroupWholeRange>('WholeLottery');
  // Two separate signals: `isRed` is on because of the free draw, while `redPoint` needs a
  // claimable reward for the number of draws and is still off at zero draws.
  expect([activity.isRed, panel.lblFree.visible, WholeRangeCtrl.ins.redPoint]).toEqual([true, true, false]);
  game.tap(panel.btn0);
  await turned();
  game.opened(AlertRwdGetView)?.close();
  expect([panel.lblFree.visible, WholeRangeCtrl.ins.redPoint]).toEqual([false, true]);
  activity.subRwdNodes[0]!.reqGetReward(1);
  expect([WholeRangeCtrl.ins.redPoint, activity.isRed]).toEqual([false, false]);

  game.tap(panel.btn1);
  expect(await game.answer(false)).toBe('是否花费500钻石抽取10次');
  // Refusing the question leaves only the free draw counted.
  expect(activity.todayNum).toBe(1);
  game.tap(panel.btn1);
  await game.answer(true);
  await turned();
  const result = game.opened(ActivityWholeSureView)!;
  expect([result.boxItem.numChildren, result.lblCost.text]).toEqual([10, '500']);
  game.tap(result.btnCall);
  await game.answer(true);
  // 1 free draw, 10 from `btn1` and 10 from `btnCall` make 21.
  expect(activity.todayNum).toBe(21);
  await turned();
  // The test doesn't close the last result popup, so it must have gone by itself within these 11
  // seconds.
  game.frames(11_000);
  expect(game.opened(ActivityWholeSureView)).toBeUndefined();
  game.skip(DAY);
  expect([activity.todayNum, activity.isRed]).toEqual([0, true]);
});

test("the pool of the server's wheel shows what other players have added and won", () => {
  const { player: rival } = guest('rival', 10);
  beginHall(game.player.world, Module.mergedServers);
  const poolNow = () => JSON.parse(runsOf(rival, 'WholeLottery')[0]!.content).num as number;
  const [before, { id, children }] = [poolNow(), activityOf<DataGroupWholeRange>('WholeLottery')];
  // The rival draws on the server alone; the player's client takes no part in it and must still
  // show the new pool when its panel opens.
  answers!.c_5805!(rival, id, children[0]!.subId, WheelOp.freeDraw, 1);
  // Checks only that the pool differs, not in which direction: a draw adds to it but can also win
  // a share of it.
  expect(poolNow()).not.toBe(before);
  const { fntPool } = panelOn<ActivityWholeLotteryView>(Module.mergedServers, 'WholeLottery');
  expect(fntPool.text).toBe(String(poolNow()));
});

test("the places of the server's wheel are those that its rows name", () => {
  const panel = panelOn<ActivityWholeLotteryView>(Module.mergedServers, 'WholeLottery');
  const activity = activityOf<DataGroupWholeRange>('WholeLottery');
  const [first] = activity.activeNodeList;
  // Moves the first row to place 9. The wheel then has ten cells, 0 to 9: no row names place 8, so
  // that cell stays empty, and the last one shows the moved row's reward.
  first!.posIndex = 9;
  panel.setData(activity);
  const items = panel.grpItem.children.map((cell) => (cell as ScoreTurnItemRender).item.info?.cfg.id);
  expect([items.length, items[8], items[9]]).toEqual([10, undefined, first!.rewards[0]!.cfg.id]);
});

test('the score wheel gives points for each draw and tells the chances', async () => {
  const panel = panelOn<ActivityScoreTurnTableView>(Module.bargains, 'ScoreTurntable');
  game.tap(panel.btnRate);
  const rates = game.opened(ActivityProbabilityShowView)!;
  expect((rates.list.rowAt(0) as unknown as { lblRate: { text: string } }).lblRate.text).toBe('30%');
  rates.close();
  panel.checkAni.selected = true;
  const before = countOf(game.player, 1);
  game.tap(panel.btn0);
  expect([countOf(game.player, 41), countOf(game.player, 1)]).toEqual([10, before]);
  game.opened(AlertRwdGetView)?.close();
  game.tap(panel.btn1);
  await game.answer(true);
  // One draw gave 10 points, and ten more give 100, hence 110.
  expect([countOf(game.player, 41), panel.listLog.itemCount]).toEqual([110, 16]);
});

test('an unknown item leaves its place on the score wheel empty', () => {
  const record = new ActivityIntegralDrawSvrCfg().create({
    id: 1,
    reward: '1:5,987654:1,2:5',
    weight: '1,1,1',
  });
  rowsIn(activityOf('ScoreTurntable'), [record]);
  const { grpItem } = panelOn<ActivityScoreTurnTableView>(Module.bargains, 'ScoreTurntable');
  const items = grpItem.children.map((cell) => (cell as ScoreTurnItemRender).item.info?.cfg.id);
  // The cell must stay. Without it, the third item would slip from index 2 to 1, while `Draw.slot`
  // names slots by index.
  expect(items).toEqual([1, undefined, 2]);
});

/**
 * Replaces the activity's nodes by the given rows. The cast lets rows leave out columns, so the
 * compiler doesn't notice a missing or misspelt one.
 */
const rowsIn = <A extends DataActivity>(activity: A, rows: readonly object[]): A => {
  activity.createNodeList(rows as never);
  return activity;
};

test('groups of a lucky wheel may leave out numbers, and all won leaves the last one', () => {
  const wheel = rowsIn(new DataGroupTurntable(1), [
    { id: 1, group: 3, turntableType: 1 },
    { id: 2, group: 1, turntableType: 1 },
    { id: 3, group: 3, turntableType: 2 },
  ]);
  expect(wheel.currentGroup?.group).toBe(1);
  // Places are counted within each group, in row order: the two rows of group 3 get 0 and 1,
  // although the row of group 1 lies between them.
  expect(wheel.children.map(({ posIndex }) => posIndex)).toEqual([0, 0, 1]);
  for (const node of wheel.children) node.state = 2;
  expect(wheel.currentGroup?.group).toBe(3);
  // Group 3 has two rows but only one spin, as its final reward is no slot. The unused number 2
  // gives zeros instead of an error.
  expect([1, 2, 3].map((group) => [wheel.getGroupNum(group), wheel.getHasTurnTimes(group)])).toEqual([
    [1, 1],
    [0, 0],
    [2, 1],
  ]);
  const empty = new DataGroupTurntable(2);
  expect([empty.currentGroup, empty.activeNodeList]).toEqual([undefined, []]);
});

test("the server's wheel shows its first group, or else the last one", () => {
  const row = (id: number, rewardGroup: number, posIndex = 0) => ({ id, rewardGroup, posIndex });
  const wheel = rowsIn(new DataGroupWholeRange(1), [row(1, 2), row(2, 1, 5), row(3, 1, 0)]);
  wheel.children[0]!.state = 1;
  // The shown places belong to group 1, although `currentGroup` is 2, and they keep the order of
  // the rows instead of being sorted.
  expect(wheel.activeNodeList.map(({ posIndex }) => posIndex)).toEqual([5, 0]);
  expect([wheel.currentGroup?.group, wheel.posCfgById(2)?.posIndex, wheel.posCfgById(9)]).toEqual([
    2,
    5,
    undefined,
  ]);
  // There is no group 1 here, so the wheel shows the last group, 3, whose only row has the id 2.
  const other = rowsIn(new DataGroupWholeRange(2), [row(1, 2), row(2, 3)]);
  expect([other.activeNodeList[0]?.subId, other.currentGroup?.group]).toEqual([2, 3]);
});
