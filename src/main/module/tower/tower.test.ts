/*
 * Plays the tower through its real views and checks what the player sees and what is sent to the
 * server. A test taps buttons or pushes server messages with `game.player.send`, lets time pass
 * with `game.frames`, then reads views, toasts and recorded requests. The setup before each test
 * puts the player in the city with 12 floors cleared, which is why floor 13 is the next one in
 * many expectations. Some tests withhold answers to hold the game in the state between a request
 * and its reply.
 */
import { getTimer } from '#engine';
import { app, netSender, observer, request } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { msgModel } from '#common/notices/MsgModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { sceneOf } from '#host/scene/livePlays';
import { countOf, give } from '#host/server/bag';
import { roleOf } from '#host/server/login';
import { enterPlay } from '#host/server/player';
import type { BattleWinView } from '#battle/result/BattleWinView';
import type { WinBraveView } from '#battle/result/WinBraveView';
import type { BaseScene } from '#scene/map/BaseScene';
import { Goddess } from '#scene/unit/Goddess';
import { map, myPlayer } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { assistModel } from '#module/assistant/AssistModel';
import { AssistPlace } from '#module/assistant/tables';
import { ARROW_RESTS } from './events.ts';
import type { TowerAlertRuneView } from './TowerAlertRuneView.ts';
import { TowerCheerView } from './TowerCheerView.ts';
import { TowerFightView } from './TowerFightView.ts';
import { TowerGetView } from './TowerGetView.ts';
import { towerModel } from './TowerModel.ts';
import type { TowerRwdPreRender, TowerRwdPreView } from './TowerRwdPreRender.ts';
import { TowerTurnView } from './TowerTurnView.ts';
import { TowerView } from './TowerView.ts';

const game = useGame(import.meta.dirname);
useField();
beforeEach(() => {
  game.unlock();
  enterPlay(game.player, Play.city);
  // Emptied last, so that requests and toasts caused by entering the city don't count in the test.
  game.sent.length = game.toasts.length = 0;
});

/**
 * Finds the result page by its `grpContent` part. It returns the first match, so a page left open
 * from an earlier fight would be taken for the new one.
 */
const page = () => ui.popups.find((view) => 'grpContent' in view) as BattleWinView | undefined;

/** Enters the next floor, where the player can't fall. */
function climb() {
  // The lines below read the scene, its boss and the fight view without letting a frame pass, so
  // this tap must start the fight at once.
  game.tap(ui.popup(TowerView).btnFight);
  const scene = sceneOf(game.player)!;
  scene.fighterOf(game.player)!.invincibleUntil = Infinity;
  return { scene, boss: scene.monsters[0]!, view: ui.getViewByName(TowerFightView)! };
}
const beat = ({ scene, boss }: Pick<ReturnType<typeof climb>, 'scene' | 'boss'>) =>
  scene.combat.kill(boss, scene.fighterOf(game.player)!);

test('the hero goes for the boss of a floor by itself, and its page leads to the next one', () => {
  const { scene, boss, view } = climb();
  expect([userModel.playsType, view.lbl_fuBenName.text, view.timeGrp.visible]).toEqual([
    Play.tower,
    '符文之塔 第13层',
    true,
  ]);
  game.frames(200);
  expect(map.touch.touchUnitId).toBe(boss.id);
  beat({ scene, boss });
  // The result page has to wait a little after the boss falls: it is absent after 900 and present
  // after 200 more.
  game.frames(900);
  expect(page()).toBeUndefined();
  game.frames(200);
  expect([towerModel.curLvl, page()!.listView.list.dataProvider!.length, view.bossBar.visible]).toEqual([
    13,
    4,
    false,
  ]);
  // Nobody taps the page here. It must go on to floor 14 by itself, with a single request.
  game.frames(5200);
  expect([game.sentOf('c_2715').length, view.lbl_fuBenName.text, view.bossBar.visible]).toEqual([
    1,
    '符文之塔 第14层',
    true,
  ]);
});

test('the quick switch drops the rewards and goes on, but not after the player has left', async () => {
  const fight = climb();
  game.tap(fight.view.fastView.btnCheck);
  expect(towerModel.isOpenFast).toBe(true);
  beat(fight);
  // Time is passed in small steps with a pause for pending promises after each, since the way to
  // the next floor may need both.
  for (let i = 0; i < 10; i++) {
    game.frames(500);
    await game.settle();
  }
  expect([game.sentOf('c_2715').length, page(), towerModel.portId]).toEqual([1, undefined, 14]);

  // With the answer to the leave request withheld, the win arrives while the player is still on
  // his way out. The count of `c_2715` must stay at 1.
  game.withhold('c_1053');
  request(1052).c_1053();
  game.player.send(2711, { win: 1, rewards: null });
  game.frames(1500);
  expect(game.sentOf('c_2715').length).toBe(1);

  // Here the win comes first and the play changes before the delay is over, so the waiting step to
  // the next floor must be dropped. The fight view can still be found by name, but a null stage
  // shows that it is off the display.
  game.player.send(2711, { win: 1, rewards: null });
  enterPlay(game.player, Play.stage);
  game.frames(3000);
  expect([game.sentOf('c_2715').length, ui.getViewByName(TowerFightView)!.stage]).toEqual([1, null]);
});

test('a floor that opens a rune slot says so before its result page', async () => {
  // The order matters: first the cleared level, then the start of floor 15, then the win that
  // opens slot 4. The alert comes up first and the result page only after it.
  game.player.send(2706, { curLvl: 14, kstz: 15 });
  game.player.send(2710, { bossId: 1, portId: 15, endTime: 0 });
  game.player.send(2711, { win: 1, rewards: null });
  game.frames(1100);
  const alert = ui.popups[0] as TowerAlertRuneView;
  expect([alert.lblRune.text, page()]).toEqual(['第4符文槽', undefined]);
  game.frames(3100);
  await game.settle();
  expect(page()).toBeDefined();
});

test('the reward preview tells which floors the player has come to', () => {
  game.tap(ui.popup(TowerView).lblRewards);
  const { list } = ui.popups[0] as TowerRwdPreView;
  const rows = [0, 1, 2].map((i) => list.rowAt(i) as TowerRwdPreRender);
  // With 12 floors cleared the player stands before floor 13, which is past 1 and 11 but short of
  // 21.
  expect(rows.map(({ lbl_target, lbl_state }) => `${lbl_target.text} ${lbl_state.text}`)).toEqual([
    '1层解锁 已解锁',
    '11层解锁 已解锁',
    '21层解锁 未解锁',
  ]);
});

test('after the last floor the result page offers no next one', () => {
  let last = 1;
  // Searches for the last floor, so the test holds for a tower table of any length.
  while (towerModel.getCfgByLv(last + 1)) last++;
  const offersNext = (portId: number): boolean => {
    enterPlay(game.player, Play.tower);
    game.player.send(2710, { bossId: 1, portId, endTime: 0 });
    game.player.send(2711, { win: 1, rewards: null });
    game.frames(1100);
    const { visible } = (page()!.grpContent.children[0] as WinBraveView).grpTwoBtn;
    // Closes the page before the next call, or `page()` would find this one again. The visibility
    // has been read by then.
    ui.closeAllPopup();
    return visible;
  };
  // The last floor but one still has a floor after it, the last has none.
  expect([offersNext(last - 1), offersNext(last)]).toEqual([true, false]);
});

test('a lost floor leads out', () => {
  climb();
  game.player.send(2711, { win: 0, rewards: null });
  // Closing the page of a lost fight is what sends the leave request; the player does nothing
  // else.
  ui.popups[0]!.close();
  expect([game.sentOf('c_1053').length, userModel.playsType]).toEqual([1, Play.stage]);
});

test('a hero that was left standing goes for the boss again', () => {
  const { boss } = climb();
  game.frames(300);
  // Clears the target to imitate a hero who has stopped. The attack gap stays at 9000 throughout,
  // so only the click gap decides: 4000 is too short and 5000 is enough.
  map.touch.touchUnitId = 0;
  vi.spyOn(myPlayer!, 'atkGap', 'get').mockReturnValue(9000);
  vi.spyOn(map.touch, 'clkGap', 'get').mockReturnValue(4000);
  game.frames(1000);
  expect(map.touch.touchUnitId).toBe(0);
  vi.spyOn(map.touch, 'clkGap', 'get').mockReturnValue(5000);
  game.frames(1000);
  expect(map.touch.touchUnitId).toBe(boss.id);
});

// After floor 0 the arrow stands at the entrance and no light is on. After floor 4 the next is 5,
// the middle storey, so the arrow's y is 533 - 144 = 389. After floor 12 a new group begins with
// 13 at the bottom, and light 1 is on.
test.each([
  [0, ['wjzt_bg_04_png', 36, 587, '1 2 3', 'ahead ahead ahead', '---']],
  [4, ['wjzt_bg_01_png', 26, 389, '4 5 6', 'passed ahead ahead', '-2-']],
  [12, ['wjzt_bg_01_png', 26, 533, '13 14 15', 'ahead ahead ahead', '1--']],
])('the tower after floor %i', (curLvl, expected) => {
  // Without this, the answer to the view's own request could replace the level that the test
  // sends.
  game.withhold('c_2701');
  const view = ui.popup(TowerView);
  game.player.send(2706, { curLvl, kstz: curLvl + 1 });
  const { imgTower1, arrow, lblTower1, lblTower2, lblTower3, imgLight1, imgLight2, imgLight3 } = view;
  const labels = [lblTower1, lblTower2, lblTower3];
  expect([
    imgTower1.source,
    arrow.x,
    arrow.y,
    labels.map(({ text }) => text).join(' '),
    labels.map(({ font }) => (font === 'wjzt_numb_1_fnt' ? 'passed' : 'ahead')).join(' '),
    [imgLight1, imgLight2, imgLight3].map((light, i) => (light.visible ? i + 1 : '-')).join(''),
  ]).toEqual(expected);
});

test('tower and turntable show what is known before the server answers', () => {
  // Both views must draw from the model alone: floor 13 is already known, while the count of spins
  // is still 0.
  game.withhold('c_2701', 'c_2705');
  const { txtCur, lblTop } = ui.popup(TowerView);
  const { txtCount } = ui.popup(TowerTurnView);
  expect([txtCur.text, lblTop.visible, txtCount.text]).toEqual(['13', false, '剩余次数：0']);
});

test('the shaft goes at any change of the play, even if the fight began elsewhere', () => {
  game.player.send(2710, { bossId: 1, portId: 13, endTime: 0 });
  // The shaft is fetched before the play changes, because afterwards it has no parent to find it
  // through.
  const shaft = map.scene.getChildAt(1) as BaseScene;
  expect(shaft.numChildren).toBe(1);
  enterPlay(game.player, Play.stage);
  expect([shaft.numChildren, shaft.parent]).toEqual([0, null]);
});

test('the turntable rests in the sector that was won; a new round is asked for once', () => {
  const rests: number[] = [];
  const { arrow, btnTurn } = ui.popup(TowerTurnView);
  // Registered under `game`, so that `rmvByTar` can remove it before the second half of the test.
  observer.on(ARROW_RESTS, () => rests.push(arrow.rotation), game);
  const turns = towerModel.turns.map((slot) => ({ ...slot }));
  for (const index of [7, 2]) {
    game.player.send(2748, { index, turns, turnCount: 3, rewards: null });
    game.frames(3200);
  }
  observer.rmvByTar(game);
  // The arrow makes two full turns, 720 degrees, before it stops in one of eight sectors of 45.
  // Slot 7 therefore lies between 1035 and 1080, and (1040 - 720) / 45 rounds down to 7.
  expect(rests.map((angle) => Math.floor((angle - 720) / 45))).toEqual([7, 2]);
  // The arrow must stop at least 5 degrees from either border of its sector, so that the winner is
  // plain to see.
  expect(rests.every((angle) => angle % 45 >= 5 && angle % 45 <= 40)).toBe(true);

  game.withhold('c_2707', 'c_2705');
  game.sent.length = 0;
  const start = getTimer();
  game.tap(btnTurn);
  game.tap(btnTurn);
  // Confirms that both taps fell within a short time; with the answer withheld, the second must
  // not send another request.
  expect(getTimer() - start).toBeLessThan(3000);
  expect(game.sentOf('c_2707').length).toBe(1);

  // All slots are taken and no spins are left, which ends the round. The same message comes three
  // times, yet a new round is requested once and the arrow goes back to 0.
  const won = { turns: turns.map(({ id }) => ({ id, receive: 1 })), turnCount: 0 };
  for (let i = 0; i < 3; i++) game.player.send(2747, won);
  expect([arrow.rotation, game.sentOf('c_2705').length]).toEqual([0, 1]);
});

test('a player who closes the turntable before the arrow rests is told of his reward all the same', () => {
  // Replaces the real tips view, so the calls can be counted without opening it.
  const tell = vi.spyOn(msgModel, 'showModuleRwdTipsView').mockReturnValue();
  const view = ui.popup(TowerTurnView);
  const rewards = [{ bType: 0, id: 1, count: 100, extraParam: 0 }];
  const spin = (): void =>
    game.player.send(2748, { index: 0, turns: [...towerModel.turns], turnCount: 3, rewards });
  spin();
  game.frames(500);
  expect(tell).not.toHaveBeenCalled();
  // The arrow is still turning at this point, so closing the view has to deliver the reward
  // itself.
  view.close();
  expect(tell.mock.calls).toMatchObject([[rewards]]);
  // Here even the answer comes after he has closed it.
  spin();
  expect(tell.mock.calls).toMatchObject([[rewards], [rewards]]);
});

test('a tap outside the turntable closes it, also below its popup', () => {
  // Opened by the button because TowerView places the popup at the top of the stage, which leaves
  // free room below it.
  game.tap(ui.popup(TowerView).btnTurn);
  const view = ui.getViewByName(TowerTurnView)!;
  game.frames(500);
  const { touch, stageWidth, stageHeight } = app.stage;
  // The centre lies on the popup and must not close it; 5 pixels above the lower edge is outside.
  touch.tap(stageWidth / 2, stageHeight / 2);
  expect(view.stage).not.toBeNull();
  touch.tap(stageWidth / 2, stageHeight - 5);
  expect(view.stage).toBeNull();
});

test('a second tap does not begin the fight anew', () => {
  // Keeps the first request unanswered, so the second tap falls into the wait.
  game.withhold('c_2762');
  const { btnFight } = ui.popup(TowerView);
  game.tap(btnFight);
  game.tap(btnFight);
  expect(game.sentOf('c_2762').length).toBe(1);
});

test('after the last cheer of the day the player is not led to more potions', () => {
  const { grp1 } = ui.popup(TowerCheerView);
  // 45 cheers use up the day, each adding 10 to the effect. The toast must come alone, whatever
  // the player has in his bag.
  game.player.send(2749, { cheerCount: 45, effect: 450 });
  game.tap(grp1.btn);
  expect(game.toasts).toEqual(['今日助威次数已用完']);
});

test('a cheer takes a potion, and a player without one is led to more', () => {
  const { grp1, txtCount, txtEffect } = ui.popup(TowerCheerView);
  game.tap(grp1.btn);
  expect([txtEffect.text, txtCount.text]).toEqual(['当前助威效果：攻击力+10%', '今日剩余助威次数：44']);
  // Takes away all potions by giving a negative count. The next tap then sends nothing and opens
  // another popup instead.
  give(game.player, 1001, -countOf(game.player, 1001));
  game.tap(grp1.btn);
  expect(game.sentOf('c_2713')).toEqual([['c_2713', 0]]);
  expect(ui.popups.length).toBeGreaterThan(1);
});

test("the day's reward is claimed once, twice as much for diamonds", () => {
  const { btnDayAwd, lblGet } = ui.popup(TowerView);
  game.tap(btnDayAwd);
  // Counted just before the claim, so that only the reward itself makes up the difference of 60.
  const dust = countOf(game.player, 1017);
  game.tap(ui.getViewByName(TowerGetView)!.btnDiamondGet);
  expect([countOf(game.player, 1017) - dust, lblGet.text]).toEqual([60, '已领取']);
  expect(ui.getViewByName('RewardTipsView')?.stage).toBeTruthy();
  game.tap(btnDayAwd);
  expect(game.toasts).toEqual(['今日奖励已领取']);
});

test('a lent goddess fights beside the hero, for as many floors as agreed', () => {
  const lent = (): number =>
    Object.values(map.units.getMapObj()).filter(
      (unit) => unit instanceof Goddess && unit.roleInfo.basicInfo.assist,
    ).length;
  // The guild is set directly on the server's role, and the client has to be told of it before the
  // list of goddesses is read.
  roleOf(game.player).guild = game.player.world.guilds[0];
  game.player.tell('guildChanged');
  const { id, godId } = assistModel.getAssistGods(AssistPlace.tower)!.at(-1)!;
  netSender.c_7003(id, godId, AssistPlace.tower, 1);
  // Each round counts the lent goddesses once in the fight and once back in the city, where none
  // may remain.
  const seen = [1, 2, 3].map(() => {
    climb();
    // A repeated request must not cost another battle.
    netSender.c_2715();
    const inFight = lent();
    enterPlay(game.player, Play.city);
    return [inFight, lent()];
  });
  // She joins two fights and is missing from the third. Had the repeated requests been charged,
  // she would have been gone sooner.
  expect(seen).toEqual([
    [1, 0],
    [1, 0],
    [0, 0],
  ]);
});
