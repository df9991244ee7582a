/*
 * Plays out shared-scene fights against a clock that each test moves on with scene.pass, and
 * checks what the hero, companions and drops do and which targets go to the server. The server's
 * side is played by calling message handlers such as n_1074 directly or by posting events, while a
 * spy on c_1073 records what the client sends. The bare import of the story battle also loads
 * ArpgBattle, and both register themselves in battleKinds, which has to happen before a battle is
 * entered.
 */
import { netSender, observer } from '#pub';
import { afterEach, expect, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import { msgModel } from '#common/notices/MsgModel';
import { Play } from '#core/play/playTypes';
import type { Msg } from '#protocol/wire';
import { Goddess } from '#scene/unit/Goddess';
import { Monster } from '#scene/unit/Monster';
import type { Player } from '#scene/unit/Player';
import { UNIT_FELL } from '#scene/events';
import { map, myPlayer } from '#scene/world';
import { fightModel } from '../FightModel.ts';
import { fightMgr } from '../FightModule.ts';
import { ArpgBattle } from './ArpgBattle.ts';
import { HIT_BY_MONSTER } from '../events.ts';
import './StoryWorldBossBattle.ts';

const scene = useScene();
const [CITY, TRIAL] = [3, 23];
/**
 * Looked up at each call, because a test may enter a second battle.
 */
const battle = () => fightMgr.curBattle as ArpgBattle;
afterEach(() => fightMgr.exitBattle());

/**
 * The play must be set before the battle is entered, as start() reads it to decide whether the
 * hero fights by himself.
 */
function enter(play = CITY): Player {
  scene.enter(undefined, play);
  const hero = scene.hero(600, 600);
  fightMgr.enterBattle(3);
  return hero;
}
function companion(master: Player, x: number, y = 600): Goddess {
  const goddess = Goddess.create(master, 3);
  map.units.addMapObj(goddess);
  goddess.setBornPoint({ x, y });
  return goddess;
}
/**
 * The id is fixed, so a test can have one such monster at a time and names it as 77.
 */
function monster(x: number): Monster {
  const foe = Monster.create({ basicInfo: { id: 0, onlyId: 77, hp: 9, maxhp: 9 } });
  map.units.addMapObj(foe);
  foe.setBornPoint({ x, y: 600 });
  return foe;
}

// The hero stands at 600. At 901 the distance is 301, just over LOST; at 900 it is exactly 300,
// which still counts as following; at 690 it is 90, within NEAR.
test.each([
  ['a companion who has lost her master is put beside him', 901, 'put'],
  ['a companion who is far away walks', 900, 'walks'],
  ['a companion who is near stays', 690, 'stays'],
])('%s', (_, x, does) => {
  const goddess = companion(enter(), x);
  scene.pass(60);
  const { isMove } = goddess;
  // Being put beside the master moves her about 200 pixels without walking, so a jump in x tells
  // it from staying.
  const left = Math.abs(goddess.x - x) > 100;
  expect(isMove ? 'walks' : left ? 'put' : 'stays').toBe(does);
});

test('a companion helps her master, and is left alone while a skill moves her', () => {
  const hero = enter();
  monster(900);
  // She is 100 pixels from her master, which isn't more than NEAR, so following alone wouldn't
  // move her. Only the fight can, and she is behind him: 400 pixels from the monster against his
  // 300.
  const goddess = companion(hero, 500);
  goddess.stopfollow = true;
  hero.lastTargetId = 77;
  hero.nextAtkTm = Infinity;
  scene.pass(60);
  expect(goddess.isMove).toBe(false);
  fightModel.n_1074({ state: 0 } as Msg<1074>);
  // The message frees only the goddesses of the hero's own team, and she isn't one of them.
  goddess.stopfollow = false;
  // Companions are checked once in 300 ms, so a shorter wait could miss the next check.
  scene.pass(300);
  expect([goddess.isMove, goddess.endPoint!.x > 700]).toEqual([true, true]);
});

test('a companion on her way turns when her master goes elsewhere', () => {
  const hero = enter();
  const goddess = companion(hero, 450);
  hero.search({ x: 1000, y: 600 });
  scene.pass(60);
  expect(goddess.endPoint!.x).toBeGreaterThan(850);
  hero.search({ x: 600, y: 1000 });
  // Her old way ends near x 900, some 500 pixels from the new aim at 600, 1000. That is over NEAR
  // + LEEWAY, so the next check sends her on a new path although she is still moving.
  scene.pass(310);
  expect(goddess.endPoint!.y).toBeGreaterThan(850);
});

test('companions of strangers who have stopped fighting go', () => {
  enter();
  const stranger = map.units.createPlayer({ basicInfo: { id: 7, onlyId: 7, hp: 1, maxhp: 1 } });
  stranger.setBornPoint({ x: 600, y: 600 });
  const [goddess, own] = [companion(stranger, 620), companion(myPlayer!, 620)];
  // Both goddesses stand idle equally long; only the one whose master is the main player is
  // exempt.
  scene.pass(5100);
  expect([goddess.onlyId, own.onlyId !== null]).toEqual([null, true]);
});

test('the hero goes to the target that the player has selected, or finds one by itself where the play wants that', () => {
  const hero = enter();
  monster(1000);
  // Longer than PATIENCE, so the hero stands still because autoFight is off and not because he is
  // still waiting.
  scene.pass(3500);
  expect(hero.isMove).toBe(false);
  map.touch.touchUnitById(77);
  scene.pass(2000);
  // In shared scenes it strikes from 200 pixels.
  expect([hero.isMove, hero.x > 780 && hero.x < 830, hero.curDir]).toEqual([false, true, 2]);
  fightMgr.exitBattle();
  hero.setBornPoint({ x: 600, y: 600 });
  scene.play(TRIAL);
  fightMgr.enterBattle(3);
  scene.pass(100);
  expect([battle().autoFight, hero.isMove]).toEqual([true, true]);
});

test('each target is sent to the server once: a selected player, none, and one that the hero finds by itself', () => {
  const named = vi.spyOn(netSender, 'c_1073').mockReturnValue();
  const hero = enter();
  const rival = map.units.createPlayer({ basicInfo: { id: 7, onlyId: 7, hp: 1, maxhp: 1 } });
  rival.setBornPoint({ x: 1000, y: 600 });
  scene.pass(100);
  map.touch.touchUnitById(7);
  scene.pass(200);
  expect(hero.isMove).toBe(true);
  // A dead target is dropped at the next search, and without autoFight none follows, so 0 is sent.
  rival.setDead(true);
  scene.pass(2000);
  monster(300);
  scene.play(25);
  fightMgr.enterBattle(3);
  scene.pass(3500);
  expect([named.mock.calls.flat(), fightMgr.battleType]).toEqual([[7, 0, 77], 3]);
});

test('a hero who fights by himself leaves a friend whom he may not attack, and turns to the enemies again', () => {
  const named = vi.spyOn(netSender, 'c_1073').mockReturnValue();
  enter(TRIAL);
  const friend = map.units.createPlayer({ basicInfo: { id: 7, onlyId: 7, hp: 1, maxhp: 1 } });
  friend.setBornPoint({ x: 700, y: 600 });
  scene.pass(100);
  map.touch.touchUnitById(7);
  monster(500);
  // The friend is in reach, so the hero neither moves nor attacks and his waiting time runs on.
  // After 2000 ms it is still under PATIENCE; after 4000 ms he has given up the friend and taken
  // the monster.
  scene.pass(2000);
  expect(named.mock.calls).toEqual([[7]]);
  scene.pass(2000);
  // Once the server lets him attack, each tick renews waitsSince, so 77 isn't sent again during
  // the next 5000 ms.
  fightModel.n_1074({ state: 1 } as Msg<1074>);
  scene.pass(5000);
  expect(named.mock.calls).toEqual([[7], [77]]);
});

test('a target that has fallen and risen in the background is sent to the server again', () => {
  const named = vi.spyOn(netSender, 'c_1073').mockReturnValue();
  enter(TRIAL);
  monster(700);
  scene.pass(4000);
  fightModel.n_1074({ state: 1 } as Msg<1074>);
  named.mockClear();
  // Both messages arrive between two ticks, so no tick sees the monster dead. Only targetFell
  // clears the told id; without it, 77 would equal the told id and nothing would be sent.
  map.arpg.n_1067({ id: 77, killerId: 0 } as Msg<1067>);
  map.arpg.n_1068({ id: 77, hp: 9, x: 700, y: 600 } as Msg<1068>);
  scene.pass(100);
  expect(named.mock.calls).toEqual([[77]]);
});

test('a fight is left five seconds after its last blow', () => {
  enter();
  expect(fightMgr.isLeaveFight).toBe(true);
  const hit = { target: 1001, type: 1, hurt: -1, attributeHurt: 0, remain: 1, state: 0 };
  const heard = vi.fn();
  observer.on(HIT_BY_MONSTER, heard, scene);
  const cast = { actor: 77, skill: 0, skillLevel: 0, passive: 0, passiveLevel: 0, skillInfo: [hit] };
  fightModel.saveAtkInfo({ ...cast, type: 1 });
  fightModel.saveAtkInfo({ ...cast, type: 0 });
  observer.rmvByTar(scene);
  expect([heard.mock.calls, fightMgr.isLeaveFight]).toEqual([[[77]], false]);
  const rival = map.units.createPlayer({ basicInfo: { id: 7, onlyId: 7, hp: 1, maxhp: 1 } });
  // Damage is negative here, so neither a hurt of 5 nor one of 0 lists an attacker. The blow of a
  // companion is listed under her master's id, 7.
  const strike = (actor: number, hurt: number): void =>
    fightModel.saveAtkInfo({ ...cast, type: 0, actor, skillInfo: [{ ...hit, hurt }] });
  strike(rival.onlyId!, 5);
  strike(companion(myPlayer!, 600).onlyId!, 0);
  expect(fightModel.atkMeInfos()).toEqual({});
  strike(companion(rival, 600).onlyId!, -1);
  expect(Object.keys(fightModel.atkMeInfos())).toEqual(['7']);
  scene.pass(5100);
  expect(fightMgr.isLeaveFight).toBe(true);
});

test('the drops of a kill fall once, where the enemy fell, and fly to the hero', () => {
  enter(Play.petIsland);
  vi.spyOn(msgModel, 'showBattleRwdTipsView').mockReturnValue();
  const dropped = () => map.item.getDropSceneDrops().map(({ dropInfo }) => dropInfo?.id);
  monster(700);
  map.arpg.n_1064({ drops: [{ bType: 0, id: 2, count: 5, extraParam: 0 }] } as Msg<1064>);
  // The hero's own fall must leave the waiting drops alone: unitFell returns for anyone but a
  // monster before it takes them.
  observer.post(UNIT_FELL, myPlayer!.onlyId, 77);
  observer.post(UNIT_FELL, 77, myPlayer!.onlyId);
  scene.pass(400);
  expect(dropped()).toEqual([2]);
  scene.pass(1200);
  expect(dropped()).toEqual([]);
  // Somebody else kills the next one.
  observer.post(UNIT_FELL, 77, 5);
  scene.pass(400);
  expect(dropped()).toEqual([]);
  // One blow kills two enemies.
  for (const id of [3, 4])
    map.arpg.n_1064({ drops: [{ bType: 0, id, count: 1, extraParam: 0 }] } as Msg<1064>);
  // A single fall takes all drops named so far, those of both messages.
  observer.post(UNIT_FELL, 77, myPlayer!.onlyId);
  scene.pass(400);
  expect(dropped()).toEqual([3, 4]);
});
