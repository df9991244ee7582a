/*
 * Plays effects built from short part lists on a hero and some monsters, then steps the scene's
 * clock and looks at places, angles, end times and what is left behind. Most tests go through one
 * helper that installs the parts as effect 1 and waits for their pictures. The end functions share
 * a counter and a time, and the counter starts at zero for each test. After each test no effect
 * may be running and no display may be left on the map, so a test has to let its effects run out
 * or destroy them.
 */
import { Container, resources, ticker } from '#engine';
import { fightLoopMgr, FunctionVO, type MovieClip } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { arrived, recordText, setEffects } from '#test/effects';
import { clipFile } from '#test/figures';
import { watchLeaks } from '#test/leaks';
import { OPEN, useScene } from '#test/scene';
import { Monster } from '../unit/Monster.ts';
import type { Player } from '../unit/Player.ts';
import type { Role } from '../unit/Role.ts';
import { map } from '../world.ts';
import { EffectPlay } from './EffectPlay.ts';
import { type EffectItemData, EffectTable } from './effectTable.ts';

const scene = useScene();
let hero: Player;
let ends: number;
let endTime: number;
/**
 * All functions made here raise the same counter, so a test with several effects sees the sum of
 * their ends. The time is that of the latest end and isn't reset between tests.
 */
const ended = () =>
  new FunctionVO(() => {
    ends++;
    endTime = ticker.now;
  });

beforeEach(() => {
  scene.enter(OPEN, 2, { id: 1 });
  hero = scene.hero(200, 300);
  ends = 0;
});
// This is why many tests close with one more pass of time after their last look.
afterEach(() => {
  expect(EffectPlay.count).toBe(0);
  expect([map.scene.upEffScene.numChildren, map.scene.downEffScene.numChildren]).toEqual([0, 0]);
});

function monster(x: number, y: number): Monster {
  const unit = Monster.create({ basicInfo: { id: 0 } });
  unit.setBornPoint({ x, y });
  map.units.addMapObj(unit);
  return unit;
}
/** Plays an effect of these parts; their pictures are there at once. */
async function play(parts: Partial<EffectItemData>[], targets: Role[] = [], type = 1): Promise<number> {
  // The table has to be in place before the effect is played, since the record is looked up by id.
  // No scene time is passed here, so callers begin at the start of the effect.
  setEffects({ 1: parts });
  const id = EffectPlay.play(1, hero, targets, type, ended());
  await arrived();
  return id;
}
/** Where the displays over the units are. */
const shown = () =>
  map.scene.upEffScene.children.map(({ x, y, rotation }) => [x, y, rotation].map(Math.round));

/**
 * Starts 50 above the caster's feet and lands 50 above the target's. The animation is endless, so
 * the arrival has to end the part. Tests that replace `move` also lose its offset and then aim at
 * the feet.
 */
const flight: Partial<EffectItemData> = {
  disInfo: { data: '2081', loop: 0 },
  layer: 2,
  offy: '-50',
  rotationType: 2,
  move: { type: 2, speed: 1000, offy: '-50' },
  endType: 1,
};

test('the file has an effect as text; numbers may be texts, and parts keep their order', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const parts = [
    { id: 3, offy: '-50', endParam: '2000' },
    { id: 1, endParam: 2000, rotation: -30, tiggler: 1, tigglerParam: '3' },
    { id: 2, tigglerParam: '3', rotation: 40, rotationType: 1 },
    { id: 4, tiggler: 1, tigglerParam: '9' },
  ];
  // The text of effect 8 breaks off, so parsing it throws.
  const table = new EffectTable(() => ({ 7: recordText(7, parts), 8: "{'id':8,'data':" }));
  const look = table
    .get(7)!
    .data.map(({ id, offy, endParam, rotationType, after }) => [id, offy, endParam, rotationType, after]);
  // Part 1 has an angle without a rotation type and gets type 0. Part 2 names part 3 but has no
  // `tiggler`, so it waits for nothing; part 4 waits for a part 9 that doesn't exist and also
  // starts with the effect.
  expect(look).toEqual([
    [3, -50, 2000, undefined, 0],
    [1, 0, 2000, 0, 3],
    [2, 0, 0, 1, 0],
    [4, 0, 0, undefined, 0],
  ]);
  // Only the broken text is reported; an id that isn't in the file gives nothing without an error.
  expect([table.get(8), table.get(9), error.mock.calls.length]).toEqual([undefined, undefined, 1]);
});

test('a cast, then a missile to each target, then its hit; nothing stays behind', async () => {
  const targets = [monster(600, 300), monster(200, 700)];
  const left = watchLeaks(scene.stage, { timers: () => fightLoopMgr.count });
  await play(
    [
      { layer: 4, disInfo: { data: '2080', dir: 8 } },
      { ...flight, tiggler: 1, tigglerParam: '1' },
      { effOwnerType: 2, layer: 2, offy: '-50', tiggler: 1, tigglerParam: '2' },
    ],
    targets,
  );
  // The cast lies on the hero's own layer, and the missiles wait for its end.
  expect([hero.upLayer.numChildren, shown()]).toEqual([1, []]);
  scene.pass(900);
  expect(shown()).toEqual([
    [expect.any(Number), 250, 0],
    [200, expect.any(Number), 90],
  ]);
  // Each missile has 400 pixels to go, which takes 400 ms. By now both have landed, and a hit
  // without a turn lies 50 above the feet of each target.
  scene.pass(400);
  expect(shown()).toEqual([
    [600, 250, 0],
    [200, 650, 0],
  ]);
  expect(ends).toBe(0);
  scene.pass(900);
  // The end function runs once for the whole effect, not once for each target.
  expect([ends, hero.upLayer.numChildren]).toEqual([1, 0]);
  expect(left()).toEqual({});
});

// The display starts at (200, 250) and the target's feet are at (500, 300). With a distance of 100
// the flight is 300 + 100 = 400 long, which ends at x 600; with `distanceType` 0 it is just 100
// long. Facing 0 looks up, so 90 degrees more leads to the right.
test.each<[name: string, move: object, end: number[]]>([
  ['to the unit itself', {}, [500, 300]],
  ['beyond it', { distance: 100 }, [600, 250]],
  ['a fixed way towards it', { distance: 100, distanceType: 0 }, [300, 250]],
  ['turned from its own way', { distance: 100, distanceType: 0, rotation: 90 }, [200, 350]],
  ['turned from the facing', { distance: 100, distanceType: 0, rotation: 90, rotationType: 1 }, [300, 250]],
])('a flight goes %s', async (_, move, end) => {
  hero.changeDir(0);
  const target = monster(500, 300);
  // The flight is over within the first frame at this speed. Ending by time, at 90 ms, keeps the
  // display at its goal long enough to be looked at after 50 ms.
  await play([{ ...flight, move: { type: 2, speed: 1e6, ...move }, endType: 2, endParam: 90 }], [target]);
  scene.pass(50);
  expect(shown()[0]!.slice(0, 2)).toEqual(end);
  scene.pass(100);
});

// Facing 4 is 90 degrees, so 30 more make 120. With its offsets the display of the third row is at
// (300, 200), and the feet at (400, 300) lie at 45 degrees from there. The last two rows go from
// feet to feet, so the offset of 100 upwards changes nothing.
test.each<[name: string, part: Partial<EffectItemData>, turn: number]>([
  ['by itself', { rotation: 30 }, 30],
  ["with the caster's facing", { rotation: 30, rotationType: 1 }, 120],
  ["from the display to the target's feet", { rotationType: 2, offx: '100', offy: '-100' }, 45],
  ["from the target back to the caster's feet", { rotationType: 3, effOwnerType: 2 }, 180],
  ['along the line to the target', { rotationType: 4, offy: '-100' }, 0],
  ['along the line to the caster', { rotationType: 5 }, 180],
])('a display is turned %s', async (_, part, turn) => {
  hero.changeDir(4);
  await play([{ layer: 2, ...part }], [monster(400, 300)]);
  // A half turn may come out as 180 or as -180.
  expect(Math.abs(shown()[0]![2]!)).toBe(turn);
  scene.pass(900);
});

test('properties start where their segment says, shortly before its time', async () => {
  const alpha = (time: number, from: number, to: number) => ({ time, items: [{ prop: 'alpha', from, to }] });
  // The segment without items takes up no time: x begins near 1000 ms, not 1500. The last segment
  // has no length and sets alpha to its end value at once.
  const segments = [
    { time: 500, items: [] },
    alpha(1000, 0.2, 0.4),
    {
      time: 200,
      items: [
        { prop: 'x', from: 10, to: 30 },
        { prop: 'nothing', from: 0, to: 1 },
      ],
    },
    alpha(0, 0.9, 0.7),
  ];
  await play([{ layer: 2, offx: 5, tweenProps: segments, endType: 2, endParam: 1500 }]);
  const [display] = map.scene.upEffScene.children;
  const look = () => [display!.x, Math.round(display!.alpha * 100) / 100];
  expect(look()).toEqual([205, 0.2]);
  scene.pass(920);
  expect(display!.x).toBe(205);
  scene.pass(30);
  // Values of x are added to the place of the display, so 10 gives 205 + 10 = 215 and 30 gives 235
  // at the end.
  expect(display!.x).toBe(215);
  scene.pass(300);
  expect([...look(), 'nothing' in display!]).toEqual([235, 0.7, false]);
  scene.pass(300);
});

test('directed sheets look to the right, and are turned over for the left', async () => {
  const part = { layer: 2, disInfo: { data: '9000', dir: 8 }, scalex: 0.5 };
  for (const [dir, scale] of [
    [1, 0.5],
    [7, -0.5],
  ] as const) {
    hero.changeDir(dir);
    await play([part]);
    const clip = map.scene.upEffScene.children[0] as MovieClip;
    expect([clip.url, clip.scaleX]).toEqual(['9000_act_1', scale]);
    // The clip has to be gone before the next round, which takes the first child as its own.
    scene.pass(900);
  }
});

// The flight at speed 500 has no offset at its goal, so it goes from (200, 250) to (600, 300):
// about 403 pixels, or 806 ms. The next one stays at the same height and needs 400 ms for 400
// pixels.
test.each<[name: string, part: Partial<EffectItemData>, ms: number]>([
  ['with its animation', {}, 800],
  ['after as many plays as it says', { disInfo: { data: '9002', loop: 2 } }, 1600],
  ['at its time', { endType: 2, endParam: '300', disInfo: { data: '9002', loop: 0 } }, 300],
  ['on arrival', { ...flight, move: { type: 2, speed: 500 } }, 806],
  ['on arrival, when nothing else would end it', { ...flight, endType: 0 }, 400],
  ['after one play, when nothing at all would end it', { disInfo: { data: '9002', loop: 0 } }, 800],
  ['at once, without its plug', { endType: 3, endParam: 99 }, 0],
])('a part ends %s', async (_, part, ms) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const start = ticker.now;
  await play([{ layer: 2, ...part }], [monster(600, 300)]);
  scene.pass(2000);
  // An end may come a little late, since time passes in frames, but not early.
  expect(endTime - start).toBeGreaterThanOrEqual(ms);
  expect(endTime - start).toBeLessThanOrEqual(ms + 30);
});

test.each([
  ['a battle', 1, 1200, '9555'],
  ['a cut-scene', 0, 6000, '9556'],
])('%s waits so long for a late picture', async (_, type, ms, picture) => {
  // The promise stays open until the test calls `arrive`, so the effect has to give up waiting by
  // itself.
  let arrive = (): void => {};
  const late = new Promise<never>((done) => (arrive = () => done(clipFile(picture) as never)));
  vi.spyOn(resources, 'load').mockReturnValue(late);
  const start = ticker.now;
  await play([{ layer: 2, disInfo: { data: picture } }], [], type);
  scene.pass(7000);
  expect(Math.abs(endTime - start - ms)).toBeLessThan(30);
  // The picture comes after the effect has ended; the check after each test shows that no display
  // is made of it.
  arrive();
  await arrived();
});

test('hits on several targets come one after the other', async () => {
  const targets = [monster(400, 300), monster(500, 300), monster(600, 300)];
  await play([{ effOwnerType: 2, layer: 2, delay: 100, delayType: 2 }], targets);
  // The looks are at 0, 50, 150 and 250 ms in all. That fits starts at 0, 100 and 200 ms, where
  // even the first hit needs a frame to appear.
  const counts = [0, 50, 100, 100].map((ms) => {
    scene.pass(ms);
    return shown().length;
  });
  expect(counts).toEqual([0, 1, 2, 3]);
  scene.pass(900);
});

test('the effects of a unit end when it leaves, and the next unit in the same object gets none', async () => {
  const target = monster(600, 300);
  await play(
    [
      { layer: 4, disInfo: { data: '9008', loop: 0 }, endType: 2, endParam: 5000, effOwnerType: 2 },
      { effOwnerType: 2, layer: 2, delay: 200 },
      { ...flight, move: { type: 2, speed: 500 } },
      { effOwnerType: 2, layer: 2, tiggler: 1, tigglerParam: '3' },
    ],
    [target],
  );
  expect([target.upLayer.numChildren, shown().length]).toEqual([1, 1]);
  // At this moment one display hangs on the target, a hit is still delayed and a missile is on its
  // way. Getting the same object back shows whether any of them still holds on to it.
  target.destroy();
  // The pool gives the same object to another monster.
  while (monster(900, 300) !== target);
  scene.pass(500);
  // What is left is the missile, which needs about 806 ms. It flies on without its target and
  // keeps the effect from ending until it lands; the hit after it isn't played.
  expect([target.upLayer.numChildren, shown().length, ends]).toEqual([0, 1, 0]);
  scene.pass(500);
  expect(ends).toBe(1);
});

test('a change of the map ends all effects, and their end functions run', async () => {
  const parts = [{ layer: 2, disInfo: { data: '9008', loop: 0 }, endType: 2, endParam: 9000 }];
  const after = { layer: 2, tiggler: 1, tigglerParam: '1' };
  await play([...parts, after]);
  const screen = scene.stage.addChild(new Container());
  const figure = Monster.create({ basicInfo: { id: 0 } });
  screen.addChild(figure.avatar);
  EffectPlay.play(1, figure, [figure], 3, ended());
  let next = 0;
  // This end function starts another effect while the change of the map is still clearing the old
  // ones.
  EffectPlay.play(1, hero, [], 0, new FunctionVO(() => (next = EffectPlay.play(1, hero))));
  scene.enter(OPEN, 2, { id: 2 });
  // The battle effect has ended, while the one in the screen goes on beside its figure. The one
  // display on the map is that of the effect begun by the end function, which must not be cleared
  // with the old ones.
  expect([ends, shown().length, screen.numChildren]).toEqual([1, 1, 2]);
  EffectPlay.destroy(next);

  // Screens end their own effects, and no others.
  const id = EffectPlay.play(1, hero, [], 1, ended());
  EffectPlay.destroyByType(3);
  expect([screen.numChildren, shown().length]).toEqual([1, 1]);
  EffectPlay.destroy(id);
  // Effects that are destroyed by type or by id don't run their end functions, so the counter
  // stays at 1.
  expect([ends, shown()]).toEqual([1, []]);
  figure.destroy();
  screen.removeSelf();
});

test('an unknown effect ends in the next frame', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  setEffects({});
  expect(EffectPlay.play(5, hero, [], 0, ended())).toBeGreaterThan(0);
  // The end doesn't come within the call, so the caller has the id before its end function runs.
  expect(ends).toBe(0);
  scene.pass(10);
  expect(ends).toBe(1);
});
