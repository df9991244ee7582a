/*
 * Plays one effect with one plug at a time in a test scene, and checks where the units end, how
 * long it lasts and what is left behind. `play` writes a table with a single effect that names the
 * plug by its id, and `rest` then moves the clock on until the callback has counted in `ends`. The
 * plugs are imported for their side effect alone: each registers its id when it loads.
 */
import { ticker } from '#engine';
import { fightLoopMgr, FunctionVO } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { arrived, setEffects } from '#test/effects';
import { watchLeaks } from '#test/leaks';
import { OPEN, useScene } from '#test/scene';
import { svrTmModel } from '#core/time/SvrTmModel';
import { asks } from '#scene/asks';
import { Goddess } from '#scene/unit/Goddess';
import { Monster } from '#scene/unit/Monster';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { EffectPlay } from '../EffectPlay.ts';
import { EffectPlayItem } from '../EffectPlayItem.ts';
import type { EffectItemData } from '../effectTable.ts';
import type { PlayParams } from '../PlayParams.ts';
import './EffectPlayCollidePlug.ts';
import './EffectPlayDUZ_BzhwPlug.ts';
import './EffectPlayDUZ_YdnPlug.ts';
import './EffectPlayMissile.ts';
import './EffectPlayToOneTargetGapPlug.ts';
import './EffectPlayToTargetCirclePlug.ts';
import './EffectPlayToTargetPosScaleMove.ts';

/**
 * Types of play. In `ARPG` the plugs expect the ends from the server; in the other two they work
 * them out themselves.
 */
const IDLE_STAGE = 2;
const REPORT = 37;
const ARPG = 3;

const scene = useScene();
let caster: Goddess;
let ends: number;
beforeEach(() => {
  scene.enter(OPEN, IDLE_STAGE);
  // The places in the tests count from here: a monster at x 420 is 100 pixels to her right.
  caster = put(Goddess.create(scene.hero(), 1), 320, 640);
  ends = 0;
  for (const kind of ['debug', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
});

function put<U extends Role>(unit: U, x: number, y: number): U {
  unit.setBornPoint({ x, y });
  map.units.addMapObj(unit);
  return unit;
}
const monster = (x: number, y = 640): Monster => put(Monster.create({ basicInfo: { id: 0 } }), x, y);
const spot = ({ x, y }: Role) => [x, y].map(Math.round);

async function play(
  plug: number,
  targets: Role[],
  params?: PlayParams,
  more: Partial<EffectItemData> = {},
): Promise<number> {
  // `endType` 3 makes `endParam` the id of a plug. `more` comes last, so a test can replace any of
  // these values.
  setEffects({ 1: [{ layer: 2, endType: 3, endParam: plug, ...more }] });
  const id = EffectPlay.play(1, caster, targets, 1, new FunctionVO(() => ends++), params);
  await arrived();
  return id;
}
/** How long the effect still runs, in steps of ten milliseconds. */
function rest(): number {
  for (let ms = 0; ms < 4000; ms += 10) {
    // Looked at before the clock moves, so an effect that is already over gives 0.
    if (ends) return ms;
    scene.pass(10);
  }
  // An effect that does not end within four seconds fails the comparison, and does not hang the
  // test.
  return Infinity;
}

// Without word from the server the caster stops 64 pixels short of the target's last place: a
// target at 484 is knocked 128 on to 612, and she stops at 548. With it she goes exactly to
// `myPos`, even past the target.
test.each<
  [name: string, play: number, x: number, params: PlayParams, time: number, caster: number, target: number]
>([
  ['a near target, in the least time', IDLE_STAGE, 420, {}, 300, 356, 420],
  ['a far one', IDLE_STAGE, 884, {}, 600, 820, 884],
  ['one that the skill knocks away', IDLE_STAGE, 484, { cfg: { aoeParam: '1,150' } }, 300, 548, 612],
  ['one in a replayed battle', REPORT, 484, {}, 300, 548, 612],
  [
    'where the server says',
    ARPG,
    484,
    { param: { targetPos: { x: 700, y: 640 }, myPos: { x: 820, y: 640 } } },
    600,
    820,
    700,
  ],
])('a charge hits %s', async (_, type, x, params, time, casterEnd, targetEnd) => {
  scene.play(type);
  const target = monster(x);
  await play(1, [target], params);
  expect(rest()).toBe(time);
  // Nobody may move on or stay repelled once the effect is over.
  scene.pass(200);
  expect([spot(caster), spot(target), target.isRepel]).toEqual([[casterEnd, 640], [targetEnd, 640], false]);
});

test.each([
  ['charge', 1],
  ['pull', 13],
])(
  'in a shared scene the server has to say where a %s ends, but not for one that a screen shows',
  async (_, plug) => {
    scene.play(ARPG);
    await play(plug, [monster(600)]);
    expect(console.error).toHaveBeenCalledTimes(1);
    // Unlike the first caster, this one is not put on the map. The count of errors below stays at
    // 1, so her skill adds none.
    caster = Goddess.create(scene.hero(), 1);
    const target = monster(600);
    await play(plug, [target], { cfg: { aoeParam: '1,150' } });
    scene.pass(1500);
    expect(console.error).toHaveBeenCalledTimes(1);
    expect(target.x).not.toBe(600);
  },
);

test('a charge that is broken off lets go of its target', async () => {
  const target = monster(900);
  const id = await play(1, [target], { cfg: { aoeParam: '1,150' } });
  expect(target.isRepel).toBe(true);
  EffectPlay.destroy(id);
  scene.pass(700);
  // `destroy` also leaves out the callback, so `ends` stays 0.
  expect([target.isRepel, target.x, ends]).toEqual([false, 900, 0]);
});

test('a charge on the ground leaves a trail', async () => {
  await play(1, [monster(720)], {}, { layer: 3 });
  scene.pass(450);
  const marks = map.scene.downEffScene.children.filter(({ visible }) => visible);
  expect(marks.length).toBe(5);
  expect(Math.max(...marks.map(({ x }) => x))).toBeGreaterThan(550);
  scene.pass(1300);
  expect(map.scene.downEffScene.numChildren).toBe(0);
});

// 64 pixels just reach the last entry of the table. 63 reach none and take 1 ms, which shows after
// one step of ten.
test.each([
  [64, 250],
  [63, 10],
])(
  'the striding charge over %i pixels takes %i ms, and the hero is left alone for as long as it lasts',
  async (away, time) => {
    const myPos = { x: caster.x + away, y: caster.y };
    await play(12, [monster(500)], { param: { myPos, targetPos: { x: 500, y: 640 } } });
    expect([caster.stopfollow, map.scene.upEffScene.children[0]!.visible]).toEqual([true, false]);
    scene.pass(time);
    expect(caster.x).toBe(myPos.x);
    // The effect lasts 1166 ms in all, however short the charge. `rest` counts in tens, hence the
    // tolerance.
    expect(Math.abs(rest() + time - 1166)).toBeLessThan(10);
    expect(caster.stopfollow).toBe(false);
  },
);

// The targets are functions because the table is built before `beforeEach` has made a caster.
test.each<[when: string, targets: () => Role[], params: PlayParams, errors: number]>([
  ['her targets have fallen', () => [], { cfg: {} }, 0],
  [
    'she stands in a screen and shows the skill on herself',
    () => [Object.assign(caster, { x: 0, y: 0 })],
    { cfg: {} },
    0,
  ],
  ['the server names no end', () => [monster(500)], { param: { targetPos: { x: 500, y: 640 } } }, 1],
])(
  'a striding charge finds its end, or reports what the server left out, when %s',
  async (_, targets, params, errors) => {
    await play(12, targets(), params);
    expect(console.error).toHaveBeenCalledTimes(errors);
  },
);

test.each([
  ['charges', 12],
  ['pulls', 13],
  ['runs around her target', 4],
])('a goddess who %s when the hero goes elsewhere is free there', async (_, plug) => {
  // The goddess has to be the map's own, so that she is still there to be looked at after the
  // change of scene.
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue([{ godId: 1 }]);
  map.units.updateMyFightGoddess();
  caster = put(map.units.getFightGoddesByCfgId(1)!, 320, 640);
  await play(plug, [monster(500)]);
  // Charge and pull set `stopfollow`, the run sets `hunmi`; one of them is enough.
  expect([caster.stopfollow, caster.hunmi]).toContain(true);
  scene.enter();
  expect([caster.stopfollow, caster.hunmi, ends]).toEqual([false, false, 1]);
  // Takes the goddess off the list again, for the tests that follow.
  vi.mocked(asks.fightGoddesses).mockReturnValue([]);
  map.units.updateMyFightGoddess();
});

test('a pull ends on the nearest open place beside the caster, or where the server says', async () => {
  const [row, wall] = ['.'.repeat(20), `.....#${'.'.repeat(14)}`];
  // The closed cell is the sixth of the eleventh row. The place straight ahead, (364, 672), lies
  // in it, so the next one, 45 degrees up at (345, 627), is taken.
  scene.enter([...Array.from({ length: 10 }, () => row), wall, ...Array.from({ length: 9 }, () => row)]);
  caster = put(Goddess.create(scene.hero(), 1), 300, 672);
  const target = monster(600, 672);
  await play(13, [target]);
  // Three milliseconds for each pixel, rounded up to the steps of `rest`.
  expect(rest()).toBe(Math.ceil((3 * Math.hypot(600 - 345.25, 45.25)) / 10) * 10);
  expect(spot(target)).toEqual([345, 627]);

  scene.play(ARPG);
  ends = 0;
  // prettier-ignore
  for (const [ahead, time, x] of [[300, 300, 500], [-5000, 100, 520], [600_000, 200, 540]] as const) {
    // 300 ms ahead are used as they are; an end long past gives 100, and one far off gives 200.
    const endTime = svrTmModel.serverTime + ahead;
    await play(13, [target], { param: [{ target: target.onlyId!, targetPos: { x, y: 500 }, endTime }] });
    expect([rest(), spot(target)]).toEqual([time, [x, 500]]);
    ends = 0;
  }
  // No list at all: the target stays, and the effect is over by the next step.
  await play(13, [target]);
  expect(rest()).toBe(10);
});

// The radius is the distance, held between 80 and 150.
test.each([
  [40, 80],
  [100, 100],
  [300, 150],
])('the caster runs around a target %i pixels away at %i pixels', async (away, radius) => {
  const target = monster(caster.x + away);
  await play(4, [target]);
  const distances = new Set<number>();
  // Read after the start, as the caster has by then been set on the circle: from 40 pixels away
  // she is moved out to 80.
  const start = spot(caster);
  let frames = 0;
  for (; caster.hunmi; frames++) {
    distances.add(Math.round(Math.hypot(caster.x - target.x, caster.y - target.y)));
    scene.pass(10);
  }
  expect([...distances]).toEqual([radius]);
  expect([spot(caster), ends]).toEqual([start, 1]);
  // 100 pixels of radius make about 1905 ms.
  expect(Math.abs(frames * 10 - (radius * 160 * 1000) / 140 / 60)).toBeLessThan(20);
});

test('a late strike points at its target, and sweeps on', async () => {
  await play(7, [monster(caster.x + 100, caster.y - 100)]);
  const [strike] = map.scene.upEffScene.children;
  scene.pass(690);
  expect(strike!.visible).toBe(false);
  scene.pass(20);
  // The target lies at -45 degrees on the right, so the strike starts at -40 and sweeps to -50.
  expect([strike!.visible, Math.round(strike!.rotation)]).toEqual([true, -40]);
  scene.pass(640);
  expect(Math.round(strike!.rotation)).toBe(-50);
  expect(rest()).toBeLessThan(30);
});

test.each([
  ['five marks', 1, 5],
  ['three marks for a shorter skill', 8901, 3],
])('a row of %s appears along the facing', async (_, skillId, count) => {
  caster.changeDir(2);
  await play(8, [], { cfg: { skillId } });
  // Keyed by the mark, so one that has vanished meanwhile still counts.
  const seen = new Map<object, number>();
  for (let ms = 0; ms < 990; ms += 10) {
    scene.pass(10);
    for (const mark of map.scene.upEffScene.children) if (mark.visible) seen.set(mark, mark.x);
  }
  expect([...seen.values()]).toEqual([320, 480, 640, 800, 960].slice(0, count));
  // The row lasts 1000 ms even with three marks; 990 have passed.
  expect([ends, rest()]).toEqual([0, 10]);
  scene.pass(900);
});

test('a burst flies at three targets in turn, and outlives its row of marks', async () => {
  const targets = [monster(620, 640), monster(320, 340)];
  const left = watchLeaks(scene.stage, { timers: () => fightLoopMgr.count });
  const starts: unknown[][] = [];
  const start = EffectPlayItem.prototype.start;
  vi.spyOn(EffectPlayItem.prototype, 'start').mockImplementation(function (this: EffectPlayItem, end) {
    // Tenths of a second, and the index of the target. `begin` is set further down, but before the
    // first start.
    starts.push([Math.round((ticker.now - begin) / 100), targets.indexOf(this._target as Monster)]);
    start.call(this, end);
  });
  const begin = ticker.now;
  await play(14, targets, {}, { disInfo: { data: '2081', loop: 0 }, move: { type: 2, speed: 500 } });
  scene.pass(700);
  // The second target falls, and the same unit comes again as somebody else.
  targets[1]!.destroy();
  // Makes monsters until one is the very object that fell. The shot at 800 ms must not take it for
  // its target.
  while (monster(900, 900) !== targets[1]);
  scene.pass(450);
  // First the part itself, then its copies. -1: there is no third target, and the second one has gone.
  const shots = [0, 1, -1, 0, -1, -1].map((target, i) => [2 * i, target]);
  expect(starts).toEqual([[0, 0], ...shots]);
  // The row was over at 1000 ms, but copies are still in flight after 1150.
  expect(ends).toBe(0);
  scene.pass(1000);
  expect([ends, map.scene.upEffScene.numChildren]).toEqual([1, 0]);
  expect(left()).toEqual({});
});
