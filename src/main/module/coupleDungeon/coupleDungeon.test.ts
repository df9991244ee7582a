/*
 * Plays the couple's dungeon from its entry page to the result page, and feeds single messages to
 * the views where a whole fight isn't needed. `game.frames` moves the time on in milliseconds, so
 * the waits are matched to the durations in the views, such as the 5 seconds before the assistant
 * acts. `game.settle` is awaited where a result page opens asynchronously. `game.fieldsOf` gives
 * the requests that were sent, which also proves that one was not sent.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { Ev } from '#engine';
import { clock } from '#host/world/clock';
import { battleAsks } from '#battle/asks';
import { config } from '#core/tables/config';
import { assistantModel } from '#module/assistant/AssistantModel';
import { lanTxt, netSender } from '#pub';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { leavePlay } from '#module/main/exits';
import type { BattleWinView } from '#battle/result/BattleWinView';
import { trialAsks } from '#module/trial/trialAsks';
import { COUPLE_RED, TICKET } from './tables.ts';
import { wedFight } from './WedFightModel.ts';
import { WedFightView } from './WedFightView.ts';
import { WedFuBenView } from './WedFuBenView.ts';
import { WedSayView } from './WedSayView.ts';
import type { WinWedView } from './WinWedView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['marriage', 'trial', 'main'] });
useField();

/**
 * The couple's page is a child of the general win view, which is found by its field `grpContent`.
 * This fails if no result is open.
 */
const result = (): WinWedView =>
  (ui.popups.find((view) => 'grpContent' in view) as BattleWinView).grpContent.children[0] as WinWedView;
const STONE = 1225;
const tickets = (): number => itemModel.getCountById(TICKET);

test('a couple fights against the clock, sees its kills grow, and can sweep afterwards', async () => {
  game.unlock();
  const before = tickets();
  const view = ui.show(WedFuBenView);
  game.tap(view.btn_oper);
  game.frames(700);
  // 700 ms after the tap the strip must still be there, as it stays for a second after sliding in.
  expect(ui.getViewByName(WedSayView)?.stage).toBeTruthy();
  game.frames(300);
  expect([userModel.playsType, before - tickets()]).toEqual([Play.coupleDungeon, 1]);
  // A second request to enter during the fight must not take another ticket.
  netSender.c_8541();
  expect(before - tickets()).toBe(1);
  const display = ui.getViewByName(WedFightView)!;
  // Before the first kill the reward of the first rating is shown with the count 0.
  expect([display.grpCd.visible, display.lblNum.text, display.lblCount1.text]).toEqual([true, '0', '0']);
  game.frames(30_000);
  expect(wedFight.count).toBeGreaterThan(5);
  expect([display.lblNum.text, display.lblCount.text]).toEqual([
    String(wedFight.count),
    String(500 * wedFight.count),
  ]);
  // Together with the 30 seconds before, this goes past the end of the fight. The result opens
  // asynchronously, hence the wait after it.
  game.frames(32_000);
  await game.settle();
  game.frames(1000);
  const page = result();
  expect([page.lblWedCount.text, trialAsks.loveDungeon().todayChallenged]).toEqual([
    String(wedFight.count),
    1,
  ]);
  // The best rating is within reach of a strong player.
  expect(page.imgLvl.source).toBe('lacj_icon_1_png');
  game.tap(page.btnWedClose);
  game.frames(1000);
  // Closing the page sends `c_8546` once, with 0 for leaving, and brings the player back to the
  // stage.
  expect([game.fieldsOf('c_8546'), game.fieldsOf('c_1053'), userModel.playsType]).toEqual([
    [[0]],
    [],
    Play.stage,
  ]);
  // A sweep costs one ticket as well, and pays stones without a fight.
  const [left, stones] = [tickets(), itemModel.getCountById(STONE)];
  netSender.c_8554();
  expect(left - tickets()).toBe(1);
  expect(itemModel.getCountById(STONE)).toBeGreaterThan(stones);
});

test('leaving early asks first, and the player keeps his rewards', async () => {
  game.unlock();
  game.tap(ui.show(WedFuBenView).btn_oper);
  game.frames(10_000);
  // The promise isn't awaited, because the question it waits for is answered on the next line.
  void leavePlay();
  await game.answer(true);
  game.frames(500);
  // Leaving by choice counts as one of today's fights. After a lost connection, in the next test,
  // the count stays 0.
  expect([game.fieldsOf('c_8545').length, userModel.playsType, wedFight.todayChallenged]).toEqual([
    1,
    Play.stage,
    1,
  ]);
  game.frames(2000);
  expect(ui.getViewByName('RewardTipsView')?.stage).toBeTruthy();
});

test('a lost connection ends the fight and gives the ticket back', () => {
  game.unlock();
  const before = tickets();
  game.tap(ui.show(WedFuBenView).btn_oper);
  game.frames(5000);
  game.reconnect();
  game.frames(500);
  expect([tickets(), userModel.playsType, wedFight.todayChallenged]).toEqual([before, Play.stage, 0]);
});

// The columns are kills, rating, kills missing for the next rating, and the counts of the two
// rewards. With 30 kills, 25 are missing, so the next rating begins at 55. With 0 kills the
// picture is that of D, but its reward has the count 0 and the second one is hidden.
test.each([
  [0, 'D', 1, '0', undefined],
  [1, 'D', 14, '3', '1'],
  [30, 'B', 25, '10', '1'],
  [130, 'SSS', 0, '30', '10'],
  [131, 'SSS', undefined, '30', '10'],
])('with %i kills the display names rating %s', (count, rating, missing, reward, extra) => {
  const view = ui.popup(WedFightView);
  game.player.send(8543, { count });
  // The pictures are numbered from the best rating down: SSS is 1 and D is 7.
  const level = ['SSS', 'SS', 'S', 'A', 'B', 'C', 'D'].indexOf(rating) + 1;
  expect([view.lblNum.text, view.imgLvl.source]).toEqual([String(count), `lacj_icon_${level}_png`]);
  expect(view.lblDes.text).toBe(missing === undefined ? '' : `再击败${missing}只怪物提升评价`);
  expect([view.lblCount1.text, view.grp1.visible ? view.lblCount0.text : undefined]).toEqual([reward, extra]);
});

test('the countdown follows a new end with one timer, and goes with it', () => {
  const view = ui.popup(WedFightView);
  expect(view.grpCd.visible).toBe(false);
  game.player.send(8542, { endTime: clock.now + 5000 });
  // The later message brings an earlier end, and it must win: 2500 ms show as 2 seconds, and after
  // 3000 ms the countdown is gone.
  game.player.send(8542, { endTime: clock.now + 2500 });
  expect(view.lblCd.text).toBe('倒计时：2秒');
  game.frames(3000);
  expect(view.grpCd.visible).toBe(false);
});

test.each([
  ['after the assistant has requested the next fight, the result page sends nothing more', 0, 1e9, [[1]]],
  ['the assistant fights no more after the best rating, if the player wants that', 1, 1e9, []],
  ['the assistant fights no more when its service has run out', 0, 1000, []],
])('%s', async (_, isModest, serviceMs, requests) => {
  game.unlock();
  const entry = config.afkHelper.getCfgByProp('menuId', Module.coupleDungeon)!;
  // The second option, index 1, lets the assistant fight again. The first one differs between the
  // cases.
  const setting = { id: entry.id, isOpen: 1, index: [isModest, 1] };
  game.player.send(9702, { isOpen: 1, endTime: clock.now + serviceMs, settings: [setting] });
  // The record already holds the best rating, 1, which matters in the case where the player wants
  // to stop there.
  game.player.send(8540, { buyCount: 0, todayChallenged: 1, challenged: 1, highRating: 1 });
  vi.spyOn(assistantModel, 'getAssistantingByModuleId').mockReturnValue(true);
  game.withhold('c_8546');
  game.player.send(8544, { kills: null, ratings: null, rating: 7, highRating: 0 });
  await game.settle();
  // 5500 ms lie after the assistant's 5 seconds and well before the page closes by itself after
  // 32. A closed page is therefore the assistant's doing. In the first case closing must not add a
  // request to leave.
  game.frames(5500);
  const isClosed = !ui.popups.some((view) => 'grpContent' in view);
  expect({ requests: game.fieldsOf('c_8546'), isClosed }).toEqual({ requests, isClosed: !!requests.length });
});

test('without a ticket, a partner or purchases left no request is sent', () => {
  game.unlock();
  const view = ui.show(WedFuBenView);
  // With three purchases made, the next one is refused before a question or request. The dot
  // stays, as it depends on tickets and not on purchases.
  game.player.send(8540, { buyCount: 3, todayChallenged: 0, challenged: 0, highRating: 0 });
  game.tap(view.btn_buy);
  expect([game.toasts, redMgr.getKeyState(COUPLE_RED)]).toEqual([[lanTxt.k_1321], true]);
  vi.spyOn(itemModel, 'getCountById').mockReturnValue(0);
  game.tap(view.btn_oper);
  expect([game.toasts.at(-1), game.fieldsOf('c_8541'), game.fieldsOf('c_8537')]).toEqual([
    lanTxt.k_1319,
    [],
    [],
  ]);
  // This message ends the marriage. The button for buying goes, and the other one changes its
  // label.
  game.player.send(8513, {});
  expect([view.btn_buy.visible, view.btn_oper.label, wedFight.canEnter]).toEqual([
    false,
    lanTxt.k_1841,
    false,
  ]);
});

test('the banner leaves by itself, and at once with a tap', () => {
  for (const taps of [false, true]) {
    WedSayView.showView();
    const view = ui.getViewByName(WedSayView)!;
    // After 300 ms the strip has slid in and is waiting. A tap makes it leave within 100 ms, so at
    // 500 ms it is gone; untapped, it leaves after about 1200 ms.
    game.frames(300);
    if (taps) view.stage!.post(Ev.TAP);
    game.frames(200);
    expect(!!view.stage).toBe(!taps);
    game.frames(1200);
    expect(view.stage).toBeNull();
  }
});

test('a sweep shows what the couple gets on its page, once', () => {
  game.player.send(8547, { rewards: [{ bType: 0, id: 1, count: 5, extraParam: 0 }] });
  // The first call hands the rewards out and clears them, so the second gets an empty list.
  expect([battleAsks.coupleRewards().length, battleAsks.coupleRewards().length]).toEqual([1, 0]);
});
