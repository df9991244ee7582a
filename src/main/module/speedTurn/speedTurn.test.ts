/*
 * Plays the speed turn activity from end to end: views are opened as in the game, tapped or called
 * directly, and checked together with the controller and the messages that went out. Helpers open
 * a panel through its activity link and pick one kind of message out of `game.sent`. `game.player`
 * is the server's side of the same player, so a test can change his state there or push a message
 * to the client. State written straight into the server's part reaches the client after
 * `board().operate(9)` or with the next request, so the write has to come first. Time passes only
 * where a test calls `game.frames` or `game.skip`.
 */
import { Module } from '#core/jumps/modules';
import { expect, test } from 'vitest';
import { CARDS, SpeedItem } from '#host/content/speedTurn';
import { bonusOf, countOf, grant, spend, stock } from '#host/server/bag';
import { DAY } from '#host/world/clock';
import { useGame } from '#test/game';
import { getTimer } from '#engine';
import { observer } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityKey } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { mailModel } from '#module/mail/MailModel';
import type { Component } from '#core/views/Component';
import { STATE_AGAIN } from '#core/events';
import { Currency } from '#core/items/currencies';
import { ui } from '#core/views/UIMgr';
import { ActivityAdventureView, ActivityCenterMsgTipView } from './ActivityAdventureView.ts';
import { ActivityExploreRwdView } from './ActivityExploreRwdView.ts';
import { ActivityPrivilegeView } from './ActivityPrivilegeView.ts';
import { ActivitySpeedExShopView, type ActivitySpeedCardShopView } from './ActivitySpeedCardShopView.ts';
import { ActivitySpeedFoodieView } from './ActivitySpeedFoodieView.ts';
import type { ActivitySpeedItemRender } from './ActivitySpeedItemRender.ts';
import { ActivitySpeedMaskView } from './ActivitySpeedMaskView.ts';
import {
  ActivitySpeedShopMallView,
  type ActivitySpeedPointsMallView,
} from './ActivitySpeedPointsMallView.ts';
import type { ActivitySpeedRankView } from './ActivitySpeedRankView.ts';
import { ActivitySpeedTmView } from './ActivitySpeedTmView.ts';
import type { ActivitySpeedTurnBoardView } from './ActivitySpeedTurnBoardView.ts';
import type { DataSpeedTurnTable } from './DataSpeedTurnTable.ts';
import type { DataSpeedTurnTableRank } from './DataSpeedTurnTableRank.ts';
import { CARD_LANDED } from './events.ts';
import { placeOnRing } from './ring.ts';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import { CARD_GOODS } from './tables.ts';

/**
 * Several tests compare `toasts` or `answersSent()` with a complete list, so they hold only if
 * nothing from an earlier test is left in them.
 */
const game = useGame(import.meta.dirname, { closesRewards: true, also: ['festival', 'comment'] });
/**
 * Long enough for the board to finish showing a roll, ten at once included; the tests read the
 * idle state after it.
 */
const LONG = 30_000;

/**
 * The link has to be followed first, because the panel is read from the hall that is open
 * afterwards. `P` is not checked against `type`: a caller that names the wrong view gets no error
 * from the compiler.
 */
function panelOn<P>(type: ActivityKey): P {
  ActivityUtils.linkActivity(Module.speedTurn, type);
  return (BackplaneView.ins().moduelView as Hall).panel as P;
}
const openBoard = () => panelOn<ActivitySpeedTurnBoardView>('SpeedTurntable');
/**
 * Looked up anew on each call, so a test doesn't hold on to data that has been replaced.
 */
const board = (): DataSpeedTurnTable => activityModel.getDataByType<DataSpeedTurnTable>('SpeedTurntable')!;
/**
 * Compares the id as well, so a request of the same name for another activity isn't counted. The
 * arguments of the operation start at index 2.
 */
const rollsSent = () => game.sent.filter(([name, id]) => name === 'c_5805' && id === board().id);

// The ring has 2 * (6 + 7) = 26 places. The indices are the corners and their neighbours, where a
// wrong comparison would show: 14 lies on the lower side, 19 - 14 = 5, hence [5, 7]; 20 is on the
// left side, 26 - 20 = 6, hence [0, 6]; 26 wraps round to the start.
test('the cells stand in a ring of 26 places, clockwise from the upper left', () => {
  expect([0, 6, 7, 13, 14, 19, 20, 25, 26].map(placeOnRing)).toEqual([
    [0, 0],
    [6, 0],
    [6, 1],
    [6, 7],
    [5, 7],
    [0, 7],
    [0, 6],
    [0, 1],
    [0, 0],
  ]);
});

test('the board opens again with the same cells, covered and without what a roll has left on them', () => {
  const cells = () => openBoard().grpItem.children as ActivitySpeedItemRender[];
  // Gathers whatever a roll can alter on a cell. `numChildren` is among it so that an effect still
  // attached to a cell is noticed, even if nothing else differs.
  const looks = (shown: readonly ActivitySpeedItemRender[]) =>
    shown.map(({ imgBg, item, img_new, imgFocus, numChildren }) => ({
      isCovered: imgBg.visible,
      showsItem: item.visible,
      isMarkedNew: img_new.visible,
      isLit: imgFocus.visible,
      lightScale: imgFocus.scale,
      numChildren,
    }));
  // Copied, because the group's own array can change when the board closes, and these cells are
  // compared with the later ones.
  const first = [...cells()];
  const clean = Array.from(first, () => ({
    isCovered: true,
    showsItem: false,
    isMarkedNew: false,
    isLit: false,
    lightScale: 1,
    numChildren: 1,
  }));
  expect(looks(first)).toEqual(clean);
  game.frames(1000);
  expect(first.filter(({ item }) => item.visible)).toHaveLength(26);

  // Closes the board while a cell is lit and fireworks show that another one has better goods now.
  game.player.send(5874, {
    activityId: board().id,
    type: 2,
    allPos: [{ posArray: [{ pos: [3] }] }],
    improved: [5],
    rewards: null,
  });
  // Small steps stop the clock as soon as a light is on, so that the board closes in the middle of
  // the show.
  while (!first.some(({ imgFocus }) => imgFocus.visible)) game.frames(20);
  ui.closeAllModule();
  const second = [...cells()];
  // 26 different objects in both lists together means that the second board uses the very cells of
  // the first. That is why leftovers would be seen at all.
  expect(new Set([...first, ...second]).size).toBe(26);
  expect(looks(second)).toEqual(clean);
  // Catches animations of the closed board that would still run and touch the cells again. The
  // cells are not yet uncovered at this point, so the same expectation holds.
  game.frames(100);
  expect(looks(second)).toEqual(clean);
});

test('single rolls may follow each other while the board shows them; ten at once have to wait', () => {
  const panel = openBoard();
  const before = SpeedTurnCtrl.ins.rolls;
  panel.sendSpeed();
  panel.sendSpeed();
  // The server answers within the call: both results are there before a frame has passed, and the
  // second is added to the first instead of replacing it.
  expect(panel.allPos).toHaveLength(2);
  panel.checkTen.selected = true;
  panel.sendSpeed();
  expect(game.toasts).toEqual(['正在掷骰中，请稍候']);
  // The refused request costs nothing. Only the two single rolls are taken off, and they bring 10
  // points each.
  expect([SpeedTurnCtrl.ins.rolls, SpeedTurnCtrl.ins.score]).toEqual([before - 2, 20]);
  game.frames(LONG);
  // A `type` of -1 means that the board shows no result.
  expect([panel.type, SpeedTurnCtrl.ins.isTween, panel.imgSlowRed.visible]).toEqual([-1, false, false]);
  expect(panel.txtHistory.text).toContain('获得');
  expect(rollsSent()).toHaveLength(2);
});

test('a roll that is made while the cells of ten rolls are lit is shown to its end', () => {
  const panel = openBoard();
  panel.checkTen.selected = true;
  panel.sendSpeed();
  // Without the name and the activity's id, the operation 3 remains with the number of rolls, 10.
  expect(rollsSent().at(-1)?.slice(2)).toEqual([3, 10, 0]);
  // `isTween` ends before the lights of the ten rolls go out. The next result arrives in this gap.
  while (SpeedTurnCtrl.ins.isTween) game.frames(50);
  panel.checkTen.selected = false;
  const activityId = board().id;
  // Thirty steps last longer than the lights, so the popup of the ten rolls opens while this
  // result is still being shown. It has no rewards of its own that could open one.
  const many = Array.from({ length: 30 }, () => ({ posArray: [{ pos: [3] }] }));
  game.player.send(5874, { activityId, type: 2, allPos: many, improved: [], rewards: null });
  while (!game.opened(AlertRwdGetView)) game.frames(50);
  // The lights of the ten rolls have gone out; the later result goes on.
  expect([panel.type, panel.allPos?.length, SpeedTurnCtrl.ins.isTween]).toEqual([2, 30, true]);
});

test('leaving the board while the cells of ten rolls are lit opens the popup with the rewards', () => {
  const panel = openBoard();
  panel.checkTen.selected = true;
  panel.sendSpeed();
  // No frame has passed since the roll, so the rewards are known but the board hasn't shown them
  // yet.
  ui.closeAllModule();
  expect(game.opened(AlertRwdGetView)?.rewardList.itemCount).toBeGreaterThan(0);
});

test('rewards that arrive after the player has left the board are shown in a popup', () => {
  const panel = openBoard();
  // Keeps the server from answering, as the result would otherwise be there before the board
  // closes. The test sends it by hand afterwards.
  game.withhold('c_5805');
  panel.sendSpeed();
  ui.closeAllModule();
  const answer = { activityId: board().id, type: 2, allPos: null, improved: [] };
  game.player.send(5874, { ...answer, rewards: [{ bType: 0, id: 1003, count: 5, extraParam: 0 }] });
  expect(game.opened(AlertRwdGetView)?.rewardList.itemCount).toBe(1);
});

test('what was asked while the connection was lost is asked again', () => {
  openBoard();
  // `splice` empties the log while reading it, so each call returns only what was sent since the
  // one before.
  const asked = () => game.sent.splice(0).filter(([name]) => name === 'c_5879' || name === 'c_5886');
  // Taken before the tab is opened, so that its requests fall into the time for which
  // `STATE_AGAIN` reports the connection as lost.
  const since = getTimer();
  const hall = BackplaneView.ins().moduelView as Hall;
  hall.showTab(activityModel.getDataByType('SpeedTurntableRank')!.id);
  // Throws away the first requests; what is found later can only be the repeated ones.
  asked();
  observer.post(STATE_AGAIN, since);
  game.frames(100);
  expect(
    asked()
      .map(([name]) => name)
      .sort(),
  ).toEqual(['c_5879', 'c_5886']);
});

test('ten rolls ask for as many as there are, and none for the ways to more', () => {
  const panel = openBoard();
  // With no chances left, the rolls come from the dice granted next. Their number has to stay
  // below ten, or the request wouldn't be cut down.
  game.player.part<{ chances: number }>('speedTurn', () => ({ chances: 0 })).chances = 0;
  grant(game.player, `${SpeedItem.dice}:1`);
  const { ins } = SpeedTurnCtrl;
  panel.checkTen.selected = true;
  board().operate(9);
  const had = ins.rolls;
  expect(had).toBeLessThan(10);
  panel.sendSpeed();
  expect(rollsSent().at(-1)?.slice(2)).toEqual([3, had, 0]);
  game.frames(LONG);
  const sent = game.sent.length;
  panel.sendSpeed();
  // With nothing left to roll, no message goes out at all; the view with the speed items opens
  // instead.
  expect([ins.rolls, game.sent.length]).toEqual([0, sent]);
  expect(game.opened(ActivitySpeedFoodieView)).toBeDefined();
});

test('a result of another activity is reported and not shown', () => {
  const panel = openBoard();
  game.player.send(5874, { activityId: 7, type: 2, allPos: [], improved: [], rewards: null });
  expect(panel.type).toBe(-1);
  // `splice` takes the expected report out of the list of faults.
  expect(game.faults.splice(0)).toEqual([expect.stringContaining('7')]);
});

test('the goods that the server has changed are taken over once, with their looks', () => {
  const activity = board();
  const [first, second] = activity.speedTurnItem.itemArr;
  expect(first!.rwd).toEqual({ key: 1003, value: 10 });
  // `pos` counts from 1, while `itemArr` starts at 0: `pos: 1` changes `first`.
  activity.qualityPos = [
    { pos: 1, id: 1003, count: 30 },
    { pos: 2, id: 1006, count: 7 },
  ];
  expect(activity.speedTurnItem.isSame).toBe(false);
  expect([first!.rwd, second!.rwd]).toEqual([
    { key: 1003, value: 30, value1: 6 },
    { key: 1006, value: 7 },
  ]);
  // The clone is equal but not the same object, so this passes only if the goods are compared by
  // content.
  activity.qualityPos = structuredClone(activity.qualityPos);
  expect(activity.speedTurnItem.isSame).toBe(true);
  // The assignment runs from right to left: `lastqualityPos` is already empty when `qualityPos` is
  // set.
  activity.qualityPos = activity.lastqualityPos = undefined;
  expect(activity.speedTurnItem.isSame).toBe(false);
});

test('a first card is shown and flies to its cell, which is marked until it is tapped', () => {
  const panel = openBoard();
  game.frames(1000);
  grant(game.player, `${CARDS[0]}:1`);
  const landed: number[] = [];
  // The listener has to be there before the roll, since an event that was posted earlier isn't
  // repeated.
  observer.on(CARD_LANDED, (index: number) => landed.push(index), game);
  panel.sendSpeed();
  while (!game.opened(ActivitySpeedMaskView)) game.frames(50);
  game.frames(LONG);
  // The event and `getChildAt` count cells from 0, `hasNewCard` from 1: index 2 and number 3 are
  // the same cell.
  expect(landed).toContain(2);
  expect(SpeedTurnCtrl.ins.hasNewCard(3)).toBe(true);
  game.tap(panel.grpItem.getChildAt(2)!);
  // The tap removes only the mark; the number of cards still agrees with the server's.
  expect([SpeedTurnCtrl.ins.hasNewCard(3), SpeedTurnCtrl.ins.getNumByItemId(CARDS[0])]).toEqual([
    false,
    countOf(game.player, CARDS[0]),
  ]);
});

/** Puts an adventure on the player's board. */
function adventure(id: number, since = 0) {
  const state = game.player.part<{ events: object[]; rolls: number }>('speedTurn', () => ({
    events: [],
    rolls: 0,
  }));
  // Replaces the whole list, so the new adventure is surely `events[0]`. The popup gets the
  // client's copy of it, which exists only after `operate(9)`.
  state.events = [{ id, endTime: 4e12, since }];
  board().operate(9);
  return ui.popup(ActivityAdventureView, { params: [board().events[0]!] });
}
/**
 * Leaves the adventure's id and the chosen option of each answer.
 */
const answersSent = () => game.sent.filter(([name]) => name === 'c_5875').map((sent) => sent.slice(2));

test('a payment needs enough, and is made once, when its result closes', () => {
  openBoard();
  const { player } = game;
  // Spends all that the player has of this item, so the price can't be met whatever he starts
  // with.
  spend(player, [{ key: 16, value: countOf(player, 16) }]);
  const poor = adventure(7);
  game.tap(poor.btnCurrencySure);
  expect([poor.grpCurrencyType.visible, game.toasts]).toEqual([true, ['活动积分不足']]);
  poor.close();

  stock(player, '1:200');
  const view = adventure(1);
  const [diamonds, crystals] = [countOf(player, 1), countOf(player, 1006)];
  // This tap only turns to the result. The answer goes out with the button on the result, so the
  // balance is compared after that one.
  game.tap(view.btnCurrencySure);
  expect([view.grpCurrencyResultType.visible, answersSent()]).toEqual([true, []]);
  game.tap(view.btnCurrencyResultSure);
  expect(answersSent()).toEqual([[1, 1]]);
  expect([countOf(player, 1), countOf(player, 1006)]).toEqual([diamonds - 200, crystals + 20]);
  expect(board().events).toEqual([]);
});

test('a condition gives its reward only when it is met', () => {
  openBoard();
  const view = adventure(2);
  game.tap(view.btnPowerSure);
  expect([view.grpPowerType.visible, game.toasts]).toEqual([true, ['条件未达成']]);
  view.close();
  // The same adventure with `since` at -10 instead of 0 meets its condition, and the button offers
  // the reward.
  const met = adventure(2, -10);
  expect(met.btnPowerSure.label).toBe('领取奖励');
  game.tap(met.btnPowerSure);
  game.tap(met.btnPowerResultSure);
  // One answer in all: the tap on the unmet condition has sent nothing.
  expect([answersSent(), board().events]).toEqual([[[2, 1]], []]);
});

test('a question shows all of its text, is answered once, and closes when it was judged', () => {
  openBoard();
  const view = adventure(3);
  // The text is spread over two fields. Joined, they must give the whole question, with no
  // character lost or doubled where it is divided.
  const asked = view.txtAnswerOneDes.text + view.txtAnswerTwoDes.text;
  expect([asked, view.img_AnswerFgx.visible]).toEqual([
    '在极速转盘的棋盘上，骰子一共可以停留在多少个不同的格子里？',
    true,
  ]);
  // While the answer is held back the question stays open, which leaves time for a second click.
  game.withhold('c_5875');
  view.clickOptions({ index: 2, des: '' });
  view.clickOptions({ index: 0, des: '' });
  expect([answersSent(), game.toasts]).toEqual([[[3, 2]], ['您已经回答过了']]);
  game.player.send(5876, { eventId: 3, option: 2, rewards: null });
  // The message names only the option that was chosen, 2, yet option 0 gets marked as right: the
  // view finds the right one without the server's message.
  const marks = Array.from({ length: 4 }, (_, i) => view.listOption.rowAt(i)!.data);
  expect(
    marks
      .filter(({ mark }) => mark)
      .map(({ index, mark }) => [index, mark])
      .sort(),
  ).toEqual([
    [0, 'right'],
    [2, 'wrong'],
  ]);
  game.frames(2000);
  // The selection has to return to -1, or the next question would look as if it had been answered.
  expect([game.opened(ActivityAdventureView), SpeedTurnCtrl.ins.selectedIndex, answersSent().length]).toEqual(
    [undefined, -1, 1],
  );
  const short = adventure(6);
  expect([short.txtAnswerTwoDes.text, short.img_AnswerFgx.visible]).toEqual(['', false]);
});

test('the time accelerator runs until midnight and then gives its rolls once', () => {
  openBoard();
  const hourglass = ui.popup(ActivitySpeedTmView);
  expect([board().isTm, hourglass.txtCount.text]).toEqual([true, '停止后可领取10次掷骰机会']);
  hourglass.close();
  game.skip(DAY);
  expect(board().isTmReady).toBe(true);
  openBoard();
  const before = SpeedTurnCtrl.ins.rolls;
  ui.popup(ActivitySpeedTmView);
  game.frames(5000);
  // `isTm` is true again after the rolls were given: the accelerator is already running for the
  // next time.
  expect([SpeedTurnCtrl.ins.rolls - before, board().isTm, game.toasts]).toEqual([
    10,
    true,
    ['获得10次掷骰机会'],
  ]);
});

test('a time accelerator that is watched at midnight gives its rolls, too', () => {
  openBoard();
  // `leftTm` is in seconds and `skip` takes milliseconds. This stops five seconds before the end,
  // and the 10,000 below carry the open view past it.
  game.skip((SpeedTurnCtrl.ins.leftTm - 5) * 1000);
  const hourglass = ui.popup(ActivitySpeedTmView);
  expect(hourglass.lblTm.visible).toBe(true);
  game.frames(10_000);
  expect([!!hourglass.stage, game.toasts]).toEqual([false, ['获得10次掷骰机会']]);
  expect(hourglass.grpEff.numChildren).toBe(0);
});

test('speed items give rolls, and the list comes and goes with them', () => {
  openBoard();
  const view = ui.popup(ActivitySpeedFoodieView);
  const { ins } = SpeedTurnCtrl;
  const before = ins.rolls;
  // `map` returns a plain `number[]`, so the cast tells the compiler that there are exactly two
  // counts.
  const [gears, cores] = [SpeedItem.gear, SpeedItem.core].map((id) => countOf(game.player, id)) as [
    number,
    number,
  ];
  const row = view.list.rowAt(0)!;
  row.numChoose.curVal = gears;
  // The label already adds the rolls of the chosen number, one for each gear, before any is used.
  expect(view.lblSpeedCount.text).toBe(`掷骰机会：${before + gears}`);
  game.tap(row.btnUse);
  expect(ins.rolls).toBe(before + gears);
  board().operate(5, SpeedItem.core, cores);
  expect(view.skinName).toBe('ActivitySpeedNoFoodieSkin');
  // A core gives five rolls, a gear one.
  expect(view.lblSpeedCount.text).toBe(`掷骰机会：${before + gears + 5 * cores}`);
  grant(game.player, `${SpeedItem.gear}:2`);
  expect([view.skinName, view.list.itemCount]).toEqual(['ActivitySpeedFoodieSkin', 1]);
});

test('what the spirit has found is handed over when its box is tapped', () => {
  const panel = openBoard();
  panel.checkRwdStatus([1], []);
  expect([panel.txtRwd2.text, panel.grpCqtips.visible]).toEqual(['精灵找到了道具！', true]);
  // The text names everything in the first list, although 1 is in the second one, too.
  panel.checkRwdStatus([1, 2], [1]);
  expect(panel.txtRwd2.text).toBe('精灵找到了道具和卡片！');
  game.frames(2100);
  expect(panel.grpCqtips.visible).toBe(false);
  game.tap(panel.boxSpirit);
  expect(game.toasts).toHaveLength(1);
  panel.checkTen.selected = true;
  panel.sendSpeed();
  expect(board().finds).toContain(1);
  game.frames(LONG);
  // Either popup may be missing, depending on what the rolls brought; those that are open are
  // closed before the finds are handed over.
  for (const view of [AlertRwdGetView, ActivitySpeedMaskView]) game.opened<Component>(view)?.close();
  board().operate(4);
  expect(game.opened(ActivityExploreRwdView)?.rwdList.itemCount).toBeGreaterThan(0);
  expect(board().finds).toEqual([]);
});

test('a purchase in the mall opens the cells below it; its second tab wants the privilege card', async () => {
  const { ins } = SpeedTurnCtrl;
  const view = panelOn<ActivitySpeedPointsMallView>('SpeedTurntableStore');
  const row = (tab: number, grid: number) => ins.mall!.getTab(tab).find((one) => one.grid === grid)!;
  const closed = { select: false, filter: false, red: false };
  // At first only the top cell of the first tab can be bought. It isn't marked red, because the
  // player lacks the points.
  expect([ins.itemState(row(1, 1)), ins.itemState(row(1, 2)), ins.itemState(row(2, 1))]).toEqual([
    { select: true, filter: true, red: false },
    closed,
    closed,
  ]);
  const popup = ui.popup(ActivitySpeedShopMallView, { params: [row(1, 1)] });
  game.tap(popup.btnSure);
  expect(game.toasts).toEqual(['转盘积分不足']);
  // Writes into the server's own object; the client learns of the points through `operate(9)`.
  Object.assign(
    game.player.part('speedTurn', () => ({})),
    { score: 100 },
  );
  board().operate(9);
  expect(ins.isMallTabRed(1)).toBe(true);
  game.tap(popup.btnSure);
  // The goods cost 20 points, so 100 become 80. The popup is still the one in which the first
  // attempt failed.
  expect([ins.score, ins.gridPos(1, 1)]).toEqual([80, 1]);
  expect([ins.itemState(row(1, 1)).select, ins.itemState(row(1, 2)).select]).toEqual([false, true]);
  expect(view.txtleague.text).toBe('转盘积分：80');

  game.tap(ui.popup(ActivityPrivilegeView).btnRecharge);
  await game.pay();
  expect([board().isCard, ins.itemState(row(2, 1)).select]).toEqual([true, true]);
  expect(game.opened(ActivityPrivilegeView)?.img_yyy.visible).toBe(true);
});

test('cards are exchanged singly or by count, and open the next card', () => {
  for (const card of CARDS.slice(0, 4)) grant(game.player, `${card}:5`);
  const { ins } = SpeedTurnCtrl;
  const view = panelOn<ActivitySpeedCardShopView>('SpeedTurntableCardShop');
  expect(ins.speedTurnShopRed(1)).toBe(true);
  const row = view.list.rowAt(0)!;
  expect(row.listPrice.itemCount).toBe(2);
  game.tap(row.btnExchange);
  const popup = game.opened(ActivitySpeedExShopView)!;
  // Two of each card are needed for one exchange, so five cards allow two. That leaves 5 - 2 * 2 =
  // 1.
  expect(popup.numChoose.maxVal).toBe(2);
  popup.numChoose.curVal = 2;
  game.tap(popup.btnBuy);
  expect([ins.getNumByItemId(CARDS[0]), ins.getShopByItemId(row.data.id)]).toEqual([1, 2]);
  game.opened(AlertRwdGetView)?.close();

  // The player owns five of the fourth card as well, but its shop is still locked and so shows no
  // red mark.
  expect([ins.unlockShop, ins.speedTurnShopRed(4)]).toEqual([[1, 2, 3], false]);
  game.tap(view.listTab.rowAt(2)!);
  // A function, because the row has to be fetched again after the exchange has changed the list.
  const last = () => view.list.rowAt(view.list.itemCount - 1)!;
  view.list.scrollToIndex(view.list.itemCount - 1);
  expect([last().btnExchange.label, last().imgHas.visible]).toEqual(['解锁', false]);
  ins.sendShop(last().data.id);
  expect([ins.unlockShop, last().imgHas.visible, last().btnExchange.visible]).toEqual([
    [1, 2, 3, 4],
    true,
    false,
  ]);
});

test('every player holds the best place whose points he has reached', () => {
  const view = panelOn<ActivitySpeedRankView>('SpeedTurntableRank');
  const { rankList } = activityModel.getDataByType<DataSpeedTurnTableRank>('SpeedTurntableRank')!;
  // `rankList` has an entry for each of the 20 places, held or not; the `?? 0` below turns the
  // vacant ones into zeros that `filter` drops.
  expect([rankList.length, rankList[0]?.value, rankList[2]?.value]).toEqual([20, 5200, 2800]);
  // The player with 2400 points is the fourth; nobody with fewer than 300 has a place.
  expect(rankList.map((place) => place?.playerId ?? 0).filter(Boolean)).toHaveLength(10);
  expect([view.boxEmpty.visible, view.listRank.itemCount, view.lblMyRank.text]).toEqual([false, 4, '未上榜']);
  expect(view.listRank.rowAt(2)?.lblLook.visible).toBe(true);
  // A ranking of another activity. Its `ownRank` of 1 would replace the 0 if the id weren't
  // compared.
  game.player.send(5880, {
    activityId: 9,
    ownRank: 1,
    ownScore: 1,
    name: '',
    value: 0,
    playerInfo: null,
    info: null,
  });
  expect(SpeedTurnCtrl.ins.ownRank).toBe(0);
});

// 100 points are below the 300 that any place needs. 5100 miss the first place, whose holder has
// 5200, but suffice for the second.
test.each([
  [100, '未上榜'],
  // Seven players have more points, but the places 5 to 10 need at least 1000.
  [950, '11'],
  [5100, '2'],
])('with %i points the player reads the place that is paid: %s', (total, place) => {
  // Set before the panel opens, because opening it is what fetches the ranking.
  game.player.part('speedTurn', () => ({ total: 0 })).total = total;
  expect(panelOn<ActivitySpeedRankView>('SpeedTurntableRank').lblMyRank.text).toBe(place);
});

test('cards that arrive after the player has left the mall are shown in the usual popup', () => {
  const row = SpeedTurnCtrl.ins.mall!.getTab(1).find(({ type }) => type === CARD_GOODS)!;
  game.player.send(5892, { rowId: row.id, rewards: bonusOf(`${CARDS[0]}:1`) });
  expect(game.opened(AlertRwdGetView)).toBeTruthy();
});

test('the places are paid by mail when the ranking ends', () => {
  // Enough points for the second place and for its extra reward.
  game.player.part('speedTurn', () => ({ total: 0 })).total = 5100;
  const mails = () => mailModel.getMailArr()!.filter(({ title }) => title === '积分排行奖励');
  // Stops one day early to prove that nothing is paid before the end. The next day must bring
  // exactly one mail.
  game.skip(11 * DAY);
  expect(mails()).toEqual([]);
  game.skip(DAY);
  expect(mails().map(({ message }) => message)).toEqual([expect.stringContaining('第2名')]);
  expect(mails()[0]?.fj?.map(({ id, count }) => [id, count])).toContainEqual([Currency.diamond, 400]);
});

test('packs are paid for and then collected; a free one is taken once', async () => {
  const view = panelOn<{
    list: {
      rowAt(
        at: number,
      ): { btnGet: Component & { label: string }; imgGet: Component; lblLimit: Component } | undefined;
    };
  }>('DirectBuyGift');
  // Finds a row by its button's label, since the label tells the state of a pack and rows may move
  // when that state changes.
  const rowOf = (label: string) =>
    [0, 1, 2, 3, 4, 5].map((at) => view.list.rowAt(at)).find((row) => row?.btnGet.label === label);
  const before = countOf(game.player, SpeedItem.core);
  game.tap(rowOf('免费领取')!.btnGet);
  // Counts as taken whether the row is gone or only its button is hidden.
  expect([countOf(game.player, SpeedItem.core), rowOf('免费领取')?.btnGet.visible ?? false]).toEqual([
    before + 1,
    false,
  ]);
  game.tap(rowOf('3元')!.btnGet);
  await game.pay();
  // Paying alone gives nothing yet; it turns the label into the one for collecting. This tap
  // brings two cores, which with the free one makes three.
  game.tap(rowOf('领取')!.btnGet);
  expect(countOf(game.player, SpeedItem.core)).toBe(before + 3);
});

test('a message tip is as large as its text, with a margin', () => {
  // Eighty characters are too many for one line, so the limit of 520 on the width comes into play.
  const tip = ui.popup(ActivityCenterMsgTipView, { params: ['回答正确'.repeat(20)] });
  game.frames(100);
  expect([tip.width - tip.lblMsg.width, tip.height - tip.lblMsg.height]).toEqual([14, 14]);
  expect(tip.lblMsg.width).toBeLessThanOrEqual(520);
  // Nobody closes the tip; it has to leave the stage by itself.
  game.frames(2000);
  expect(tip.stage).toBeFalsy();
});
