/*
 * Drives heroes and other players through the test scene, and checks how they walk, get pushed,
 * die, revive and return to the pool. A test enters a map, makes its units, starts an action and
 * lets time run with `scene.pass`; only then do tweens and callbacks advance. What would go to the
 * server lands in `reports`, so a test can compare the hero's local movement with what was told.
 * `map` and `myPlayer` are shared module state, which `scene.enter` and `scene.hero` must set up
 * before a unit is used.
 */
import { Group } from '#engine';
import { FunctionVO, netSender, observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import type { HpBar } from '../head/HpBar.ts';
import { Head } from '../head/RoleTitlePart.ts';
import { map, myPlayer } from '../world.ts';
import { Player } from './Player.ts';
import { HP_CHANGED } from '../events.ts';

const scene = useScene();
const reports: [number, number, string][] = [];
beforeEach(() => {
  // Emptied in place, because the mock and the tests hold this same array.
  reports.length = 0;
  vi.spyOn(netSender, 'send').mockImplementation((message) => {
    const { x, y, path } = message as unknown as { x: number; y: number; path: string };
    reports.push([x, y, path]);
  });
});

/**
 * Needs a new record per call: `RoleInfo.of` writes defaults and `updateInfo` the unit's id into
 * the given `basicInfo`. With no `onlyId` here, the unit keeps the negative one from `reset`.
 */
const other = (): Player => Player.create({ basicInfo: { id: 7, hp: 50, maxhp: 100 }, avatarInfo: {} });
const ending = () => {
  const end = vi.fn();
  return [end, FunctionVO.create(end)] as const;
};

test('the hero walks around what stands in the way at its speed, and tells the server, though not every turn', () => {
  scene.enter(['......', '####..', '......', '......']);
  const hero = scene.hero(32, 32);
  const [end, endFun] = ending();
  expect(hero.search({ x: 32.4, y: 160 }, endFun)).toBe(true);
  expect(reports).toEqual([[32, 32, expect.stringMatching(/^\[.*\{"x":32,"y":160\}\]$/)]]);
  scene.pass(500);
  expect([hero.x, hero.curDir, hero.avatar.curAct]).toEqual([expect.closeTo(32 + 500 * 0.278, 0), 2, 'move']);
  expect([hero.avatar.x, hero.head.x]).toEqual([hero.x, hero.x]);
  scene.pass(5);
  expect(hero.search({ x: 300, y: 32 })).toBe(true);
  expect(reports).toHaveLength(2);
  // `endFun` was already recycled when the second search dropped the first walk's end, so handing
  // it over again brings no call, though this walk is finished.
  expect(hero.search({ x: 32, y: 160 }, endFun)).toBe(true);
  expect(reports).toHaveLength(2);
  // The present part keeps its duration, which `doNextMove` fixed at its start; half speed counts
  // from the next part on.
  hero.changeSpeed(50);
  scene.pass(6000);
  // The newest way follows when the gap is over.
  expect(reports.slice(2).map(([, , way]) => way)).toEqual([expect.stringMatching(/"y":160\}\]$/)]);
  expect([hero.x, hero.y, hero.isMove, hero.avatar.curAct]).toEqual([32, 160, false, 'stand']);
  expect(end).not.toHaveBeenCalled();
});

// Each search is a function because the table is built before `scene.hero` makes the unit. A led
// hero answers `undefined` rather than `false`, which tells "not now" from a refused walk.
test.each([
  ['without a target', () => myPlayer!.search(null), false],
  ['while the map is not ready', () => ((map.ready = false), myPlayer!.search({ x: 300, y: 100 })), false],
  ['when it is dead', () => (myPlayer!.setDead(true), myPlayer!.search({ x: 300, y: 100 })), false],
  [
    'when something pushes it',
    () => ((myPlayer!.isRepel = true), myPlayer!.search({ x: 300, y: 100 })),
    false,
  ],
  [
    'while the player leads it',
    () => ((myPlayer!.keepMove = true), myPlayer!.search({ x: 300, y: 100 })),
    undefined,
  ],
  [
    'unless that is forced',
    () => ((myPlayer!.keepMove = true), myPlayer!.search({ x: 300, y: 100 }, null, true)),
    true,
  ],
])('a unit refuses to walk %s', (_name, search, answer) => {
  scene.enter();
  scene.hero();
  expect(search()).toBe(answer);
  // One case clears this flag on the shared map.
  map.ready = true;
});

test('the end of a way is told once, after the unit stands, and never after it was stopped', () => {
  scene.enter();
  const hero = scene.hero();
  const [end, endFun] = ending();
  // Checks the order inside `searchEnd`: `halt` comes before the callback, so a callback may start
  // a new walk without having it stopped.
  end.mockImplementation(() => expect(hero.isMove).toBe(false));
  hero.search({ x: 200, y: 100 }, endFun);
  scene.pass(1000);
  expect(end).toHaveBeenCalledOnce();
  const [never, dropped] = ending();
  hero.search({ x: 400, y: 100 }, dropped);
  hero.stopMove();
  scene.pass(2000);
  expect([never.mock.calls.length, hero.x]).toEqual([0, 200]);
  // Asked to go where it is just passing by.
  hero.search({ x: 400, y: 100 });
  scene.pass(200);
  const [now, atOnce] = ending();
  // A moving unit asked for its exact position returns `false`, yet the callback runs, since the
  // goal is already reached.
  expect(hero.search({ x: hero.x, y: hero.y }, atOnce)).toBe(false);
  expect(now).toHaveBeenCalledOnce();
});

test('in the team dungeon one walks straight through everything, and nobody is told', () => {
  scene.enter(['.#..', '.#..'], 42);
  const hero = scene.hero(32, 32);
  // Here `search` skips `calPaths` and takes the target as the sole point, with an empty server
  // path that `movePath` doesn't report.
  hero.search({ x: 200, y: 32 });
  scene.pass(300);
  expect([hero.y, hero.x > 64, reports]).toEqual([32, true, []]);
});

test('a walking unit with a name and a bar changes no layout', () => {
  scene.enter();
  scene.hero();
  const player = other();
  player.showHeads([Head.hp, Head.name]);
  map.units.addMapObj(player);
  // Lets the layout caused by the new heads happen before the spy starts counting.
  scene.pass(100);
  const layout = vi.spyOn(Group.prototype, 'settle');
  for (const unit of [myPlayer!, player]) unit.search({ x: 800, y: 700 });
  scene.pass(1500);
  expect([player.isMove, layout.mock.calls.length]).toEqual([true, 0]);
});

test.each([
  ['in a shared scene', 3, () => myPlayer!.stopMove(), ['[{"x":239,"y":100}]']],
  ['on the field', 2, () => myPlayer!.stopMove(), []],
  ['by the server', 3, () => myPlayer!.setBornPoint({ x: 9, y: 9 }), []],
  ['by a change of the map', 3, () => ((map.ready = false), myPlayer!.stopMove()), []],
])('what the server is told of a walk that is broken off %s', (_name, play, stop, told) => {
  scene.enter(undefined, play);
  scene.hero().search({ x: 900, y: 100 });
  // 500 ms at 0.278 pixels a millisecond are 139 pixels, so a walk from x 100 is broken off at
  // 239.
  scene.pass(500);
  stop();
  // The unit no longer moves, so this second stop must add no report.
  myPlayer!.stopMove();
  scene.pass(100);
  expect(reports.slice(1).map(([, , way]) => way)).toEqual(told);
});

// The first two end the push through `removeTweens`, which calls `endPush`; the third outlasts the
// 160 ms of the tween, whose last step does the same.
test.each([
  ['a cast', () => myPlayer!.stopMove()],
  ["the server's way", () => myPlayer!.moveTo([{ x: 50, y: 50 }])],
  ['time', () => scene.pass(200)],
])('a push that is ended by %s lets the unit walk again', (_name, end) => {
  scene.enter();
  const hero = scene.hero();
  hero.beRamEffect({ x: 200, y: 100 });
  scene.pass(50);
  expect(hero.search({ x: 300, y: 300 })).toBe(false);
  end();
  expect(hero.search({ x: 300, y: 300 })).toBe(true);
});

test("only the hero's walks are sent to the server", () => {
  scene.enter();
  const player = other();
  player.search({ x: 400, y: 400 });
  // The walk itself starts; `movePath` reports it only if `isMain` is set.
  expect([player.isMove, reports]).toEqual([true, []]);
});

test('a hit shows when it lands; without hit points the unit falls, and rises with all of them', () => {
  scene.enter();
  const player = other();
  map.units.addMapObj(player);
  // Without this bar `barHp` would be 0 from the start, as players aren't created with one.
  player.showHead(Head.hp);
  const told: unknown[][] = [];
  observer.on(HP_CHANGED, (...args: unknown[]) => told.push(args), scene);
  player.search({ x: 400, y: 400 });
  player.setHp(0, false);
  const bar = player.head.getHead<HpBar>(Head.hp)!;
  expect([player.curHp, player.barHp, player.isDead]).toEqual([0, 50, false]);
  player.validateHP();
  expect([player.barHp, player.isDead, player.isMove, player.avatar.curAct]).toEqual([0, true, false, 'die']);
  expect(told).toEqual([[player.onlyId, 0, 100]]);
  // Sets the hit points from 0 back to the maximum of 100; otherwise the following `validateHP`
  // would kill the unit again.
  player.relive();
  player.validateHP();
  expect([player.isDead, player.avatar.curAct, bar.hp]).toEqual([false, 'stand', 100]);
  observer.rmvByTar(scene);
});

test('a unit that was given back leaves nothing on the map and comes again as another one', () => {
  scene.enter();
  const player = other();
  map.units.addMapObj(player);
  // Values unlike the defaults, to show that `destroy` resets them before the object is reused.
  Object.assign(player, { isRepel: true, margin: 64, speed: 1 });
  player.changeDir(6);
  player.changeAct('act0');
  player.search({ x: 400, y: 400 });
  // Kept for the lookup below, since `destroy` sets the unit's own id to null.
  const { onlyId } = player;
  const layers = map.scene.children.map((layer) => (layer as typeof map.scene).numChildren);
  player.destroy();
  // Must do nothing: a second entry in the pool would make both later `other()` calls return the
  // same object.
  player.destroy();
  expect([player.onlyId, map.units.getRole(onlyId)]).toEqual([null, undefined]);
  const { shadowScene, avatarScene, avatarHeadScene } = map.scene;
  expect([shadowScene, avatarScene, avatarHeadScene].map((layer) => layer.numChildren)).toEqual([0, 0, 0]);
  expect(layers.some(Boolean)).toBe(true);
  const again = other();
  expect(again).toBe(player);
  expect(other()).not.toBe(player);
  const { isRepel, margin, isMove, curDir, avatar } = again;
  expect([isRepel, margin, isMove, curDir, avatar.curAct]).toEqual([false, 32, false, 4, 'stand']);
});
