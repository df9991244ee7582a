/*
 * Runs the red packets against the test host: the tests open views, tap or post events, then
 * compare what is visible with the messages sent. `tell` pushes a round's state to the player as
 * the server would, while `enter` and `play` move him onto the field and between kinds of play.
 * The falling tip and the page are linked, since opening the page removes the tip until a new
 * round.
 */
import { expect, test } from 'vitest';
import { app, observer } from '#pub';
import { MAIN_VIEW_READY, PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { lcenterBtnModel } from '#module/main/LittleCenterBtnModel';
import { MainCenterLittleView } from '#module/main/MainCenterLittleView';
import { answers as activityAnswers } from '#host/server/activity/activity';
import { roleOf } from '#host/server/login';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { ActivityRedPacketView } from './ActivityRedPacketView.ts';
import { DailyRedPacketView } from './DailyRedPacketView.ts';
import { redPacketModel } from './RedPacketModel.ts';
import { RedPacketTipView } from './RedPacketTipView.ts';

const game = useGame(import.meta.dirname);
const MINUTE = 60_000;

/**
 * Fields of `round` override the defaults because they are spread last, so a test names only what
 * matters to it. The content travels as a JSON string, and the id must be that of the running
 * activity, so `redData` has to exist before the call.
 */
const tell = (round: object): void => {
  const content = {
    roundId: 3,
    maxRound: 9,
    nextTime: svrTmModel.serverTime + MINUTE,
    panelState: 1,
    ...round,
  };
  game.player.send(5802, {
    promotions: [{ id: redPacketModel.redData!.id, content: JSON.stringify(content) }],
  });
};
/**
 * A sent entry holds the name, then the arguments, so the third element is the operation: 0 for
 * the round's own packet, 1 for the extra one.
 */
const operations = () => game.sent.filter(([name]) => name === 'c_4202').map(([, , operation]) => operation);

test('a packet is grabbed once in a round, and the next round has another', () => {
  const page = ui.show(ActivityRedPacketView);
  expect([page.grp0.visible, page.grp1.visible]).toEqual([true, false]);
  game.tap(page.btn);
  expect(operations()).toEqual([0]);
  expect([page.grp0.visible, page.grp1.visible, page.grpTime.visible]).toEqual([false, true, true]);
  expect(page.listLog.dataProvider).toBeTruthy();
  expect(redPacketModel.redData!.ranks!.at(-1)!.value).toBe(redPacketModel.currentRedValue);
  game.skip(10 * MINUTE);
  expect(page.grp0.visible).toBe(true);
});

test('whoever taps later gets the next packet, and sees who was first', () => {
  const bo = guest('Bo', 100).player;
  // Calls the host's handler directly in Bo's name, so his grab is already recorded when the
  // player taps.
  activityAnswers!.c_4202!(bo, redPacketModel.redData!.id, 0, 0);
  game.tap(ui.show(ActivityRedPacketView).btn);
  // Ranks are kept oldest first, so the last two are Bo and then the player.
  const [first, second] = redPacketModel.redData!.ranks!.slice(-2);
  expect(first!.playerName).toBe('Bo');
  expect(second).toEqual({ playerName: roleOf(game.player).name, value: redPacketModel.currentRedValue });
  expect(second!.value).not.toBe(first!.value);
});

test('the extra packet takes a recharge', () => {
  const page = ui.show(ActivityRedPacketView);
  game.tap(page.btnExtra);
  expect(game.toasts).toEqual(['需要充值才可领取额外红包']);
  // The tap is refused with a toast before anything is sent.
  expect(operations()).toEqual([]);
  tell({ extraState: 1 });
  game.tap(page.btnExtra);
  expect(operations()).toEqual([1]);
  tell({ extraState: 2 });
  expect([page.btnExtra.visible, page.imgHas.visible]).toEqual([false, true]);
});

test('after the last round nothing is waited for', () => {
  const page = ui.show(ActivityRedPacketView);
  tell({ roundId: 9, nextTime: 0 });
  expect([page.grpTime.visible, page.lblMax.visible, page.btnExtra.label]).toEqual([false, true, '已结束']);
});

test('the log has the newest first, and stays when a message brings none', () => {
  const page = ui.show(ActivityRedPacketView);
  const ranks = ['甲', '乙'].map((playerName, value) => ({ playerName, value }));
  tell({ ranks });
  // This message has no `ranks` at all, so the list can only still be filled if the earlier ranks
  // were kept. Row 0 is then 乙, the last of the two.
  tell({});
  expect(page.listLog.rowAt(0)!.data).toEqual(ranks[1]);
});

const play = (type: number): void => {
  // Set before the event goes out, so that a listener reading the model finds the new type.
  userModel.playsType = type;
  observer.post(PLAY_CHANGED, type);
};
const tip = () => ui.getViewByName(RedPacketTipView)!;
/** The main screen is there, on the field. */
const enter = (): void => {
  game.unlock(63);
  userModel.playsType = Play.stage;
  observer.post(MAIN_VIEW_READY);
};

test('a falling packet takes no tap before it has landed', () => {
  const page = () => ui.getViewByName(ActivityRedPacketView)?.stage;
  enter();
  const { grp } = tip();
  game.frames(500);
  // y grows downwards, so a smaller value means the packet is still above its landing place. The
  // 450 matches `ABOVE_BOTTOM` in the tip's view.
  expect(tip().y).toBeLessThan(app.stageHeight - 450);
  game.tap(grp);
  expect(!!page()).toBe(false);
  game.frames(300);
  expect(tip().y).toBe(app.stageHeight - 450);
  game.frames(8 * 150);
  expect(grp.rotation).toBe(0);
  game.tap(grp);
  expect(!!page()).toBe(true);
});

test('beside a row of tips a packet leaves the middle of the field free', () => {
  enter();
  lcenterBtnModel.checkBtns(0);
  lcenterBtnModel.checkBtns(1);
  game.frames(3000);
  const row = ui.getViewByName(MainCenterLittleView)!;
  // The tip's lower right corner meets the row's lower left one.
  expect([tip().x + tip().width, tip().y + tip().height]).toEqual([row.x, row.y + row.height]);
  row.close();
});

test('a packet falls onto the field, not into fights, and not again once it was seen', () => {
  enter();
  expect(!!tip().stage).toBe(true);
  play(Play.worldBoss);
  expect(!!tip().stage).toBe(false);
  play(Play.stage);
  expect(!!tip().stage).toBe(true);
  // Opening the page is enough to count as seen; closing it doesn't bring the tip back.
  ui.show(ActivityRedPacketView).close();
  expect(!!tip().stage).toBe(false);
  tell({ roundId: 4, panelState: 0 });
  expect(!!tip().stage).toBe(true);
});

test('news of another activity does not let an unanswered grab be sent again', () => {
  game.withhold('c_4202');
  redPacketModel.grab();
  game.player.send(4204, { activities: [] });
  game.player.send(5802, { promotions: [{ id: 2524, content: '{}' }] });
  // The first grab is still unanswered, so this one must send nothing, whatever other activities
  // reported in between.
  redPacketModel.grab();
  expect(game.sent).toHaveLength(1);
});

test('after the packet was shown, the activity hall leads back to the page', () => {
  game.unlock(63);
  game.tap(ui.show(DailyRedPacketView));
  expect(ui.getViewByName(ActivityRedPacketView)?.stage).toBeTruthy();
});
