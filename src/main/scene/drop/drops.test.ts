/*
 * Runs the drops on the ground through simulated engine time and checks where they land, in which
 * order they are taken and which toasts appear. Most tests enter a scene, place a hero, lay
 * rewards through `lay` and then measure with `timeOf` how long a pickup or flight takes. The
 * spied `showBattleRwdTipsView` records the notices, so its calls stand for the drops received
 * with a toast. Item tables and texts are shared objects, filled before the tests and put back
 * after them.
 */
import { getTimer, type Point, Img } from '#engine';
import { fillTexts, lanTxt, observer } from '#pub';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { texts } from '#host/content/texts/main';
import { OPEN, useScene } from '#test/scene';
import type { BonusData } from '#protocol/item';
import { msgModel } from '#common/notices/MsgModel';
import { config, setConfig } from '#core/tables/config';
import { PLAY_CHANGED } from '#core/events';
import { asks } from '../asks.ts';
import { map } from '../world.ts';
import { DropItem } from './DropItem.ts';
import { dropPlaces } from './places.ts';

const scene = useScene();
const before = { ...lanTxt };
const tables = { ...config };
const MONEY = 2;
const reward = (id: number, count = 1): BonusData => ({ bType: 0, id, count, extraParam: 0 });
/**
 * The ids run from 10 to 14 and then start again, so `rewards(12)` ends with 10 and 11.
 */
const rewards = (n: number): BonusData[] => Array.from({ length: n }, (_, i) => reward(10 + (i % 5)));
const point = { x: 640, y: 640 };

beforeAll(() => {
  fillTexts(lanTxt, texts);
  // Only item 10 has a quality (2) below the glow threshold of 3, which gives the tests one plain
  // item among precious ones.
  const item = [MONEY, 10, 11, 12, 13, 14, 1300].map((id) => ({
    id,
    name: `i${id}`,
    icon: `i${id}`,
    itemType: 1,
    quality: id === 10 ? 2 : 5,
  }));
  setConfig({ tables: { item } as never });
});
afterAll(() => {
  fillTexts(lanTxt, before);
  Object.assign(config, tables);
});
let told: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  told = vi.spyOn(msgModel, 'showBattleRwdTipsView').mockReturnValue();
});
afterEach(() => {
  map.item.removeAllDropItems();
  // Flights are waited for with timers of up to 300 ms; 400 ms let those run out before the next
  // test begins.
  scene.pass(400);
});

/** How many milliseconds pass until a promise resolves. */
async function timeOf(done: Promise<void>): Promise<number> {
  const start = getTimer();
  let end = Infinity;
  void done.then(() => (end = getTimer()));
  for (let i = 0; i < 1000; i++) {
    // Promise callbacks run as microtasks, so they get two turns before the clock moves on. A
    // promise that is already resolved therefore measures 0, and other results are multiples of
    // 20.
    await Promise.resolve();
    await Promise.resolve();
    if (end < Infinity) break;
    scene.pass(20);
  }
  // A promise still pending after 1000 steps, 20 seconds of engine time, gives Infinity instead of
  // hanging the test.
  return end - start;
}
const lay = async (list: BonusData[], at: Point = point): Promise<DropItem[]> => {
  await timeOf(map.item.dropGoods(list, at, 0));
  // Returns everything that lies on the ground, including drops from earlier calls.
  return map.item.getDropSceneDrops();
};

test('drops fall side by side on open ground, as long as there is room', () => {
  scene.enter(OPEN.map((line, row) => (row > 9 ? line.replaceAll('.', '#') : line)));
  const places = dropPlaces(point, 9, [{ x: 605, y: 575 }]);
  for (const { y } of places) expect(y).toBeLessThan(640);
  // Each place is compared only with those before it, so the 9 places give 36 distances.
  const apart = places.flatMap((a, i) => places.slice(0, i).map((b) => Math.hypot(a.x - b.x, a.y - b.y)));
  expect(Math.min(...apart)).toBeGreaterThan(29);
  expect(places).not.toContainEqual({ x: 605, y: 575 });
  expect(dropPlaces(point, 60, [])).toHaveLength(60);
});

test('precious drops glow, and a finger goes through all of them', async () => {
  scene.enter();
  const [plain, precious] = await lay([reward(10), reward(11)]);
  const glows = (drop: DropItem): string[] =>
    drop.children.flatMap((child) => ('url' in child ? [String(child.url)] : []));
  expect([glows(plain!), glows(precious!)]).toEqual([[], ['us_item_color5']]);
  expect([plain!.touchEnabled, plain!.children.some((child) => child instanceof Img)]).toEqual([false, true]);
});

test('the drops that are left fly to the hero, and toasts name them', async () => {
  scene.enter(OPEN, 5);
  scene.hero(300, 300);
  expect(await timeOf(map.item.moveToPlayer())).toBe(0);
  await lay([reward(MONEY, 70), reward(11)]);
  // The flight itself takes 200 ms; the promise waits 300, so the drops have been handed over when
  // it resolves.
  expect(await timeOf(map.item.moveToPlayer())).toBe(300);
  expect(told.mock.calls).toEqual([[[reward(MONEY, 70)]], [[reward(11)]]]);
  expect(map.scene.dropScene.numChildren).toBe(0);
  // In the stage money comes all the time.
  scene.enter(OPEN, 2);
  await lay([reward(MONEY, 30)]);
  await timeOf(map.item.moveToPlayer());
  // Still 2 calls: in play 2 money goes to `moneyChage` and skips the toast.
  expect([told.mock.calls.length, map.item.moneyChage]).toEqual([2, 30]);
  vi.spyOn(asks, 'quietDrops').mockReturnValue([2]);
  await lay([reward(11)]);
  await timeOf(map.item.moveToPlayer());
  expect(told).toHaveBeenCalledTimes(2);
});

test('a drop that flies while the play changes shows no toast later, also when the object is another drop by then', async () => {
  scene.enter(OPEN, 5);
  scene.hero();
  await lay([reward(11)]);
  const flown = map.item.moveToPlayer();
  // Removing the drops must also cancel their arrival timers. The pool may give the same object
  // out again for item 12, and a leftover timer would then take the new drop after 200 ms.
  observer.post(PLAY_CHANGED, 5, 2);
  const [drop] = await lay([reward(12)]);
  await timeOf(flown);
  expect([told.mock.calls.length, drop!.lies]).toEqual([0, true]);
});

test('drops fly to a control of the screen, and vanish without one', async () => {
  scene.enter(OPEN, 5);
  scene.hero();
  const button = new Img();
  Object.assign(button, { x: 100, y: 50, width: 40, height: 20 });
  await lay(rewards(3));
  // The button isn't on the stage yet, so the three drops are destroyed at once without toasts.
  expect(await timeOf(map.item.moveToTarget(button, true))).toBe(0);
  scene.stage.addChild(button);
  const [drop] = await lay([reward(11)]);
  const flown = map.item.moveToTarget(button, true);
  scene.pass(280);
  const { x, y } = drop!.localToGlobal(0, 0);
  // The centre of the button is (120, 60). After 280 of 300 ms a fifteenth of the way is left,
  // hence the wide tolerance.
  expect([Math.abs(x - 120) < 40, Math.abs(y - 60) < 50]).toEqual([true, true]);
  await timeOf(flown);
  expect([told.mock.calls, drop!.parent]).toEqual([[[[reward(11)]]], null]);
  button.removeSelf();
});

test('the hero walks over all drops near the point', async () => {
  scene.enter(OPEN, 5);
  const hero = scene.hero(500, 600);
  await lay(rewards(5));
  // About 709 pixels from the point, far beyond the 280 within which drops are picked up, so this
  // one stays.
  await lay([reward(11)], { x: 100, y: 1100 });
  await timeOf(map.item.pickDrops(point));
  expect([told.mock.calls.length, map.item.getDropSceneDrops().length]).toEqual([5, 1]);
  expect(Math.hypot(hero.x - 640, hero.y - 640)).toBeLessThan(150);
});

test('at the deadline the rest is left, and nothing is taken twice', async () => {
  scene.enter(OPEN, 5);
  scene.hero(500, 600);
  await lay(rewards(12));
  expect(await timeOf(map.item.pickDrops(point, getTimer() + 2000))).toBe(2000);
  const picked = told.mock.calls.length;
  expect(picked).toBeGreaterThan(0);
  await timeOf(map.item.moveToPlayer());
  // Gives a pickup that wrongly went on after the deadline time to take a drop again, which would
  // raise the count above 12.
  scene.pass(1000);
  expect(told).toHaveBeenCalledTimes(12);
});

test('picking up ends when the hero goes elsewhere, or cannot go', async () => {
  scene.enter(OPEN, 5);
  const hero = scene.hero(100, 100);
  await lay(rewards(3));
  const picked = map.item.pickDrops(point);
  scene.pass(300);
  expect(hero.isMove).toBe(true);
  // A new walk replaces the end point, which the pickup compares every 200 ms with the one it set.
  // It ends there, since a walk that is broken off doesn't report its arrival.
  hero.search({ x: 900, y: 100 });
  expect(await timeOf(picked)).toBeLessThan(400);
  hero.setDead(true);
  expect(await timeOf(map.item.pickDrops(point))).toBeLessThan(400);
  expect(told).not.toHaveBeenCalled();
});

test('each pair of directions has its way through the drops', () => {
  scene.enter();
  // Two rows of nodes with three drops each, and one outside of the map.
  for (const [i, [x, y]] of [
    [30, 100],
    [300, 80],
    [90, 120],
    [200, 160],
    [40, 180],
    [90, 150],
    [9, -9],
  ].entries()) {
    // The count serves as a label from 0 to 6, so that an order can be read as a string of digits.
    const drop = DropItem.getNewItem().setInfo(reward(10, i));
    Object.assign(drop, { x, y });
    map.scene.dropScene.addChild(drop);
  }
  const { item } = map;
  const orders = [item.sortZeroOne(), item.sortTwoThree(), item.sortFourFive(), item.sortSixSeven()];
  // In the first order the lower row runs left to right (4, 5, 3 at x 40, 90, 200) and the upper
  // one back (1, 2, 0 at x 300, 90, 30). Drop 6, outside of the map, appears in none.
  expect(orders.map((order) => order.map(({ dropInfo }) => dropInfo!.count).join(''))).toEqual([
    '453120',
    '021354',
    '120453',
    '354021',
  ]);
  expect(item.sortTwoThree(2)).toHaveLength(2);
});

test('kills hand out one thing each and the last one all the rest, where the play has it so', () => {
  const ids = () => map.item.getRadomDrop()?.map(({ id }) => id);
  vi.spyOn(asks, 'enemyCount').mockReturnValue(3);
  for (const play of [2, 5]) {
    scene.play(play);
    map.item.setDrops(play, rewards(4));
  }
  expect([ids(), ids()]).toEqual([
    [10, 11, 12, 13],
    [10, 11, 12, 13],
  ]);
  scene.play(2);
  // Kills of another play don't count here.
  observer.post(PLAY_CHANGED, 5, 2);
  // With 3 enemies, kills 1 and 2 take one item each and kill 3 takes the remaining two. The
  // counter then starts again, and the fourth kill finds an empty list. Had the two kills in play
  // 5 still counted, the first one here would have emptied it.
  expect([ids(), ids(), ids(), ids()]).toEqual([[10], [11], [12, 13], undefined]);
});

test('a shower of 49 drops bounces and comes to the hero', () => {
  scene.enter(OPEN, 5);
  scene.hero();
  map.item.dropEternalItems(point);
  const drops = map.item.getDropSceneDrops();
  // Seven columns, 64 pixels apart, start at 640 - 224 = 416 and end at 416 + 6 * 64 = 800.
  expect([drops.length, drops[0]!.x, drops[48]!.x]).toEqual([49, 416, 800]);
  // The bounces last 4 * 90 = 360 ms, and the flight to the hero starts at 800, so at 780 the
  // drops are back at their own height.
  scene.pass(780);
  expect([drops[0]!.y, drops[48]!.y]).toEqual([416, 800]);
  scene.pass(300);
  expect(told).toHaveBeenCalledTimes(49);
});
