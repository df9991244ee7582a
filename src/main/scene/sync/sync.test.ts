/*
 * Feeds messages straight into the handlers of `map.arpg` and checks what becomes of the units on
 * the map. Nearly all tests start with `enter`, which brings the hero in by message 1060, and go
 * on with the short forms in `send`. Time passes only through `scene.pass`, so the waits are
 * exact. The map and the tables are shared between the tests, which is why the hook after each one
 * empties the first and puts back the second.
 */
import { ClientLog, type MovieClip, netSender, observer } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { OPEN, useScene } from '#test/scene';
import { mapOf } from '#test/map';
import type { FightAction, SceneGoddess, SceneUnit } from '#protocol/scene';
import type { Msg } from '#protocol/wire';
import { config, setConfig } from '#core/tables/config';
import { MAP_READY } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { Head } from '../head/RoleTitlePart.ts';
import { Goddess } from '../unit/Goddess.ts';
import { Monster } from '../unit/Monster.ts';
import type { Player } from '../unit/Player.ts';
import { map } from '../world.ts';
import { FALLEN, REVIVED, UNIT_FELL, UNIT_LEAVES } from '../events.ts';

const scene = useScene();
const CITY = 3;
const GROUP = 5;
const HERO = 1001;

/**
 * A living unit with 40 of 50 hit points that belongs to the hero, unless the test says otherwise.
 */
const unit = (id: number, more: Partial<SceneUnit> = {}): SceneUnit => ({
  id,
  hp: 40,
  maxHp: 50,
  hostId: HERO,
  ownerId: 0,
  type: 0,
  ...more,
});
const goddess = (id: number, goddessId: number, more: Partial<SceneGoddess> = {}): SceneGoddess => ({
  id,
  goddessId,
  type: 0,
  isAssistGod: 0,
  name: 'g',
  level: 1,
  wearSkin: 0,
  ...more,
});
/**
 * One blow that takes 5 hit points and leaves 5.
 */
const hit = (target: number) => ({ target, type: 1, hurt: -5, attributeHurt: 0, remain: 5, state: 0 });
const action = (actor: number, ...targets: number[]): FightAction => ({
  actor,
  type: 0,
  skill: 1,
  skillLevel: 1,
  passive: 0,
  passiveLevel: 0,
  skillInfo: targets.map(hit),
});

/** The server brings the hero into a shared scene. */
function enter(goddesses: SceneGoddess[] = [], units: SceneUnit[] = [unit(HERO)]): void {
  userModel.playerid = HERO;
  scene.play(CITY);
  const row = mapOf(OPEN);
  // Group 5 stands for the one open map, and its value 700 is what the first test finds in
  // `userModel.pId`.
  const portGroup = [{ id: GROUP, mapType: CITY, mapId: [{ key: row.id, value: 700 }] }];
  setConfig({ tables: { map: [row], portGroup } as never });
  // Reset by hand, so that a test can tell whether the message itself made the map ready.
  map.ready = false;
  const fighter = { player: { playerInfo: null, goddess: goddesses }, unitInfos: units };
  map.arpg.n_1060({ mapId: GROUP, x: 600, y: 600, speed: 100, fighter } as unknown as Msg<1060>);
}
const send = {
  // A removal counts for the hero's own group and for map 0; one for another group is ignored.
  remove: (mapId: number, ...id: number[]) => map.arpg.n_1062({ id, mapId } as unknown as Msg<1062>),
  companion: (type: number, info: SceneUnit, entry: SceneGoddess, hostId = info.hostId) =>
    map.arpg.n_1066({ type, id: info.id, hostId, goddess: entry, unitInfo: info } as unknown as Msg<1066>),
  actions: (...actions: FightAction[]) => map.arpg.n_1069({ actions, angle: 0 } as unknown as Msg<1069>),
};
/**
 * Another player with 9 of 9 hit points, made directly and not by a message.
 */
function guest(id: number): Player {
  const player = map.units.createPlayer({ name: `p${id}`, basicInfo: { id, onlyId: id, hp: 9, maxhp: 9 } });
  player.setBornPoint({ x: 700, y: 700 });
  return player;
}

/**
 * A shallow copy of the tables as they were before the first test, since the tests set tables of
 * their own.
 */
const tables = { ...config };
let played: ReturnType<typeof vi.spyOn>;
let errors: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  // Without a mock value the spy merely watches, and the action still plays.
  played = vi.spyOn(asks, 'playAction');
  // Kept quiet but counted: several tests tell by these calls whether an entry was refused.
  errors = vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(ClientLog, 'sendError').mockReturnValue();
});
afterEach(() => {
  // The update reads this list, so the mock has to come first; otherwise goddesses of one test
  // could reach the next.
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue([]);
  map.units.updateMyFightGoddess();
  map.arpg.destroy();
  map.otherMove.destroy();
  Object.assign(config, tables);
});

test('the server brings the hero in, and those who go with it under its own ids', () => {
  scene.enter();
  scene.hero();
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue([1, 2].map((godId) => ({ godId })));
  // The goddesses exist before the message comes, known by their table ids 1 and 2. The message
  // has to give them the ids 51 and 52 instead of making new ones.
  map.units.updateMyFightGoddess();
  const [near, far] = [1, 2].map((id) => map.units.getFightGoddesByCfgId(id)!);
  // The hero will stand at 600. One goddess is then 150 away and may stay where she is; the other
  // is 250 away and must be fetched to within 200.
  near!.setBornPoint({ x: 750, y: 600 });
  far!.setBornPoint({ x: 850, y: 600 });
  const ready = vi.fn();
  observer.on(MAP_READY, ready, scene);
  // The first one lacks her unit, which must not keep the others out.
  enter([goddess(49, 9), goddess(51, 1), goddess(52, 2)], [unit(HERO), unit(51), unit(52)]);
  observer.rmvByTar(scene);
  const hero = map.units.getRole(HERO)!;
  expect([hero.x, hero.curHp, hero.maxHp, userModel.pId]).toEqual([600, 40, 50, 700]);
  expect([map.units.getRole(51), map.units.getRole(52)]).toEqual([near, far]);
  expect([near!.x, Math.hypot(far!.x - 600, far!.y - 600) < 200]).toEqual([750, true]);
  // The one error is for goddess 49, who has no unit.
  expect([map.ready, ready.mock.calls.length, errors.mock.calls.length]).toEqual([true, 1, 1]);
});

test('after a login the goddesses come with the hero', () => {
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue([{ godId: 1 }]);
  // No hero has been made at this point, so the message has to bring him and find his goddess as
  // well.
  map.units.updateMyFightGoddess();
  enter([goddess(51, 1)], [unit(HERO), unit(51)]);
  expect([map.units.getRole<Goddess>(51)?.cfgId, errors.mock.calls]).toEqual([1, []]);
});

test('the hero falls and rises where the server says', () => {
  vi.spyOn(asks, 'thunderEffect').mockReturnValue('light');
  enter();
  const hero = map.units.getRole(HERO)!;
  const told: unknown[][] = [];
  // `hero.isDead` is noted at the moment of each event, which proves that the state has changed
  // before the listeners hear of it.
  for (const id of [FALLEN, UNIT_FELL, REVIVED])
    observer.on(id, (...args: unknown[]) => told.push([id, ...args, hero.isDead]), scene);
  map.arpg.n_1067({ id: HERO, killerId: 8 } as Msg<1067>);
  expect(hero.avatar.curAct).toBe('die');
  map.arpg.n_1068({ id: HERO, hp: 30, x: 200, y: 300 } as Msg<1068>);
  observer.rmvByTar(scene);
  // The bar must jump to 30 together with the hit points, and the hero must stand at the place in
  // the message.
  expect([hero.curHp, hero.barHp, hero.x, hero.avatar.curAct]).toEqual([30, 30, 200, 'stand']);
  expect(hero.upLayer.children.map((clip) => (clip as MovieClip).url)).toEqual(['light']);
  expect(told).toEqual([
    [FALLEN, HERO, 8, true],
    [UNIT_FELL, HERO, 8, true],
    [REVIVED, HERO, false],
  ]);
});

test("the list of players names another one's goddesses unseen, without his pet and helpers", () => {
  enter();
  guest(8);
  send.companion(1, unit(81, { hostId: 8 }), goddess(81, 4));
  send.companion(1, unit(82, { hostId: 8, type: 6 }), goddess(82, 2, { type: 1 }));
  send.companion(1, unit(83, { hostId: 8 }), goddess(83, 5, { type: 2 }));
  // Of the three companions only 81 counts, as her entry has type 0; 82 with type 1 is the pet and
  // 83 with type 2 a helper.
  expect(map.units.getPlayerInfos(0)[0]!.goddess).toEqual([4]);
  send.actions(action(81, HERO));
  // Her blow at the hero has brought 81 onto the map, and she must not be listed a second time for
  // it.
  expect(map.units.getRoleGoddessIds(8)).toEqual([4]);
  // The player may come back with other companions.
  send.remove(0, 8);
  guest(8);
  expect([map.units.getRoleGoddessIds(8), map.arpg.getOtherPet(8)]).toEqual([[], undefined]);
});

test('without the hero among the units nobody walks', () => {
  enter([], [unit(7)]);
  // The error names the play, here 3, and the map stays unready.
  expect([map.ready, errors.mock.calls[0]]).toEqual([false, ['No my data 1060:', CITY]]);
});

// The numbers are the hit points, those that the bar starts with, the unit's own time for lying
// dead, and the wait expected in milliseconds. The wait is cut at 1000, so 300 stays 300 and 5000
// becomes 1000. With an empty bar there is nothing left to run down, and the unit goes at once.
test.each([
  ['a living one at once', 9, 9, 300, 0],
  ['a dead one after its time', 0, 9, 300, 300],
  ['a dead one after a second at most', 0, 9, 5000, 1000],
  ['a dead one at once, as its bar is empty', 0, 0, 300, 0],
])('units leave: %s', (_name, hp, barHp, deadRemoveTm, ms) => {
  enter();
  const monster = Monster.create({ basicInfo: { id: 0, onlyId: 70, hp: barHp, maxhp: 9 } });
  map.units.addMapObj(monster);
  // The head has to be there before the hit points change, so that the bar still stands at its old
  // value when the removal comes.
  monster.showHead(Head.hp);
  monster.setHp(hp, false);
  monster.setDead(!hp);
  monster.deadRemoveTm = deadRemoveTm;
  const told = vi.fn();
  observer.on(UNIT_LEAVES, told, scene);
  send.remove(GROUP + 1, 70);
  expect(told).not.toHaveBeenCalled();
  // Nobody has the id 71, so the event is posted for 70 alone.
  send.remove(GROUP, 70, 71);
  observer.rmvByTar(scene);
  expect(told.mock.calls).toEqual([[70]]);
  if (ms) {
    // Looks 20 ms before the time is up and again 10 ms after it: for 300 that is at 280 and at
    // 310.
    scene.pass(ms - 20);
    expect(map.units.getRole(70)).toBe(monster);
    scene.pass(30);
  }
  expect(map.units.getRole(70)).toBeUndefined();
});

test('the hero and its companions outlive a removal; other players take theirs along', () => {
  enter();
  const hero = map.units.getRole<Player>(HERO)!;
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue([{ godId: 1 }]);
  map.units.updateMyFightGoddess();
  const own = map.units.getFightGoddesByCfgId(1)!;
  // This gives the hero's goddess the id 51, under which she is removed below.
  send.companion(1, unit(51, { ownerId: 1 }), goddess(51, 1));
  const other = guest(8);
  // Her id 81 is not in the removal; she has to go because her host 8 does.
  const his = map.units.createOtherGoddes(other, unit(81, { hostId: 8 }), goddess(81, 4));
  send.remove(0, HERO, 51, 8);
  expect([map.units.getRole(HERO), map.units.getRole(51), map.units.getRole(8)]).toEqual([
    hero,
    undefined,
    undefined,
  ]);
  // The hero's goddess keeps her id and is merely taken off the map, so she can be used again,
  // while the other player's has lost hers and is done with.
  expect([own.onlyId, own.avatar.parent, his.onlyId]).toEqual([51, null, null]);
});

test('a unit that comes back under its old id is not removed', () => {
  enter();
  // Monsters without a row in the table are not created, so number 6 needs one.
  setConfig({ tables: { monster: [{ id: 6, name: 'm', res: 901 }] } as never });
  const monster = { id: 70, monsterId: 6, hp: 9, maxHp: 9, x: 300, y: 300, extra: '' };
  const come = () => map.arpg.n_1061({ players: null, monsters: [monster] } as unknown as Msg<1061>);
  come();
  const dead = map.units.getRole(70)!;
  dead.showHead(Head.hp);
  dead.setHp(0, false);
  dead.setDead(true);
  dead.deadRemoveTm = 500;
  send.remove(0, 70);
  scene.pass(200);
  come();
  // The dead one was due after 500 ms, and 800 have passed by now. A removal that still went by
  // the id alone would have taken the new monster; the two objects left are the hero and this one.
  scene.pass(600);
  expect([map.units.getRole(70)?.curHp, map.units.getAllMapObject().length]).toEqual([9, 2]);
});

test('an action of somebody unknown is left out, and the next one plays', () => {
  enter();
  const other = guest(8);
  // The unknown 99 comes first, so that an early way out of the loop would show by the second
  // action missing.
  send.actions(action(99, HERO), action(8, HERO));
  expect(played.mock.calls).toEqual([[action(8, HERO), false, undefined, undefined]]);
  map.arpg.n_1069({ actions: [action(8)], positions: [{ x: 1, y: 2 }], angle: 90 } as unknown as Msg<1069>);
  // With positions in the message they are handed on, and the angle 90 arrives as 4; above,
  // without them, both places were undefined.
  expect(played.mock.calls[1]).toEqual([action(8), false, [{ x: 1, y: 2 }], 4]);
  expect(other.onlyId).toBe(8);
});

test("another player's goddess is seen only when she hits the hero", () => {
  enter();
  guest(8);
  send.companion(1, unit(81, { hostId: 8 }), goddess(81, 4));
  send.actions(action(81, 8));
  // The second argument is true for an action whose actor is not shown, and no unit is made for
  // her.
  expect([map.units.getRole(81), played.mock.calls[0]![1]]).toEqual([undefined, true]);
  send.actions(action(81, HERO));
  const seen = map.units.getRole(81);
  expect([seen instanceof Goddess && seen.cfgId, played.mock.calls[1]![1]]).toEqual([4, false]);
  // Type 0 takes the companion away again, so the next action under her id finds nobody and the
  // count stays at 2.
  send.companion(0, unit(81), goddess(81, 4));
  send.actions(action(81, HERO));
  expect([seen!.onlyId, played.mock.calls.length]).toEqual([null, 2]);
});

test('a helper goes three seconds after her last action', () => {
  enter();
  send.companion(1, unit(82, { hostId: 8 }), goddess(82, 4, { type: 2 }));
  send.actions(action(82, HERO));
  scene.pass(2000);
  // Starts the three seconds again. At 2900 ms after this action she is still there, although 4900
  // have passed since the first; at 3100 she is gone.
  send.actions(action(82, HERO));
  scene.pass(2900);
  expect(map.units.getRole(82)).toBeDefined();
  scene.pass(200);
  expect(map.units.getRole(82)).toBeUndefined();
});

test('the ground stays marked for as long as the boss can still strike there', () => {
  enter();
  const marks = () => map.scene.downEffScene.numChildren;
  const warn = (id: number) =>
    map.arpg.n_1077({ id, skill: 1, time: 2000, positions: [{ x: 300, y: 300 }], angle: 0 } as Msg<1077>);
  // None of the three is a unit on the map, so the marks must hang on the ids alone.
  for (const id of [7, 8, 9]) warn(id);
  expect(marks()).toBe(3);
  // One mark goes with the death of 7, one with the removal of 8, and the last when its 2000 ms
  // are over.
  map.arpg.n_1067({ id: 7, killerId: HERO } as Msg<1067>);
  send.remove(0, 8);
  expect(marks()).toBe(1);
  scene.pass(2010);
  expect(marks()).toBe(0);
});

test('units walk as the server says, but for those whom the client leads', () => {
  enter();
  const [hero, other] = [map.units.getRole(HERO)!, guest(8)];
  const move = (id: number, x: number) =>
    map.arpg.n_1063({ id, x, y: 700, positions: [{ x: x + 50, y: 700 }] } as unknown as Msg<1063>);
  const moved = vi.spyOn(asks, 'bossMoved');
  vi.spyOn(asks, 'worldBoss').mockReturnValue(8);
  move(8, 710);
  // A gap of 10 pixels is not worth a jump: the unit stays at 700 and walks to the end of the path
  // at 760. The 1100 below is too far off, and there it is set down at once.
  expect([other.x, other.endPoint]).toEqual([700, { x: 760, y: 700 }]);
  move(8, 1100);
  expect(other.x).toBe(1100);
  move(HERO, 100);
  // The hero's own walk is not touched by the message, and in the city the boss's steps are not
  // passed on, although 8 is named as the boss.
  expect([hero.x, hero.isMove, moved.mock.calls]).toEqual([600, false, []]);
  scene.play(7);
  move(8, 1100);
  expect(moved.mock.calls).toEqual([[{ x: 1100, y: 700 }]]);
});

test('the server is told once a second where a companion walks, and more often after a rest', () => {
  enter();
  const sent = vi.spyOn(netSender, 'send').mockReturnValue();
  const other = guest(8);
  map.arpg.registOtherMove(0, 8);
  expect(sent).toHaveBeenCalledOnce();
  // Moves the unit by one pixel each 100 ms and returns how many messages went out meanwhile.
  const walk = (ms: number): number => {
    sent.mockClear();
    for (let at = 0; at < ms; at += 100) {
      other.xy = { x: other.x + 1, y: 700 };
      scene.pass(100);
    }
    return sent.mock.calls.length;
  };
  expect(walk(3000)).toBe(3);
  // The rest saves up messages: all five steps that follow are reported. The saving has a limit,
  // so 3000 ms more bring fewer than 8 messages for their 30 steps.
  scene.pass(5000);
  expect(walk(500)).toBe(5);
  expect(walk(3000)).toBeLessThan(8);
  other.destroy();
  expect(walk(200)).toBe(0);
});

test('after a long rest all companions are reported in turn', () => {
  enter();
  const sent = vi.spyOn(netSender, 'c_1091').mockReturnValue();
  const units = [8, 9, 10].map(guest);
  for (const { onlyId } of units) map.arpg.registOtherMove(0, onlyId!);
  // Long enough for a message to be free at each of the six steps. There is one for three moving
  // units, so they must take turns; otherwise the first would use up all six.
  scene.pass(30_000);
  sent.mockClear();
  for (let i = 0; i < 6; i++) {
    for (const unit of units) unit.xy = { x: unit.x + 1, y: 700 };
    scene.pass(100);
  }
  expect(sent.mock.calls.map(([unitId]) => unitId)).toEqual([8, 9, 10, 8, 9, 10]);
});

test('after the walk on which the hero leaves a scene, the next one only learns where he stands', () => {
  enter();
  // The hero is still on his way to 900 when the next scene begins. That way must not be reported
  // there, only his new place, as a path of a single point.
  map.units.getRole(HERO)!.search({ x: 900, y: 600 });
  scene.pass(100);
  const told = vi.spyOn(netSender, 'c_1075').mockReturnValue();
  const next = { player: null, unitInfos: [unit(HERO)] };
  map.arpg.n_1060({ mapId: GROUP, x: 100, y: 100, speed: 100, fighter: next } as unknown as Msg<1060>);
  scene.pass(100);
  expect(told.mock.calls).toEqual([[100, 100, '[{"x":100,"y":100}]']]);
});
