/*
 * Drives the field through the `scene` helper: a test enters a map, moves the hero or another
 * unit, lets time pass, and then reads the result from `map.scene`, `map.data`, `MapUtil` or
 * `safeAreaModel`. Those are shared objects, not made anew by the tests here, so camera, listeners
 * and asset source must not leak from one test into the next. Expected numbers follow from nodes
 * of 64 pixels, ground pictures of 512 and the size of the stage.
 */
import { Play } from '#core/play/playTypes';
import { assets, Container, RefusedError, resources, setAssetSource, stepFrame, Texture } from '#engine';
import { app, AssetAdapter, observer, soundMgr } from '#pub';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { OPEN, useScene } from '#test/scene';
import { Component } from '#core/views/Component';
import { setConfig } from '#core/tables/config';
import { MAP_CHANGED, MAP_READY } from '#core/events';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { Goddess } from '../unit/Goddess.ts';
import { Player } from '../unit/Player.ts';
import { map, myPlayer } from '../world.ts';
import { PointType } from './mapRow.ts';
import { MapUtil } from './MapUtil.ts';
import { MapVO } from './MapVO.ts';
import { safeAreaModel } from './SafeAreaModel.ts';
import { SAFE_CHANGED } from '../events.ts';

const scene = useScene();
// Listeners are registered with `scene` as their target, so this one call takes them off;
// otherwise arrays of finished tests would go on filling.
afterEach(() => observer.rmvByTar(scene));

class Popup extends Component {}

test('a map change clears the field and says so, but only another map gets another ground', () => {
  const first = scene.enter();
  const changes: unknown[][] = [];
  observer.on(MAP_CHANGED, (...ids: unknown[]) => changes.push(ids), scene);
  const hero = scene.hero();
  const guest = Player.create({ basicInfo: { id: 9 } });
  map.units.addMapObj(guest);
  hero.setDead(true);
  const ground = vi.spyOn(map.scene, 'refreshMap');
  // Going to the same map, with its id as text, still removes the guest and revives the hero, but
  // mustn't draw the ground again.
  map.changeMap(String(first.id));
  expect([map.mapResChange, guest.onlyId, myPlayer?.isDead, ground.mock.calls.length]).toEqual([
    false,
    null,
    false,
    0,
  ]);
  const next = scene.enter();
  expect([map.mapResChange, map.data.mapId, ground.mock.calls.length]).toEqual([true, next.id, 1]);
  // Each pair is the map left and the map entered. The first entry is missing because the listener
  // was added after it.
  expect(changes).toEqual([
    [first.id, first.id],
    [first.id, next.id],
  ]);
  expect(map.units.getAllMapObject()).toEqual([hero]);
});

test('a map without a grid and points can be walked on everywhere', () => {
  // Without a grid the size decides: 200 by 100 pixels give 4 by 2 nodes, which reach down to y =
  // 128. So 99 lies in the last row, and 129 outside.
  scene.enter(OPEN, 2, { width: 200, height: 100, walk: undefined, points: undefined });
  expect([MapVO.getNodeByPoint(199, 99)?.walkAble, MapVO.getNodeByPoint(199, 129)]).toEqual([
    true,
    undefined,
  ]);
  expect(map.data.getMapPoint(PointType.leader)).toBeUndefined();
});

test('a map brings its music, which goes on where the next one has the same or none', () => {
  const play = vi.spyOn(soundMgr, 'play').mockReturnValue();
  // Four entries, but only two calls: the repeated name and the missing one both leave the music
  // alone.
  for (const music of ['city_bgm', 'city_bgm', undefined, 'field_bgm']) {
    scene.enter(OPEN, 2, { music });
    scene.pass(2000);
  }
  expect(play.mock.calls).toEqual([['city_bgm'], ['field_bgm']]);
});

test('between stage and stage boss the player keeps what he has open, in other plays not', () => {
  scene.enter(OPEN, 2);
  const popup = ui.popup(Popup);
  scene.enter(OPEN, 4);
  expect(popup.stage).not.toBeNull();
  scene.enter(OPEN, 5);
  expect(popup.stage).toBeNull();
});

test('the view follows the hero, ends at the edges of the map, and can look elsewhere, closer', () => {
  scene.enter(Array.from({ length: 32 }, () => '.'.repeat(32)));
  const hero = scene.hero(1000, 1000);
  // The scene changes this one object in place, so the reference also shows the later positions of
  // the view.
  const { screenRect } = map.scene;
  const { stageWidth, stageHeight } = app;
  expect(screenRect).toEqual({
    x: 1000 - stageWidth / 2,
    y: 1000 - stageHeight / 2,
    width: stageWidth,
    height: stageHeight,
  });
  expect(map.scene.toMap(stageWidth / 2, stageHeight / 2)).toEqual({ x: 1000, y: 1000 });
  hero.search({ x: 50, y: 1000 });
  scene.pass(9000);
  // At x = 50 the view would begin left of the map, so it is held at 0. The scene's own x is then
  // `-Math.round(0)`, that is -0, which `toEqual` distinguishes from 0 and `closeTo` doesn't.
  expect([hero.x, screenRect.x, map.scene.x]).toEqual([50, 0, expect.closeTo(0)]);
  const point = { x: 900, y: 900 };
  map.scene.lookat(point, 0, -60);
  map.scene.scale = 2;
  // The camera holds the point itself, not a copy, so the next update finds the new x. The offset
  // counts in map pixels whatever the zoom: 900 - 60 = 840.
  point.x = 1000;
  map.scene.updateScreen();
  expect(map.scene.toMap(stageWidth / 2, stageHeight / 2)).toEqual({ x: 1000, y: 840 });
  expect(screenRect.width).toBe(stageWidth / 2);
  map.scene.scale = 1;
  map.scene.lookat();
  expect(map.scene.host).toBe(hero);
});

test.each([
  { lower: 40, above: 20 },
  { lower: 200, above: 56 },
])(
  'a map that is $lower pixels lower than the screen begins $above pixels below its top',
  ({ lower, above }) => {
    // The free space is split in half, but at most 56 pixels stay above: 40 gives 20, while 200
    // would give 100 and is cut to 56.
    scene.enter(OPEN, Play.abyss, { height: app.stageHeight - lower });
    scene.hero(300, 300);
    map.scene.lookat();
    expect(map.scene.toMap(0, above).y).toBe(0);
  },
);

test('where the hero doesn’t fight, the camera follows its host, and stays when that has gone', () => {
  scene.enter(
    Array.from({ length: 32 }, () => '.'.repeat(32)),
    Play.tarot,
  );
  const host = Player.create({ basicInfo: { id: 9 } });
  host.setBornPoint({ x: 900, y: 1000 });
  map.scene.lookat(host);
  scene.pass(1000);
  host.setBornPoint({ x: 1000, y: 1000 });
  scene.pass(20);
  const middle = () => map.scene.toMap(app.stageWidth / 2, app.stageHeight / 2);
  expect(middle()).toEqual({ x: 1000, y: 1000 });
  // The host's life no longer matches the one noted by `lookat`, so the camera falls back on the
  // place saved at its last update.
  host.destroy();
  map.scene.updateScreen();
  expect(middle()).toEqual({ x: 1000, y: 1000 });
});

test('only the ground around the view is kept', () => {
  scene.enter(Array.from({ length: 64 }, () => '.'.repeat(64)));
  const hero = scene.hero(300, 300);
  const tiles = () => {
    const { children } = map.scene.bgScene.children[0] as Container;
    // The first two children are the plain colour and the overview; the pictures come after them.
    // The keys are column, then row.
    return children
      .slice(2)
      .map(({ x, y }) => `${x / 512},${y / 512}`)
      .sort();
  };
  expect(tiles()).toEqual(['0,0', '0,1', '0,2', '1,0', '1,1', '1,2']);
  hero.setBornPoint({ x: 3700, y: 3700 });
  expect(tiles()).toEqual(['6,5', '6,6', '6,7', '7,5', '7,6', '7,7']);
});

describe('the pictures of the ground', () => {
  const before = assets;
  // Cuts the map's folder and picture name out of each request, such as `new/5_6`.
  const asked = () =>
    vi.mocked(resources.load).mock.calls.flatMap(([name]) => /map\/(.+)\.jpg/.exec(name)?.[1] ?? []);
  let there: string[];
  beforeEach(() => {
    there = ['overview'];
    setAssetSource(new AssetAdapter());
    vi.spyOn(resources, 'load').mockImplementation(async (name) => {
      // `there` is read at every request, so a test can make pictures vanish halfway by assigning
      // it anew.
      if (there.some((part) => name.includes(part))) return new Texture() as never;
      throw new RefusedError(name);
    });
  });
  afterEach(() => setAssetSource(before));

  test('are asked for where the hero comes to stand, not where he stood on the map before', async () => {
    const wide = Array.from({ length: 64 }, () => '.'.repeat(64));
    scene.enter(wide, 2, { res: 'old' });
    const hero = scene.hero(300, 300);
    await Promise.resolve();
    scene.enter(wide, 2, { res: 'new' });
    // The move comes in the same turn as the change of map. Requests sent straight away would be
    // for the ground around (300, 300), which the list below excludes.
    hero.setBornPoint({ x: 3700, y: 3700 });
    await Promise.resolve();
    // File names put the row first, unlike the keys in the test above: rows 5 to 7, columns 6 and
    // 7.
    const tiles = ['5_6', '5_7', '6_6', '6_7', '7_6', '7_7'].map((tile) => `new/${tile}`);
    expect(
      asked()
        .filter((name) => name.startsWith('new'))
        .sort(),
    ).toEqual([...tiles, 'new/overview']);
  });

  test('leave the overview to be seen where they are missing, and that leaves the plain colour', async () => {
    const seen = () =>
      (map.scene.bgScene.children[0] as Container).children.filter(({ visible }) => visible).length;
    scene.enter(OPEN, 2, { res: 'half' });
    scene.hero();
    // The clouds stay while there is only the plain colour behind them.
    expect(map.scene.bgScene.isThere).toBe(false);
    await vi.waitFor(() => expect(map.scene.bgScene.isThere).toBe(true));
    // Two visible children are the colour and the overview; one is the colour alone.
    expect(seen()).toBe(2);
    there = [];
    scene.enter(OPEN, 2, { res: 'none' });
    await vi.waitFor(() => expect(seen()).toBe(1));
    expect(map.scene.bgScene.isThere).toBe(false);
  });
});

test('a figure that walks past another one is drawn before it at once', () => {
  scene.enter();
  const hero = scene.hero(300, 300);
  const goddess = Goddess.create(hero, 1);
  goddess.setBornPoint({ x: 310, y: 340 });
  map.units.addMapObj(goddess);
  const order = () =>
    map.scene.avatarScene.children.map((figure) => (figure === hero.avatar ? 'hero' : 'goddess'));
  expect(order()).toEqual(['hero', 'goddess']);
  // The hero passes y = 340 only 10 pixels to the side of the goddess, well under the 90 within
  // which `MapScene.pass` reorders figures.
  hero.search({ x: 300, y: 400 });
  scene.pass(400);
  expect(order()).toEqual(['goddess', 'hero']);
});

test('a play has the map of its stage group, else the first one made for it', () => {
  scene.enter(OPEN, 2, { mapType: 2 });
  const rows = [5, 6, 7, 8].map((id) => ({ ...map.data.cfg!, id, mapType: id === 8 ? 9 : 2 }));
  const portGroup = [
    { id: 1, mapType: 2, mapId: [{ key: 6, value: 1 }] },
    { id: 2, mapType: 2, mapId: [{ key: 7, value: 1 }] },
  ];
  setConfig({ tables: { map: rows, portGroup } });
  userModel.portGroupId = 2;
  // Play 2 takes map 7 from group 2, play 9 has no group and gets the first row of its type, and
  // play 33 has neither, so the present map stays.
  expect([2, 9, 33].map((play) => map.data.getMapResId(play))).toEqual([7, 8, map.data.mapId]);
  userModel.portGroupId = 0;
  // No group has the id 0. The result is the map of the first group for this play, 6, and not the
  // first row of the type, 5.
  expect(map.data.getMapResId(Play.stage)).toBe(6);
});

test('monsters spread over the points of their wave, and a boss without a place stands with them', () => {
  const [a, b, c] = [
    { x: 200, y: 200 },
    { x: 400, y: 200 },
    { x: 700, y: 700 },
  ];
  scene.enter(OPEN, 2, { points: { 0: { 1: [[a, b], c], 7: [a, c] } } });
  userModel.pId = 0;
  // Three monsters on two points make ceil(3 / 2) = 2 places each, so four come back;
  // `getMonsterPoints` cuts off the surplus.
  expect(MapUtil.wavePlaces(0, 3)).toEqual(
    [a, a, b, b].map((point) => ({ point, round: point === a ? 0 : 1 })),
  );
  // Where a wave has a single point, `round` numbers the monsters instead of the points.
  expect(MapUtil.wavePlaces(1, 2)).toEqual([0, 1].map((round) => ({ point: c, round })));
  expect(MapUtil.wavePlaces(9, 1)[0]!.point).toEqual(a);
  expect([MapUtil.bossPoint(1), MapUtil.bossPoint(9)]).toEqual([c, a]);
  expect(MapUtil.nearest(7, { x: 600, y: 600 })).toEqual(c);
});

test('the player is told when the hero enters and leaves a safe place', () => {
  // The unknown kind in the text below is reported to the console and skipped, leaving three
  // zones.
  vi.spyOn(console, 'error').mockReturnValue();
  const states: number[] = [];
  observer.on(SAFE_CHANGED, (state: number) => states.push(state), scene);
  const enter = (safeArea?: string): void => {
    scene.enter(OPEN, 2, { safeArea });
    observer.post(MAP_READY);
  };
  // A rectangle, a square by its corners, an ellipse, and a kind that nobody knows.
  enter('1,100,100,200,200|2,0,0,100,0,100,100,0,100|0,800,800,100,50|3,1,1');
  const hero = scene.hero(400, 400);
  const inside = (x: number, y: number, zone?: number) => safeAreaModel.checkInSafe({ x, y }, zone);
  // (100, 60) lies on the edge of the square, which counts as inside. The rectangle judges by the
  // middle of the node: (200, 200) becomes (224, 224).
  expect([inside(200, 200), inside(50, 50), inside(100, 60), inside(400, 400)]).toEqual([
    true,
    true,
    true,
    false,
  ]);
  // The ellipse is wider than high: 0.9² = 0.81 is inside, 1.8² = 3.24 isn't. Index 5 names no
  // zone, so all are asked.
  expect([inside(890, 800), inside(800, 890), inside(50, 50, 0), inside(50, 50, 5)]).toEqual([
    true,
    false,
    false,
    true,
  ]);
  hero.setBornPoint({ x: 200, y: 200 });
  // One step is as long as the interval between two checks, so each move is noticed before the
  // next.
  stepFrame(500);
  hero.setBornPoint({ x: 400, y: 400 });
  stepFrame(500);
  // Only the last two count, since a check may already have reported the hero's start outside.
  expect(states.slice(-2)).toEqual([0, 1]);
  for (const none of [undefined, '']) {
    enter(none);
    expect([safeAreaModel.state, inside(200, 200)]).toEqual([-1, false]);
  }
});
