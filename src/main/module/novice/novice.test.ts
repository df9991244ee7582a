/*
 * Plays the newcomer's windows and flights in a simulated game: the tests open views, tap buttons,
 * run the clock with game.frames() and compare what was sent, shown or left on the stage. Many
 * expectations sit just before and just after a limit, so a changed duration in the views shows up
 * here. The player and the game come from useNewcomer() and are shared by the whole file, and
 * small helpers raise the level and record the gift's button.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { battleAsks } from '#battle/asks';
import { STATE_AGAIN } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { ui } from '#core/views/UIMgr';
import { pay } from '#host/server/player';
import { goddessModel } from '#module/goddess/GoddessModel';
import { taskModel } from '#module/quest/TaskModel';
import { useNewcomer } from '#test/newcomer';
import { GodSelectView } from './choice/GodSelectView.ts';
import { QiYueView } from './choice/QiYueView.ts';
import { WingActPalView } from './choice/WingActPalView.ts';
import { FlyFunIconView } from './fly/FlyFunIconView.ts';
import { MaskView } from './fly/MaskView.ts';
import { PortNewOpenView } from './fly/PortNewOpenView.ts';
import { WingFlyView } from './fly/WingFlyView.ts';
import { GIFT_RED } from './gift/NewGodModel.ts';
import { NewGodView } from './gift/NewGodView.ts';
import { GODDESS_BOX, ROLE_TAB } from './parts.ts';
import { GodZhuFuView } from './story/banners.ts';
import { MainGodActView } from './story/MainGodActView.ts';
import { NewSkilleView } from './story/NewSkilleView.ts';

const player = useNewcomer(import.meta.dirname);
const { game } = player;

const DAY = 86_400_000;
const gainLevels = (exp: number): void => {
  pay(game.player, 3, exp);
  game.frames(600);
};

test('the goddess chooses herself 20 s after the last look at another one, and only once', () => {
  const view = ui.popup(GodSelectView);
  game.tap(view.god_head0);
  // Two of the twenty seconds remain, so the label holds a single digit.
  game.frames(18_000);
  expect(view.btnActive.label).toMatch(/^选择\(\d\)s$/);
  // Looking at another goddess starts the twenty seconds anew: 19 s later nothing has been sent,
  // and after 21 s it has.
  game.tap(view.img_left);
  game.frames(19_000);
  expect(game.sentOf('c_1309')).toEqual([]);
  game.frames(2000);
  expect([game.sentOf('c_1309'), view.stage]).toEqual([[['c_1309', 9]], null]);
  ui.popup(GodSelectView);
  expect([view.stage, game.toasts]).toEqual([null, ['你已经选择过女神了']]);
});

test('the contract is sent once, however often it is tapped, and waits five seconds for the goddess', () => {
  player.enter(90, 1);
  game.withhold('c_1406');
  const view = ui.popup(QiYueView);
  expect(view.img_title.source).toContain('lzns');
  game.frames(16_000);
  game.tap(view.btn_qianYue);
  game.tap(view.btn_qianYue);
  game.frames(4500);
  expect([game.sentOf('c_1406'), view.stage]).toEqual([[['c_1406', 1]], null]);
});

test('a contract that was signed as the connection died brings the goddess when that is back', () => {
  player.enter(90, 1);
  const view = ui.popup(QiYueView);
  // The message gets lost on its way: the client goes on as if it had sent it, and the server
  // doesn't get it.
  const line = vi.spyOn(netSender.socket!, 'send').mockImplementation(() => {});
  game.tap(view.btn_qianYue);
  game.frames(6000);
  line.mockRestore();
  expect([view.stage, goddessModel.getGoddessByID(1)]).toEqual([null, undefined]);
  // Stands for the return of the connection, after which the goddess is there without another tap.
  observer.post(STATE_AGAIN);
  expect(goddessModel.getGoddessByID(1)).toBeDefined();
});

test('the wing leads to the recharge until it is free, and then claims itself', () => {
  game.withhold('c_1803');
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  // The wait starts right now, so the tap goes to the recharge and no claim is sent.
  taskModel.relicTime = svrTmModel.serverTime;
  game.tap(ui.popup(WingActPalView).btnGet);
  expect([jump.mock.calls, game.sentOf('c_1803')]).toEqual([[[37]], []]);
  // With the start a day earlier the wait is over, so the reopened window claims by itself within
  // 21 s.
  taskModel.relicTime -= DAY;
  ui.popup(WingActPalView);
  game.frames(21_000);
  expect(game.sentOf('c_1803')).toEqual([['c_1803', 1]]);
});

test('the main quest goes on by itself once the wing has landed on its tab', async () => {
  player.enter(140, 1);
  player.tapTracker();
  await player.until(() => ui.getViewByName(WingActPalView)?.stage);
  game.tap(ui.getViewByName(WingActPalView)!.btnGet);
  await player.until(() => !ui.getViewByName(WingFlyView)?.stage);
  // Nobody taps, and still the hero walks through the portal.
  await player.until(() => userModel.playsType === Play.stage, 10);
});

test('a second flight ends the first one, whose button comes back', () => {
  player.enter(21, 1);
  const [first, second] = [ROLE_TAB, GODDESS_BOX].map((path) => FindUIPathUtil.getDisplayObjectByPath(path)!);
  const ends = [vi.fn(), vi.fn()];
  FlyFunIconView.show('btn_fun_181_png', ROLE_TAB, '', ends[0]);
  expect(first!.alpha).toBe(0);
  // Opening the second view closes the first, whose destroy() restores the button's alpha and runs
  // its endFun.
  FlyFunIconView.show('btn_fun_181_png', GODDESS_BOX, '', ends[1]);
  expect([first!.alpha, second!.alpha, ends[0]!.mock.calls.length]).toEqual([1, 0, 1]);
  // 300 ms to pop up, 3000 to wait and 500 to fly make 3800, so at 3900 the icon has landed and is
  // fading; the fade ends at 4200.
  game.frames(3900);
  const { img_icon } = ui.getViewByName(FlyFunIconView)!;
  // A precision of -1 allows a difference of less than 5 pixels.
  expect(img_icon.localToGlobal().x).toBeCloseTo(second!.localToGlobal().x, -1);
  game.frames(500);
  expect([second!.alpha, ends[1]!.mock.calls.length, ui.popups]).toEqual([1, 1, []]);
});

test('a module that opens shows its card, and a flight soon after another one is put off', () => {
  player.enter(21, 1);
  gainLevels(300);
  game.frames(500);
  const card = ui.getViewByName(PortNewOpenView)!;
  expect(card.lbl_name.text).toBe(config.menu.get(20)!.name);
  card.close();
  const mask = ui.getViewByName(MaskView)!;
  // The second card closes 1500 ms after the first flight, inside the gap of 2000, and its icon
  // waits another 2000: no mask after 1900, a mask after 2100.
  game.frames(1500);
  ui.popup(PortNewOpenView, { params: [Module.goddesses] }).close();
  game.frames(1900);
  expect(mask.stage).toBeNull();
  game.frames(200);
  expect(mask.stage).not.toBeNull();
});

test('modules that open at once show their cards one by one, with time to play between them', async () => {
  // A module that leads nowhere gets no card, so the summons is given a view to open; which one
  // doesn't matter here.
  linkModel.register(Module.summon, { openView: PortNewOpenView });
  player.enter(21, 1);
  gainLevels(300);
  game.frames(500);
  const card = ui.getViewByName(PortNewOpenView)!;
  const first = card.lbl_name.text;
  card.close();
  // Lets the promise of the closed card resolve, which is where the ten seconds begin: 9 s later
  // no card may be up, and 11 s later the next one is.
  await game.settle();
  game.frames(9000);
  expect(ui.popups).toEqual([]);
  game.frames(2000);
  expect([!!card.stage, card.lbl_name.text !== first]).toEqual([true, true]);
});

test("a tap on a new skill's icon replays the demonstration and opens no tip", () => {
  game.login('stocked');
  const { grid, com_role } = ui.popup(NewSkilleView, { params: [1002] });
  game.frames(2000);
  const before = com_role.numChildren;
  game.tap(grid);
  expect({ before, after: com_role.numChildren }).toEqual({ before: 0, after: 2 });
  expect(ui.getViewByName('RoleSkillTipsView')?.stage).toBeFalsy();
});

test("a skill's banner ignores a second opening, and gives way to the next cast", () => {
  const word = (): unknown => ui.getViewByName(GodZhuFuView)!.img_word0.source;
  battleAsks.skillBanner(620_101);
  linkModel.doLinkTo(Module.goddessSkill);
  expect(word()).toBe('xsyd_sfjn_txt_1_1_png');
  battleAsks.skillBanner(620_701);
  // The banner doesn't count as an open screen, or it would hold back whatever waits for
  // isAllPnlClose().
  expect([word(), ui.isAllPnlClose()]).toEqual(['xsyd_sfjn_txt_7_1_png', true]);
  game.frames(1700);
  expect(ui.getViewByName(GodZhuFuView)!.stage).toBeNull();
});

test.each([
  [21, '1/18'],
  [150, '18/18'],
])('the favour at task %i is %s', (taskId, text) => {
  taskModel.taskId = taskId;
  expect(ui.popup(MainGodActView).lbl_time.text).toBe(text);
});

/**
 * Changes of other buttons are ignored, and so is whatever happened before the call.
 */
function watchGiftButton(): string[] {
  const changes: string[] = [];
  const note = (change: string) => (id: number) => id === Module.newGoddessGift && changes.push(change);
  observer.on(BUTTON_ADD, note('add'), game);
  observer.on(BUTTON_REMOVE, note('remove'), game);
  return changes;
}

test("the gift's button comes with its module, and the goddess is claimed once the level is reached", () => {
  player.enter(1000, 1);
  const changes = watchGiftButton();
  gainLevels(2000);
  expect(changes).toEqual(['add']);
  ui.closeAllPopup();
  game.tap(ui.popup(NewGodView).btn_getReward);
  expect([game.toasts.at(-1), game.sentOf('c_1315')]).toEqual([expect.stringMatching(/20级后可领取/), []]);
  gainLevels(60_000);
  // Four days go past the end of the offer, so the label shows a text in place of the countdown.
  // The gift stays open because the level was reached in time.
  game.skip(4 * DAY);
  const view = ui.popup(NewGodView);
  expect([redMgr.getKeyState(GIFT_RED), view.lbl_time.text]).toEqual([true, '可领取']);
  game.tap(view.btn_getReward);
  expect([changes.at(-1), view.stage, !!goddessModel.getGoddessByID(11)]).toEqual(['remove', null, true]);
});

test.each([
  ['open', 0, 0, ['add']],
  ['claimed meanwhile', 0, 1, ['remove']],
  // As after a lost connection.
  ['on the main screen already', 1, 0, []],
])(
  'a gift that is %s waits for the end of a boss fight',
  (_state, hasButton, goddessRewardTime, expected) => {
    player.enter(1000, 1);
    game.unlock(Module.newGoddessGift);
    game.frames(600);
    const offer = { goddessStartTime: svrTmModel.serverTime, goddessArrivalTime: 0 };
    // A claimed offer takes the button away and an open one puts it up, which makes the starting
    // state. Recording begins after this message, so its change isn't in the list.
    game.player.send(1314, { ...offer, goddessRewardTime: hasButton ? 0 : 1 });
    const changes = watchGiftButton();
    game.player.send(1052, { portId: 0, battleType: Play.stageBoss });
    game.player.send(1314, { ...offer, goddessRewardTime: 0 });
    // The offer comes twice during the fight, and yet the button may be added just once. If it was
    // claimed meanwhile, the button is removed at once and the end of the fight adds nothing.
    game.player.send(1314, { ...offer, goddessRewardTime });
    game.player.send(1052, { portId: 0, battleType: Play.stage });
    expect(changes).toEqual(expected);
  },
);
