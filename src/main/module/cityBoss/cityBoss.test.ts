/*
 * Plays the city boss and the dragon through with client and host in one process: a test changes
 * the host's world, lets time pass with `game.frames` or `game.skip`, and then looks at the
 * client's models and views. Both plays are shifted by a minute before each test, and `start`
 * shifts the one under test again without that delay. Some tests skip the host's logic and send a
 * message or post an event directly, where only the client's reaction counts.
 */
import { Module } from '#core/jumps/modules';
import { beforeEach, expect, test, vi } from 'vitest';
import { observer } from '#pub';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { shiftPlay } from '#host/server/limitPlay';
import { sceneOf } from '#host/scene/livePlays';
import { noteAttackerDead } from '#host/server/cityBoss/siege';
import { enterPlay } from '#host/server/player';
import { clock, DAY, MINUTE } from '#host/world/clock';
import { HateEffectMgr } from '#common/battle/HateEffectMgr';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CITY_FIGHT_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { cityFights } from '#core/mainScreen/cityFights';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { assistantAsks } from '#module/assistant/assistantAsks';
import { bossAsks } from '#module/boss/bossAsks';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { cityModel } from '#module/main/CityModel';
import { mailModel } from '#module/mail/MailModel';
import { GROUND_TAPPED, REVIVED, UNIT_TAPPED } from '#scene/events';
import { map, myPlayer } from '#scene/world';
import { AtkCityBossView } from './AtkCityBossView.ts';
import { AtkCityFightView } from './AtkCityFightView.ts';
import { atkCityModel } from './AtkCityModel.ts';
import { bDragonModel } from './BlackDragonModel.ts';
import { DragonBuyBuffView } from './DragonBuyBuffView.ts';
import { DragonEnterView } from './DragonEnterView.ts';
import { DragonFightView } from './DragonFightView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
useField();

const start = (type: number): void => shiftPlay(game.player.world, type);
const scene = () => sceneOf(game.player)!;
/** Puts the hero beside the boss who attacks the city, `distance` pixels away. */
const standAt = (distance: number): void => {
  // A walk still under way would carry the hero off the chosen spot.
  myPlayer!.stopMove();
  myPlayer!.xy = { x: atkCityModel.unit!.x + distance, y: atkCityModel.unit!.y };
  // The model checks the distance every 200 ms, so this is long enough for one check.
  game.frames(200);
};
const isShown = (view: string): boolean => !!ui.getViewByName(view)?.stage;

beforeEach(() => {
  // Most of the tested paths ask whether their module is open, so the modules are unlocked first.
  game.unlock();
  shiftPlay(game.player.world, LimitType.dragon, MINUTE);
  shiftPlay(game.player.world, LimitType.cityAttack, MINUTE);
});

test('the way to the attacker ends in a fight; his death pays, and keeps the next one away for a while', () => {
  start(LimitType.cityAttack);
  cityModel.gotoAtkCity();
  // Twenty seconds are enough to walk to the boss, target it and strike, which the two lines below
  // prove.
  game.frames(20_000);
  expect(map.touch.touchUnitId).toBe(atkCityModel.bossId);
  expect(atkCityModel.hurt).toBeGreaterThan(0);
  expect([assistantAsks.cityAttackIsReady(), assistantAsks.fightsInCity()]).toEqual([true, true]);
  cityFights.get('attacker')!.enter();
  const view = ui.getViewByName(AtkCityFightView)!;
  expect(view.lblMyHurt.text).toContain('我的伤害:');

  const hero = scene().fighterOf(game.player)!;
  const boss = scene().get(atkCityModel.bossId)!;
  // Set up just before the kill, so the single call expected at the end belongs to this death.
  const mailed = vi.spyOn(mailModel, 'n_1905');
  scene().combat.kill(boss, hero);
  // The display closes with the death itself, before any further frame. The new record of the
  // attacks is checked after two more seconds.
  expect(view.stage).toBeNull();
  game.frames(2000);
  expect([atkCityModel.bossId, atkCityModel.attacks.killed, atkCityModel.attacks.bossId]).toEqual([0, 1, 0]);
  expect([assistantAsks.cityAttackIsReady(), assistantAsks.fightsInCity()]).toEqual([false, false]);
  expect(mailed).toHaveBeenCalledOnce();
});

test('whoever has hurt the attacker and lost his connection also gets what it drops by mail', () => {
  start(LimitType.cityAttack);
  cityModel.gotoAtkCity();
  game.frames(20_000);
  const city = scene();
  const boss = city.get(atkCityModel.bossId)!;
  // The boss falls while the connection is down, and without a killer, so the mail can only rest
  // on the damage dealt before.
  game.reconnect(() => city.combat.kill(boss, undefined));
  const mail = mailModel.getMailArr()?.find(({ title }) => title === `${boss.name}讨伐奖励`);
  const ids = mail?.fj?.map(({ id }) => id);
  // The mail may hold more than the listed rewards, in any order.
  expect(ids).toEqual(expect.arrayContaining(costs(config.cityBoss.get(1)!.reward).map(({ key }) => key)));
});

test('after the last attacker of the day nobody is called to the city before the next day', () => {
  const { world } = game.player;
  start(LimitType.cityAttack);
  const { length } = config.cityBoss.list;
  const runs = Array.from({ length }, () => {
    // Reports a death to the host without a fight. The play is still running after each of the
    // first four and stops with the fifth, the last row of the list.
    noteAttackerDead(world);
    return limitPlayModel.isRunning(LimitType.cityAttack);
  });
  expect(runs).toEqual([true, true, true, true, false]);
  const { time } = limitPlayModel.getLimitByType(LimitType.cityAttack)!;
  // The next start lies on or after the coming midnight, and the play's own record and the model's
  // agree on it.
  expect({ time, isTomorrow: time >= clock.midnight(1) }).toEqual({
    time: atkCityModel.attacks.time,
    isTomorrow: true,
  });
  game.skip(DAY);
  expect(limitPlayModel.isRunning(LimitType.cityAttack)).toBe(true);
});

test('the display belongs to the last 400 pixels, and a boss who was left behind is forgotten', () => {
  const told = vi.fn();
  start(LimitType.cityAttack);
  cityModel.gotoAtkCity();
  game.frames(500);
  // Subscribed after the arrival, so earlier posts aren't counted. `game` serves as the key by
  // which the last line removes the listener.
  observer.on(CITY_FIGHT_CHANGED, told, game);
  const enters = (distance: number): boolean => {
    standAt(distance);
    return cityFights.get('attacker')!.enter();
  };
  // The places are tried in this order, and 400 itself still counts as near. The first 401 posts
  // nothing, because the model already held the hero for distant; the two crossings then give
  // `true` and `false`.
  expect([401, 400, 401].map(enters)).toEqual([false, true, false]);
  expect([told.mock.calls, isShown('AtkCityFightView')]).toEqual([[[true], [false]], false]);
  expect(bossAsks.cityIsAttacked()).toBe(true);
  // The model learns of the loss through the change of play, without any word from the boss's
  // unit.
  enterPlay(game.player, Play.stage);
  expect([atkCityModel.bossId, bossAsks.cityIsAttacked()]).toEqual([0, false]);
  observer.rmvByTar(game);
});

test('a tap elsewhere ends the automatic mode, in which the hero walks back to the boss after his death', () => {
  start(LimitType.cityAttack);
  cityModel.gotoAtkCity();
  game.frames(500);
  // Replaced only after the real walk, so a later return is counted without moving the hero.
  const goBack = vi.spyOn(cityModel, 'gotoAtkCity').mockReturnValue();
  const stays = (event: number, ...unit: object[]): boolean => {
    // Switched on anew for every case, so no result depends on the one before.
    atkCityModel.setAuto(true);
    observer.post(event, ...unit);
    return atkCityModel.isAuto;
  };
  // A tap on the boss keeps the mode; one on unit 77 or on the ground ends it.
  expect([
    stays(UNIT_TAPPED, { onlyId: atkCityModel.bossId }),
    stays(UNIT_TAPPED, { onlyId: 77 }),
    stays(GROUND_TAPPED),
  ]).toEqual([true, false, false]);
  // The ground tap has left the mode off, so the hero's own revival does nothing. Then the mode is
  // on but unit 77 revives. Only the third post meets both conditions.
  observer.post(REVIVED, userModel.playerid);
  atkCityModel.setAuto(true);
  observer.post(REVIVED, 77);
  expect(goBack).not.toHaveBeenCalled();
  observer.post(REVIVED, userModel.playerid);
  expect(goBack).toHaveBeenCalledOnce();
});

test('a player to whom the boss is closed is told so, loses it as target, and sees no arrow to it', () => {
  start(LimitType.cityAttack);
  cityModel.gotoAtkCity();
  game.frames(500);
  // The module is closed after the arrival, so the boss is already known and just the permission
  // is missing.
  const open = vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(false);
  // Setting the target posts the change to which the model reacts; `true` is the second argument
  // it passes along with the module's id, and the refusal puts the target back to 0.
  map.touch.touchUnitId = atkCityModel.bossId;
  expect(open).toHaveBeenCalledWith(Module.cityBoss, true);
  expect(map.touch.touchUnitId).toBe(0);
  const arrow = ui.getViewByName('AtkCityArrowView')!;
  arrow.close();
  // At 900 pixels the hero is out of reach, and 500 ms give the loop more than one chance to show
  // the arrow again.
  standAt(900);
  game.frames(500);
  expect(arrow.stage).toBeNull();
});

test('the dragon invites to the city when it comes, and its fight opens outside the safe area', () => {
  enterPlay(game.player, Play.city);
  game.frames(500);
  start(LimitType.dragon);
  game.frames(500);
  // The dragon has been turned to direction 3 by its message, while the fight can't be entered
  // from where the hero stands.
  expect([bDragonModel.unit?.curDir, cityFights.get('dragon')!.enter()]).toEqual([3, false]);
  const door = ui.getViewByName(DragonEnterView)!;
  // The spy lets the real call through, so the screens do close and the walk goes on as in play.
  const leaveScreens = vi.spyOn(ui, 'closeAllModule');
  game.tap(door.btnEnter);
  expect([door.stage, leaveScreens.mock.calls.length]).toEqual([null, 1]);
  game.frames(25_000);
  expect(map.touch.touchUnitId).toBe(bDragonModel.bossId);
  expect(cityFights.get('dragon')!.enter()).toBe(true);
  const view = ui.getViewByName(DragonFightView)!;
  game.frames(10_000);
  expect(bDragonModel.hurt).toBeGreaterThan(0);
  expect([view.hurtGroup.visible, view.lblHate.text]).toEqual([true, `仇恨值 ${bDragonModel.hateValue}`]);

  const dragon = scene().get(bDragonModel.bossId)!;
  // Killed without naming a killer; the display must close and the model must forget the dragon.
  scene().combat.kill(dragon);
  game.frames(2000);
  expect([bDragonModel.bossId, view.stage]).toEqual([0, null]);
  // The play is over with the dragon's death, and doesn't invite anybody any more.
  game.frames(5000);
  expect([bDragonModel.bossId, limitPlayModel.isRunning(LimitType.dragon)]).toEqual([0, false]);
});

test("whoever beats the dragon's owner gets the owner's reward, even without a blow at the dragon", () => {
  enterPlay(game.player, Play.city);
  start(LimitType.dragon);
  game.frames(500);
  const [hero, robot] = [
    scene().fighterOf(game.player)!,
    scene().all.find((one) => !one.player && !one.entry)!,
  ];
  const dragon = scene().get(bDragonModel.bossId)!;
  // The owner is set by hand, so the hero can win the ownership by beating the robot without
  // touching the dragon.
  dragon.owner = robot;
  scene().combat.kill(robot, hero);
  expect(bDragonModel.owner).toBe(userModel.playerid);
  // The robot strikes the last blow, so the reward below can't come from the kill, only from the
  // ownership.
  scene().combat.kill(dragon, robot);
  expect(mailModel.getMailArr()![0]).toMatchObject({
    title: '灭世黑龙归属奖励',
    fj: [{ id: 1 }, { id: 1009 }],
  });
});

test('a rise of the hate floats up, but not the first value', () => {
  const shown = vi.spyOn(HateEffectMgr, 'showHateValeEffect').mockReturnValue();
  // Gives the steps +30, -20 and +10 after the first value; only the rises appear. The
  // `hateBuffTime` of 0 keeps the fury out.
  for (const hateValue of [50, 80, 60, 70]) game.player.send(4401, { hateValue, hateBuffTime: 0 });
  expect(shown.mock.calls).toEqual([[30], [10]]);
});

test('the soldier heals the wounded hero for diamonds, once', async () => {
  enterPlay(game.player, Play.city);
  game.frames(500);
  const hero = scene().fighterOf(game.player)!;
  // At full life the tap ends in a message and sends nothing, so the count at the end belongs to
  // the second tap alone.
  game.tap(ui.popup(DragonBuyBuffView).lblSub);
  expect(game.toasts.at(-1)).toBe('您现在不需要恢复生命值');
  // Host and client each keep their own value: the client's check needs a wounded hero, and the
  // host needs something to heal.
  hero.hp = 1;
  myPlayer!.setHp(1);
  game.tap(ui.popup(DragonBuyBuffView).lblSub);
  expect(await game.answer(true)).toContain('10钻石');
  await game.settle();
  expect([hero.hp, myPlayer!.curHp]).toEqual([hero.maxHp, hero.maxHp]);
  expect(game.sent.filter(([name]) => name === 'c_4402')).toHaveLength(1);
});

// The first state has 3 of the second boss's 5 needed kills, hence 2 more. The second has a boss
// standing, and the third has no next boss, which also hides the link.
test.each([
  [
    'the next one needs more world bosses',
    { killed: 1, worldKills: 3, bossId: 0 },
    '再击杀2个世界BOSS，主城将刷新熔铁攻城魔',
  ],
  ['one stands in the city', { killed: 0, worldKills: 3, bossId: 1 }, '破城巨兽已经在主城刷新'],
  ['all are killed', { killed: 5, worldKills: 60, bossId: 0 }, '干的漂亮！今日已击杀全部BOSS'],
])('the page of the attacks: %s', (_, attacks, text) => {
  const view = ui.show(AtkCityBossView);
  // The time lies ahead of the server's, since a countdown to a time already past would leave the
  // label empty.
  game.player.send(4363, { ...attacks, time: svrTmModel.serverTime + MINUTE });
  expect(view.lblTips.text).toContain(text);
  expect([view.bossView0.imgKill.visible, view.btnLink.visible]).toEqual([
    attacks.killed > 0,
    attacks.killed < 5,
  ]);
});
