/*
 * Plays the abyss and the task of the whole server from taps and messages through to what the
 * player sees and owns. `game.player.send` gives the client a message as the server would,
 * `game.sentOf` tells what the client has sent, and `game.frames` and `game.skip` let time pass.
 * Some tests reach into the server's scene to set life, shield or place, so that a fight ends soon
 * and in a known way. The ids of bosses and items are those of the game's tables, except where a
 * test brings a table of its own.
 */
import { expect, test, vi } from 'vitest';
import { netSender, observer } from '#pub';
import type { AbyssBossInfo } from '#protocol/abyssBoss';
import { LIFE_STAGE_CHANGED } from '#core/events';
import { LimitType } from '#core/mainScreen/limitTypes';
import { chooseTarget } from '#battle/display/targets';
import { Play } from '#core/play/playTypes';
import type { Pair } from '#core/tables/config';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { buttonTraits } from '#core/mainScreen/buttons';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { ESSENCE } from '#host/content/grace';
import { answers } from '#host/server/abyssBoss/abyssBoss';
import { shieldsOf } from '#host/server/abyssBoss/visitors';
import { sceneOf } from '#host/scene/livePlays';
import { countOf, give, grant } from '#host/server/bag';
import { withoutSpareGraces } from '#host/server/grace';
import { shiftPlay } from '#host/server/limitPlay';
import { DAY, HOUR, MINUTE } from '#host/world/clock';
import type { BattleFailView } from '#battle/result/BattleFailView';
import '#module/main/CityDeaths';
import { ShopView } from '#module/shop/ShopView';
import { bossModel } from '#module/boss/BossModel';
import { myPlayer } from '#scene/world';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { AbyssBossMapView } from './AbyssBossMapView.ts';
import { abyssModel, groupOf } from './AbyssBossModel.ts';
import { AbyssBossRemindView, type AybssTipView } from './AbyssBossRemindView.ts';
import { AbyssBossRewardView } from './AbyssBossRewardView.ts';
import { AbyssBossView } from './AbyssBossView.ts';
import { AbyssBossRankRwdView, AbyssServerBossView } from './AbyssServerBossView.ts';
import { type AbyssBossStateRender, AbyssWorldMapView } from './AbyssWorldMapView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['boss', 'life', 'shop', 'guild'] });
useField();

/**
 * By default a boss who is alive, without a wait or a shield, and with full life: `rate` counts
 * hundredths of a percent, so 10,000 is 100 %.
 */
const info = (id: number, more: Partial<AbyssBossInfo> = {}): AbyssBossInfo => ({
  id,
  cd: 0,
  rate: 10_000,
  rebirthTime: 0,
  status: 0,
  shieldHp: 0,
  ...more,
});
/**
 * Layer 0 stands for all layers. `isClickOpen: 1` says that the gate is open.
 */
const list = (layer: number, ...infos: AbyssBossInfo[]) =>
  game.player.send(8002, { restoreTime: 0, goodCount: 3, abyssCount: 5, layer, infos, isClickOpen: 1 });

/** Enters a layer of the abyss through its door. */
function enter(layer = 1): AbyssWorldMapView {
  // The map and its display come up during the frames that follow, so the view is looked for after
  // them.
  abyssModel.enterLayer(layer);
  game.frames(200);
  return ui.getViewByName(AbyssWorldMapView)!;
}
/**
 * Works only inside a layer, where the model has markers; the `!` takes the boss for present.
 */
const markerOf = (id: number) => abyssModel.markers.find((unit) => groupOf(unit) === id)!;

test('a list for a layer is merged, one for all takes its place; a single state leaves the wait alone', () => {
  // Holds back this request, so that no real list mixes with those sent by hand.
  game.withhold('c_8004');
  list(0, info(2811, { cd: 9 }), info(2812));
  list(1, info(2812, { rate: 5 }), info(2813));
  game.player.send(8006, { infos: info(2811, { cd: 0, rate: 7 }) });
  // 2811 keeps its wait of 9 although the single state said 0, but takes over the rate of 7. 2812
  // has its rate from the second list, which has also added 2813.
  expect(abyssModel.bossList).toMatchObject([
    { id: 2811, cd: 9, rate: 7 },
    { id: 2812, rate: 5 },
    { id: 2813 },
  ]);
  // Drops the three bosses known so far and leaves 2814 alone.
  list(0, info(2814));
  expect(abyssModel.bossList).toHaveLength(1);
});

test('the door leads to the map with its bosses; the hero walks to one of them and challenges him', () => {
  const page = ui.show(AbyssBossMapView);
  game.tap(page.tabBtn.items[0]!);
  // The brackets reach members that the types keep private.
  game.tap(page['bosses']['door']!['portal']);
  game.frames(200);
  const view = ui.getViewByName(AbyssWorldMapView)!;
  game.player.send(8010, { layer: 1 });
  expect(abyssModel.markers.map(groupOf)).toEqual([2811, 2812, 2813, 2814]);
  expect(markerOf(2813).roleInfo.avatarInfo.bodyResId).toBe(1999);
  const marker = markerOf(2811);
  // Puts the hero a short way beside the marker, so the tap has to bring him there first.
  myPlayer!.setBornPoint({ x: marker.x + 129, y: marker.y });
  game.tap(view.bossList.rowAt(0)!.txtState);
  // Accepts a hero who is still walking as well as one who is already in the fight.
  expect([myPlayer!.isMove || abyssModel.isinFightMap, game.sentOf('c_1073')]).toEqual([true, []]);
  game.frames(3000);
  // Item 31 counts the challenges: of five, this fight has cost one.
  expect([abyssModel.isinFightMap, userModel.portGroupId, countOf(game.player, 31)]).toEqual([true, 2811, 4]);
  expect(ui.getViewByName(AbyssBossView)!.stage).not.toBeNull();
});

test('a boss whose time to rise has come can be challenged only once the server has reported it', () => {
  const { bossList } = enter();
  const stateOf = () => (bossList.rowAt(0) as AbyssBossStateRender).txtState.text;
  const seen = [stateOf()];
  // The rebirth time equals the present, so 0 seconds are left and the countdown writes nothing.
  // That gives the empty text in the middle; the link returns with status 0.
  game.player.send(8006, { infos: info(2811, { status: 2, rebirthTime: svrTmModel.serverTime }) });
  seen.push(stateOf());
  game.player.send(8006, { infos: info(2811) });
  expect([...seen, stateOf()]).toEqual(['前往挑战', '', '前往挑战']);
});

test('a dead boss, a missing condition and missing challenges keep the hero from a fight', async () => {
  enter();
  // Leaves the player without challenges, so that 2811, which he could fight otherwise, is refused
  // as well.
  game.player.send(1026, { infos: [{ id: 31, num: 0, changeNum: -5, operate: 0 }], notify: 1 });
  // In this order: a dead boss, one whose condition isn't met, and one who lacks nothing but a
  // challenge. The last brings up the offer of the shop.
  for (const id of [2813, 2841, 2811]) abyssModel.ganBoss(id);
  // The shop is only offered once.
  expect(await game.answer(true)).toContain('公会商店');
  expect(ui.getViewByName(ShopView)!['playShops']!.lblTitle.text).toBe('公会商店');
  abyssModel.ganBoss(2811);
  // The client refuses by itself: no c_8011 has gone out for any of the four attempts.
  expect([game.toasts, game.sentOf('c_8011')]).toEqual([['BOSS还未复活', '不可挑战', '挑战次数不足'], []]);
});

test('the shield breaks, the boss falls, the rewards come twice, and the way leads back to the layer', async () => {
  enter();
  abyssModel.ganBoss(2814);
  const scene = sceneOf(game.player)!;
  const view = ui.getViewByName(AbyssBossView)!;
  // Keeps the hero alive through the long fight, however hard the boss strikes.
  scene.fighterOf(game.player)!.invincibleUntil = Infinity;
  game.frames(500);
  // While the shield holds, its group is shown and that of the buff is not; once it breaks the two
  // change places.
  expect([view.modunGrp.visible, view.buffGrp.visible]).toEqual([true, false]);
  // Leaves the shield a single point, so it breaks with the next hits and the test needn't fight
  // it down.
  shieldsOf(game.player.world).set(2814, 1);
  game.frames(9000);
  expect([view.modunGrp.visible, view.buffGrp.visible, view.imgBuff.visible]).toEqual([false, true, true]);
  const hearts = countOf(game.player, 1062);
  scene.monsters[0]!.hp = 1;
  const screen = await fightResult(game);
  // Two of item 1062 have come for one victory. `goodCount` is still 3 behind the result screen
  // and shows 2 after the return to the layer.
  expect([countOf(game.player, 1062) - hearts, abyssModel.goodCount]).toEqual([2, 3]);
  screen.close();
  game.frames(500);
  expect([abyssModel.isInWorldMap, abyssModel.goodCount, abyssModel.getBossInfo(2814)!.status]).toEqual([
    true,
    2,
    2,
  ]);
});

test('players on the map strike back: the screen names who has killed the hero, who rises when it closes', async () => {
  enter();
  const scene = sceneOf(game.player)!;
  const hero = scene.fighterOf(game.player)!;
  const other = scene.all.find((one) => one !== hero)!;
  // Both stand on one spot, within reach of each other. The other can't be killed, while the hero
  // has a single point of life left, so the fight can end in one way only.
  Object.assign(other.place, hero.place);
  other.hp = Infinity;
  hero.hp = 1;
  chooseTarget(other.id);
  // `fightResult` is typed for another screen than the one for a defeat, hence the cast.
  const screen = (await fightResult(game)) as unknown as BattleFailView;
  expect([hero.isDead, screen.subView.txtStr.text]).toEqual([
    true,
    expect.stringContaining(other.combatant.person!.name),
  ]);
  // Taps that were meant for the fight don't close it.
  screen.stage!.touch.tap(20, 20);
  expect(screen.stage).toBeTruthy();
  screen.close();
  // The rise is checked in the server's fighter and in the unit on the map, since both have to
  // agree again.
  game.frames(2000);
  expect([hero.isDead, myPlayer!.isDead, abyssModel.isInWorldMap]).toEqual([false, false, true]);
});

test('a call for help is asked first, and brings others who strengthen everybody', async () => {
  enter();
  abyssModel.ganBoss(2814);
  const view = ui.getViewByName(AbyssBossView)!;
  const scene = sceneOf(game.player)!;
  // Counted before the call, because others may already be in the scene.
  const before = scene.all.length;
  game.tap(view.btnAssist);
  // The first question is declined and the second accepted, so one c_8021 for two taps proves that
  // a refusal sends nothing.
  expect(await game.answer(false)).toContain('正在艰难的挑战暗域暗翼统领(一阶)');
  game.tap(view.btnAssist);
  await game.answer(true);
  game.frames(7000);
  expect([game.sentOf('c_8021').length, scene.all.length > before, view.buffView.visible]).toEqual([
    1,
    true,
    true,
  ]);
});

test('a call for help leads without a challenge into a running fight, but not out of another one', () => {
  // 2813 is dead, 2811 has no fight going on, and 2812 lets the hero in. The second 2812 is then
  // refused because he is in a fight, which makes three messages for four calls.
  for (const id of [2813, 2811, 2812, 2812]) {
    abyssModel.helpAgainst(id);
    game.frames(500);
  }
  expect(game.toasts).toEqual(['BOSS还未复活', '这场战斗已经结束', '请先退出当前战斗']);
  // All five challenges are left: helping costs none.
  expect([userModel.portGroupId, countOf(game.player, 31)]).toEqual([2812, 5]);
  expect(ui.getViewByName(AbyssBossView)!.isAssist).toBe(true);
});

test('the owner of a boss gets a piece of holy grace once, and after that what raises it', () => {
  const GRACE = 3705;
  const drops = (count: number) => [{ bType: 0, id: GRACE, count, extraParam: 0 }];
  const given = (count: number) =>
    withoutSpareGraces(game.player, drops(count)).map(({ id, count: many }) => [id, many]);
  game.hold(GRACE, 0);
  // The player has none yet: of two pieces he gets one, and the spare one turns into 5 of the
  // essence.
  expect(given(2)).toEqual([
    [GRACE, 1],
    [ESSENCE, 5],
  ]);
  game.hold(GRACE, 1);
  // Now both pieces are spare and make 10. The grace's own entry stays in the list with a count of
  // 0.
  expect(given(2)).toEqual([
    [GRACE, 0],
    [ESSENCE, 10],
  ]);
});

test('a player who only stands by when a boss falls is paid, too, as the preview says', () => {
  abyssModel.helpAgainst(2812);
  const send = vi.spyOn(game.player, 'send');
  // The boss is killed straight in the combat, without a blow from the hero, who has come as a
  // helper.
  const { combat, monsters } = sceneOf(game.player)!;
  combat.kill(monsters[0]!);
  expect(send).toHaveBeenCalledWith(8017, expect.objectContaining({ win: 1, type: 1 }));
});

test('a second tap, or a lost connection, costs no further challenge', () => {
  enter();
  abyssModel.ganBoss(2811);
  // Sends the challenge past the client's own checks, as a hurried second tap would. The count of
  // 4 shows that the server takes one challenge for both.
  netSender.c_8011(2811, 0);
  expect(countOf(game.player, 31)).toBe(4);
  game.reconnect();
  // The fight is lost with the connection, so the challenge returns and the boss's wait is 0
  // again.
  expect([countOf(game.player, 31), abyssModel.getBossInfo(2811)!.cd]).toEqual([5, 0]);
  // The challenge was given back at once, so it doesn't come back a second time when its wait is over.
  game.skip(20 * MINUTE);
  expect(countOf(game.player, 31)).toBe(5);
});

test('a player who was walking to a boss and helped somebody else first challenges nobody when he is back', () => {
  enter();
  const marker = markerOf(2811);
  // Far enough away that the hero is still walking when the call for help takes him off.
  myPlayer!.setBornPoint({ x: marker.x + 400, y: marker.y });
  chooseTarget(marker.onlyId!);
  abyssModel.helpAgainst(2812);
  game.frames(500);
  // Leaves the helper's fight. The frames after it give the hero time to finish the old walk, if
  // its target were still set; five challenges show that it isn't.
  netSender.c_8020();
  game.frames(9000);
  expect([abyssModel.isInWorldMap, countOf(game.player, 31)]).toEqual([true, 5]);
});

test('only the speed buff of the hero himself touches its icon', () => {
  const { buffSpeed } = enter();
  const buff = {
    actor: 1,
    target: userModel.playerid,
    buffId: 5101,
    endTime: svrTmModel.serverTime + 9000,
    value: 0,
  };
  // Fills the fields of message 1069 that don't matter here.
  const none = { actions: null, collide: null, positions: null, adsorption: null, angle: 0 };
  const seen = [buffSpeed.visible];
  // The second buff differs in its id and in its target, and must leave the icon as it is.
  game.player.send(1069, { ...none, addBuffs: [buff, { ...buff, buffId: 3321, target: 7 }] });
  seen.push(buffSpeed.visible);
  // Longer than the 9000 ms that the hero's buff lasts, so its timer has hidden the icon without a
  // message of removal.
  game.frames(21_000);
  expect([...seen, buffSpeed.visible]).toEqual([true, true, false]);
});

test('a new stage sets the reminders of its bosses, except those that the player has switched off', () => {
  // The tip of the main screen's button; null stands for no prompt.
  const prompt = () => buttonTraits.get(415)!.tip!() as AybssTipView | null;
  expect(prompt()).toBeNull();
  game.skip(3 * MINUTE);
  bossModel.prompt(0);
  expect(prompt()?.txtInfo.text).toContain('永寂死神');

  const { remindList } = ui.popup(AbyssBossRemindView);
  const row = remindList.rowAt(10)!;
  // Scrolls to the row first, so that the tap can hit its box.
  remindList.scrollV = row.y;
  game.tap(row.boxLbl1);
  observer.post(LIFE_STAGE_CHANGED);
  // The last message is still the player's own, with 0 for off. Had the new stage set the
  // reminder, one with 1 would have followed.
  expect(game.sentOf('c_8007').at(-1)).toEqual(['c_8007', 2833, 0, 0]);
});

test('a reminder that the player has switched off stays off after the next login', () => {
  const switchedOn = () => game.fieldsOf('c_8007').map(([id]) => id);
  // Without an answer the reminder isn't stored as switched on, so nothing but the player's own
  // choice can hold back a second message.
  game.withhold('c_8007');
  game.player.send(8005, { settings: null, beaten: [] });
  userModel.reinStage = 5;
  observer.post(LIFE_STAGE_CHANGED);
  // Of all bosses, the fifth stage opens the one whose reminder is neither on nor switched off.
  expect(switchedOn()).toEqual([2833]);
  // A listed reminder with 0 counts as the player's own choice, unlike one that is missing from
  // the list. `AbyssReminders.take` draws that line.
  game.player.send(8005, { settings: [{ id: 2833, remind: 0 }], beaten: [] });
  observer.post(LIFE_STAGE_CHANGED);
  expect(switchedOn()).toEqual([2833]);
});

test('a reminder for a boss who rises while the player is in the abyss waits for him, unless it is the boss he fights', () => {
  // A boss rises when he is reported dead and then alive, so it takes both messages. The result is
  // the boss whom the prompt names afterwards.
  const rise = (id: number) => {
    game.player.send(8006, { infos: info(id, { status: 2 }) });
    game.player.send(8006, { infos: info(id) });
    return abyssModel.reminders.promptedId;
  };
  // Both reminders are on, so the fight alone can make the difference between the two bosses.
  game.player.send(8005, { settings: [2811, 2812].map((id) => ({ id, remind: 1 })), beaten: [] });
  enter();
  abyssModel.ganBoss(2811);
  // 2811 rises without a prompt because he is the one being fought; 2812 gets it.
  expect([userModel.portGroupId, rise(2811), rise(2812)]).toEqual([2811, 0, 2812]);
  // The prompt goes when its boss is dead again, as there is nobody left to visit.
  game.player.send(8006, { infos: info(2812, { status: 2 }) });
  expect(abyssModel.reminders.promptedId).toBe(0);
});

test('a shut door names what is missing: the level, the day, or both', () => {
  const missingAt = (totalLvl: number, day: number) => {
    // `totalLvl` is a getter, so the spy has to replace the access and not a method.
    vi.spyOn(userModel, 'totalLvl', 'get').mockReturnValue(totalLvl);
    vi.spyOn(svrTmModel, 'getPassDay').mockReturnValue(day);
    abyssModel.enterLayer(2);
    return game.toasts.at(-1);
  };
  // The second layer asks for day 2 and stage 2. With 5000 levels on day 1 just the day is
  // missing, with 1000 on day 9 just the stage, and with 1000 on day 1 both.
  expect([missingAt(5000, 1), missingAt(1000, 9), missingAt(1000, 1)]).toEqual([
    '开服第2天可进入该层',
    '2阶0级可进入该层',
    '开服第2天，2阶0级可进入该层',
  ]);
});

test('a boss below the first stage has to be beaten as well before the next one can be fought', () => {
  // A small table in which the second boss names the first in `before`. The limits are low enough
  // for the player, so the beaten boss alone decides.
  withTable('portBossReward', [
    { id: 1, type: Play.abyss, limit: 70, reward: '' },
    { id: 2, type: Play.abyss, limit: 80, reward: '', before: 1 },
  ]);
  const canFight = (...beaten: number[]) => {
    // The list of beaten bosses comes with the reminders in one message; an empty one means that
    // none has fallen.
    game.player.send(8005, { settings: null, beaten });
    return abyssModel.checkCanBoss(2);
  };
  expect([canFight(), canFight(1)]).toEqual([false, true]);
});

test('the preview shows the rewards of the owner and those of everybody else', () => {
  const { gsList, commonList } = ui.popup(AbyssBossRewardView, { params: [2811] });
  // The rows are pairs whose key is the item's id; their counts don't matter here.
  const ids = (list: typeof gsList) => list.dataProvider!.source.map((pair) => (pair as Pair).key);
  expect(ids(gsList)).toContain(1062);
  expect(ids(commonList)).toEqual([1060, 2, 1003]);
});

test('the gate opens once, and the page then shows its bosses with their condition', () => {
  // Starts with a shut gate, whatever the player's profile says.
  abyssModel.isClkOpen = false;
  const view = ui.show(AbyssBossMapView);
  expect(view.preTaskView.visible).toBe(true);
  // `list` reports the gate as open, and the frames let it swing aside before the page is looked
  // at.
  list(0, info(2831), info(2834));
  game.frames(3000);
  expect([view.preTaskView.visible, view.mapGrp.scrollH, view.mapGrp.scrollV]).toEqual([false, 274, 268]);
  // When the gate is shut again, the page looks as it did before.
  game.player.send(8002, {
    restoreTime: 0,
    goodCount: 3,
    abyssCount: 5,
    layer: 0,
    infos: null,
    isClickOpen: 0,
  });
  const { imgDoorLeft, imgMonsRight, grpYuan, preTaskView } = view;
  // Opening has moved and faded these parts, so their first values have to be restored for the
  // same view to show a shut gate again.
  expect({ door: imgDoorLeft.left, monster: imgMonsRight.right, ring: grpYuan.alpha }).toEqual({
    door: 0,
    monster: 13,
    ring: 1,
  });
  expect(preTaskView.visible).toBe(true);
  // Opens the gate a second time on the same view, which proves that the reset has left it usable.
  list(0, info(2831), info(2834));
  game.frames(3000);
  const item = view['bosses'].getBossItem(2834)!;
  expect(item['title']!.txtCondition.text).toBe('需击败三阶领主，五阶可挑战');
});

test('a goal is claimed exactly at its score, and described before and after', () => {
  const tip = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  const view = ui.popup(AbyssServerBossView);
  // `goals` is private, so its type is taken by index and the cells come from the group that holds
  // them.
  const [first, , third] = view.itemGrp.children as unknown as AbyssServerBossView['goals'];
  // 363 is the red dot of a goal and 1 the goal's id: it can be claimed already.
  expect(redMgr.getKeyState(363, 1)).toBe(true);
  // With this score the first goal is reached and the third is not.
  abyssModel.task.serverScore = 10_000;
  const diamonds = countOf(game.player, 1);
  // The third cell shows its tip because its goal is out of reach. The first tap on the first cell
  // claims, the second shows the tip as the reward is gone. That makes one request, 50 diamonds
  // and two tips.
  for (const cell of [third!, first!, first!]) game.tap(cell.rwdGrid);
  expect([
    game.sentOf('c_4356'),
    countOf(game.player, 1) - diamonds,
    tip.mock.calls.length,
    first!.rwdGet.visible,
  ]).toEqual([[['c_4356', 1]], 50, 2, true]);
  expect(ui.getViewByName('RewardTipsView')?.stage).toBeTruthy();
});

test('at its end the task pays the player for the place of his guild, and begins anew', () => {
  const send = vi.spyOn(game.player, 'send');
  game.skip(3 * DAY);
  // Keeps the messages that carry mails, since much else is sent within three days.
  const mails = send.mock.calls.filter(([, message]) => 'mails' in message);
  // The second one holds the rewards of the goals that the player has reached but not claimed.
  for (const title of ['全服讨伐奖励', '全服讨伐目标奖励'])
    expect(mails).toContainEqual([1905, { mails: [expect.objectContaining({ title })] }]);
  // Others hand things in again from then on.
  expect(send).toHaveBeenCalledWith(4351, expect.objectContaining({ serverScore: 0 }));
  // Holds only if a new end time has come, as the model compares it with the server's clock.
  expect(abyssModel.checkAbyssTaskOpen()).toBe(true);
  // The task of three days that has begun on the server's fifteenth day.
  expect(ui.popup(AbyssBossRankRwdView).lblNote.text).toContain('开服第17天结束讨伐');
});

test('the other players of the server hand things in, too, in each round', () => {
  // A round takes three days, so this lands in the second one and shows that the others go on
  // after a new beginning.
  game.skip(4 * DAY);
  ui.popup(AbyssServerBossView);
  game.frames(200);
  expect(abyssModel.serverScore).toBeGreaterThan(60_000);
  expect(abyssModel.task.ranks[0]!.score).toBeGreaterThan(3000);
  // The page shows it without a request.
  game.skip(abyssModel.task.endTime - svrTmModel.serverTime - HOUR);
  // An hour before the end the others have reached the last goal without the player's help.
  expect(abyssModel.serverScore).toBeGreaterThanOrEqual(abyssModel.reachRwdList.at(-1)!.needNumber);
});

test('the task knows at once that its boss has come to the city, or has gone', () => {
  // Moves the attack on the city to begin after `ms`, or at once without it. The result tells
  // whether the boss has a place and whether the wait is 0; the two have to change together.
  const comesIn = (ms?: number) => {
    shiftPlay(game.player.world, LimitType.cityAttack, ms);
    return [!!abyssModel.bossPoint, !abyssModel.nextFlushTime];
  };
  expect([comesIn(MINUTE), comesIn(), comesIn(MINUTE)]).toEqual([
    [false, false],
    [true, true],
    [false, false],
  ]);
});

test('what the player hands in raises the score, his guild and all', () => {
  const view = ui.popup(AbyssServerBossView);
  game.frames(200);
  const before = abyssModel.serverScore;
  // Each new item redraws the open page, which must not add listeners each time.
  const { listenerCount } = view.imgIcon1;
  // One new item is enough to post the change that redraws the icons.
  grant(game.player, '1060:1');
  expect(view.imgIcon1.listenerCount).toBe(listenerCount);
  // Counted after the gift, so the new item is included. The three items are worth 10, 30 and 100
  // points each.
  const worth =
    10 * countOf(game.player, 1060) + 30 * countOf(game.player, 1061) + 100 * countOf(game.player, 1062);
  game.tap(view.btnSubmit);
  // The server's score and the player's own rise by the same amount, and the bag is empty of the
  // first item.
  expect([abyssModel.serverScore - before, abyssModel.task.ownScore, countOf(game.player, 1060)]).toEqual([
    worth,
    worth,
    0,
  ]);
  // Nothing is left after the first tap, so this one ends in a message instead of a request.
  game.tap(view.btnSubmit);
  expect(game.toasts).toEqual(['没有可提交的物资']);
});

test('what another player hands in shows at once', () => {
  const { player } = guest('Bob', 100);
  const before = abyssModel.serverScore;
  give(player, 1062, 2);
  // Calls the server's answer for the guest directly, as if his own client had sent the message.
  // Two items of 100 points make the 200 below.
  answers!.c_4352!(player);
  expect(abyssModel.serverScore - before).toBe(200);
});

test('a wounded boss has the life that the list has shown; without a shield its percentage is there again', () => {
  // Starts a fight and gives the text of the boss's percentage, or false while it is hidden.
  const percentAt = (id: number) => {
    netSender.c_8011(id, 0);
    game.frames(300);
    const { txtPercent } = ui.getViewByName(AbyssBossView)!.bossBar.morehpBar;
    return txtPercent.visible && txtPercent.text;
  };
  // A rate of 6400 is 64 %. The percentage is hidden here because this boss still has his shield.
  expect([abyssModel.getBossInfo(2812)!.rate, percentAt(2812)]).toEqual([6400, false]);
  const boss = sceneOf(game.player)!.monsters[0]!;
  // The life in the fight begins at the 64 % of the list and can only have sunk since, hence the
  // bound just above it.
  expect(boss.hp / boss.maxHp).toBeLessThan(0.65);
  // Leaves the first fight, as the second can't begin inside it. The percentage hidden for 2812
  // has to show again for 2811.
  netSender.c_8020();
  expect(percentAt(2811)).toBe('100%');
});
