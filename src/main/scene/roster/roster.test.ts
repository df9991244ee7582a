/*
 * Checks how the unit roster finds, lists, keeps and drops units as a scene runs and gives way to
 * the next. Each test enters a scene before it makes units, because they all work on the one
 * global map. Answers from the rest of the game are replaced by spies on asks, and time moves on
 * through scene.pass. What outlives a map change or listens beyond a test is removed at that
 * test's end.
 */
import { Play } from '#core/play/playTypes';
import { getTimer } from '#engine';
import { observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { OPEN, useScene } from '#test/scene';
import { setConfig } from '#core/tables/config';
import { MAP_READY } from '#core/events';
import { asks } from '../asks.ts';
import { CollectItem } from '../unit/CollectItem.ts';
import { Monster } from '../unit/Monster.ts';
import { Npc } from '../unit/Npc.ts';
import { Player } from '../unit/Player.ts';
import { map } from '../world.ts';
import { UnitKind } from './kinds.ts';
import { UNITS_CHANGED } from '../events.ts';

const scene = useScene();
const { players, monsters, all } = UnitKind;

/**
 * The one id serves as both id and onlyId, so hits can later be matched by it. The default x of
 * 500 lies outside the safe area of the first test.
 */
const player = (id: number, x = 500): Player => {
  const unit = map.units.createPlayer({ name: `p${id}`, basicInfo: { id, onlyId: id, hp: 5, maxhp: 9 } });
  unit.setBornPoint({ x, y: 500 });
  return unit;
};
/**
 * Ids stand in slot order, and 0 is a slot without a goddess.
 */
const team = (...ids: number[]) =>
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue(ids.map((godId) => ({ godId })));

test('units are found by kind, without the dead or the safe if wanted, and never the hero or things', () => {
  scene.enter(OPEN, 2, { safeArea: '1,0,0,300,900' });
  scene.hero();
  observer.post(MAP_READY);
  // With the hero alone there, the answer is undefined and not an empty list.
  expect(map.units.getUnits(players)).toBeUndefined();
  const [one, safe, dead] = [player(1), player(2, 100), player(3)];
  dead.setDead(true);
  const monster = Monster.create({ basicInfo: { id: 0 } });
  const statue = Monster.create({ basicInfo: { id: 0 } });
  // A monster of this roleType isn't found among the monsters, though its class is the same.
  statue.roleType = 9;
  for (const unit of [monster, statue, CollectItem.create({}, 77, null, 1)]) map.units.addMapObj(unit);
  // Sets make the order of units irrelevant. A true second argument drops those in the safe area;
  // a false third one lets in the dead.
  const found = (...args: [number, boolean?, boolean?]) => new Set(map.units.getUnits(...args));
  expect(found(players)).toEqual(new Set([one, safe]));
  expect(found(players, true)).toEqual(new Set([one]));
  expect(found(players, false, false)).toEqual(new Set([one, safe, dead]));
  expect(found(monsters)).toEqual(new Set([monster]));
  expect(found(all)).toEqual(new Set([one, safe, monster]));
});

test('lists of players name who has just hit the hero', () => {
  scene.enter();
  const hero = scene.hero();
  expect(map.units.getPlayerInfos(players, false, true, true)).toMatchObject([
    { onlyId: hero.onlyId, atk: 0 },
  ]);
  player(1);
  player(2);
  scene.pass(3000);
  // Player 1 hit 1500 ms ago and gets atk 1, player 2 hit 2500 ms ago and gets 0, so the limit
  // lies between the two.
  vi.spyOn(asks, 'hitsOnHero').mockReturnValue({ 1: getTimer() - 1500, 2: getTimer() - 2500 });
  const rows = map.units.getPlayerInfos(players);
  expect(rows.map(({ name, atk, hp, maxHp }) => [name, atk, hp, maxHp])).toEqual([
    ['p1', 1, 5, 9],
    ['p2', 0, 5, 9],
  ]);
});

test('goddesses keep their units while they change places and attires, and go when they leave the team', () => {
  scene.enter();
  scene.hero();
  team(1, 0, 3);
  map.units.updateMyFightGoddess();
  const third = map.units.getFightGoddesByCfgId(3);
  team(3, 4);
  map.units.updateMyFightGoddess();
  // Integer keys are listed in ascending order, so this shows who is there but not in which slot.
  expect(Object.keys(map.units.getFightGodes())).toEqual(['3', '4']);
  // Goddess 3 moved from the third slot to the first and must still be the same object.
  expect(map.units.getFightGoddesByCfgId(3)).toBe(third);
  vi.spyOn(asks, 'goddessSkin').mockReturnValue(7);
  vi.spyOn(asks, 'goddessBody').mockImplementation((id, skin) => 100 * id + skin);
  map.units.updateMyFightGoddess();
  // The spy gives 100 * 3 + 7 = 307, so the new attire reached the existing unit.
  expect(third!.roleInfo.avatarInfo.bodyResId).toBe(307);
  team(0);
  map.units.updateMyFightGoddess();
  expect(map.units.getFightGodes()).toEqual({});
});

test('on a new map only the hero and those who go with it are left, fresh, under ids of their own', () => {
  scene.enter();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const hero = scene.hero();
  team(1);
  map.units.updateMyFightGoddess();
  const goddess = map.units.getFightGoddesByCfgId(1)!;
  // The server had given her an id for its fight.
  goddess.onlyId = goddess.roleInfo.basicInfo.onlyId = 5001;
  const foreign = { onlyId: 6, destroy: vi.fn() };
  const bubble = { onlyId: 7, endsWithMap: true, destroy: vi.fn() };
  for (const object of [goddess, player(1), foreign, bubble]) map.units.addMapObj(object);
  goddess.setDead(true);
  scene.enter();
  expect(map.units.getAllMapObject()).toEqual([hero]);
  // She is alive again, has a negative id in place of the server's 5001, and is off the display
  // until placed anew.
  expect([goddess.isDead, goddess.onlyId! < 0, goddess.avatar.parent]).toEqual([false, true, null]);
  expect([foreign.destroy, bubble.destroy].map((fn) => fn.mock.calls.length)).toEqual([1, 1]);
  expect(error).toHaveBeenCalledOnce();
  // Companions outlive a map change, so an empty team is needed to take her away.
  team();
  map.units.updateMyFightGoddess();
});

test('the boss that waits for its fight stays on the field', () => {
  scene.enter(OPEN, 2);
  const boss = Monster.create({ basicInfo: { id: 0 } });
  const other = Monster.create({ basicInfo: { id: 0 } });
  for (const unit of [boss, other]) map.units.addMapObj(unit);
  vi.spyOn(asks, 'stageBoss').mockReturnValue(boss);
  scene.enter(OPEN, 4);
  expect([boss.avatar.parent, other.onlyId]).toEqual([map.scene.avatarScene, null]);
  scene.enter(OPEN, 5);
  // The spy still names this boss, so it is the play entered that decides: play 4 keeps it, play 5
  // doesn't. A removed unit has a null onlyId.
  expect(boss.onlyId).toBeNull();
});

test('monsters of some plays carry their camp or the guild that owns them', () => {
  const monsterCfg = { id: 1, name: 'm', res: 501 };
  // The meaning of extra depends on the play: a camp number, or a guild's name and id parted by a
  // comma.
  const made = (play: number, extra: string) => {
    scene.enter(OPEN, play);
    return map.units.createMonster({ monsterCfg, extra, info: { hp: 3, maxHp: 8 } }).roleInfo.basicInfo;
  };
  expect(made(Play.crossBattlefield, '2')).toMatchObject({ id: 1, campId: 2, hp: 3, maxhp: 8 });
  expect(made(Play.guildWar, '云上,77')).toMatchObject({ sgzdFamilyName: '云上', sgzdFamilyId: 77 });
  // The same '2' that gave camp 2 above is ignored here.
  expect(made(Play.stage, '2').campId).toBeUndefined();
});

test('the novice goddess takes the place of the one who stood for her', () => {
  scene.enter();
  scene.hero();
  // npcId 12 ties the goddess to the figure below, whose place and direction she takes over.
  setConfig({ tables: { newGod: [{ id: 6, name: 'g', showRes: 201, npcId: 12 }] } as never });
  const npc = Npc.create({ basicInfo: { onlyId: 12, id: 12 } }, { id: 12, name: 'n', res: 1001 });
  npc.setBornPoint({ x: 640, y: 320 });
  npc.changeDir(2);
  map.units.addMapObj(npc);
  map.units.createXinShouGod(6, true);
  const { x, y, curDir } = map.units.getXinShouGod()!;
  expect([x, y, curDir]).toEqual([640, 320, 2]);
  // The figure is checked only after this time, when it has to be gone.
  scene.pass(520);
  expect(npc.onlyId).toBeNull();
  map.units.removeXinShouGod();
});

test('lists are updated once, however many units come at once', () => {
  scene.enter();
  // Changes from entering are told before the listener is added, so they can't count below.
  scene.pass(20);
  const told = vi.fn();
  observer.on(UNITS_CHANGED, told, scene);
  // Eight players within one step must lead to a single call.
  for (let id = 1; id < 9; id++) player(id);
  scene.pass(20);
  expect(told).toHaveBeenCalledOnce();
  observer.rmvByTar(scene);
});
