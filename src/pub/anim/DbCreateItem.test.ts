/*
 * Runs pooled skeleton items through loading, playing, giving back and reuse, on a real stage but
 * with `resources.load` replaced by an in-memory answer. Time passes only through `stepFrame`, so
 * durations can be checked to the millisecond. `show` takes an item and records its events,
 * `built` lets its files arrive, and `armatures` tells whether a skeleton came of it. The
 * variables set up before each test steer the fake loader and collect what it was asked for; each
 * test must give its items back, because the cleanup expects empty caches.
 */
import { newTexture, resources, setReporter, skeletonRuntime, Stage, stepFrame } from '#engine';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { encodeSkeleton, type Skeleton } from '../../engine/skeleton/SkeletonFile.ts';
import { resMgr } from '../res/ResMgr.ts';
import { DbCreateItem } from './DbCreateItem.ts';
import type { DbOptions } from './SkeletonItem.ts';

const skeleton: Skeleton = {
  frameRate: 20,
  blend: 0,
  bones: [{ name: 'root', parent: -1, x: 0, y: 0 }],
  slots: [{ name: 'head', bone: 0, pictures: [{ name: 'head', x: 0, y: 0, scale: 1 }], shown: 0, alpha: 1 }],
  animations: [
    { name: 'idle', duration: 400, timelines: [] },
    { name: 'idle1', duration: 1000, timelines: [] },
  ],
};

let stage: Stage;
let asked: string[];
let broken: boolean;
let reports: string[];
let reporter: ReturnType<typeof setReporter>;

beforeEach(() => {
  stage = new Stage();
  asked = [];
  reports = [];
  broken = false;
  reporter = setReporter((_error, where) => reports.push(where));
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(resources, 'load').mockImplementation(async (name) => {
    // The name is noted before any failure, so `asked` also counts loads that throw.
    asked.push(name);
    if (name.includes('gone')) throw new Error('down');
    if (name.endsWith('dbbin')) return (broken ? new ArrayBuffer(9) : encodeSkeleton(skeleton)) as never;
    if (name.endsWith('json')) return { frames: { head: { x: 0, y: 0, w: 8, h: 8 } } } as never;
    return newTexture({ width: 64, height: 64 }) as never;
  });
});

/** Items that a test leaves behind must be freed by themselves: nothing may stay in memory. */
afterEach(() => {
  // One step of 31,000 ms outlasts both the 30,000 ms an idle item may wait and the 30,500 ms
  // after which the pool looks again.
  for (let i = 0; i < 4; i++) stepFrame(31_000);
  expect([skeletonRuntime.size, resMgr.sets.size]).toEqual([0, 0]);
  // The flag is static, so a test that switched it off would otherwise change the ones after it.
  DbCreateItem.isSupport = true;
  setReporter(reporter);
  vi.restoreAllMocks();
});

const show = (key = 'lamu', options?: DbOptions) => {
  const item = stage.addChild(DbCreateItem.get(key, options));
  const events: number[] = [];
  // Listening starts after `get` has returned, so an event sent within `get` would not be
  // recorded.
  for (const event of [10002, 10003]) item.on(event, () => events.push(event), events);
  return { item, events };
};
/** The files arrive, and the item is built over the next frames. */
const built = async (): Promise<void> => {
  // The timeout lets pending promises settle before each frame. Four rounds add up to 64 ms, less
  // than either animation lasts, so whatever has started is still playing afterwards.
  for (let i = 0; i < 4; i++) {
    await new Promise((resolve) => setTimeout(resolve));
    stepFrame(16);
  }
};
/**
 * One child is there even without a skeleton: 0 means nothing was built, 1 a finished item.
 */
const armatures = (item: DbCreateItem): number => item.numChildren - 1;

test('a new item plays its attack, tells its end, and breathes on', async () => {
  const { item, events } = show();
  await built();
  expect([armatures(item), ...events]).toEqual([1, 10002]);
  expect(item.playAttack()).toBe(false);
  stepFrame(1000);
  expect(events).toEqual([10002, 10003]);
  const end = vi.fn();
  // An unknown name falls back to `idle`: two rounds of 400 ms make 800 ms, so the callback is
  // still due at 790 and has come at 810.
  item.play('none of these', 2, end);
  stepFrame(790);
  expect(end).not.toHaveBeenCalled();
  stepFrame(20);
  expect(end).toHaveBeenCalledOnce();
  expect(item.playAttack()).toBe(true);
  item.dispose();
});

test('an item that is given back and taken again goes on at once, however far its loading was', async () => {
  const { item } = show();
  // Some callers hide the item until its animation has begun.
  item.visible = false;
  item.dispose();
  await built();
  expect(armatures(item)).toBe(0);
  // The item is also given back between two steps of its building.
  for (let frames = 0; frames < 2; frames++) {
    // `get` compares this option by truth, so `false` matches the item that was taken without it.
    expect(show('lamu', { justUseImg: false }).item).toBe(item);
    for (let i = 0; i < frames; i++) stepFrame(16);
    item.dispose();
  }
  const again = show();
  expect(again.item).toBe(item);
  await built();
  expect([armatures(item), again.events.length, item.visible]).toEqual([1, 1, true]);
  // Atlas picture, its JSON and the skeleton are each loaded once, however often the item changed
  // hands.
  expect(asked).toHaveLength(3);
  const still = show('lamu', { justUseImg: true });
  expect(still.item).not.toBe(item);
  still.item.dispose();
  item.dispose();
});

test('the files stay as long as anybody shows them', async () => {
  const [one, two] = [show().item, show().item];
  await built();
  one.dispose();
  // A second `dispose` must neither put the item into the pool twice nor release the files that
  // `two` still shows.
  one.dispose();
  stepFrame(31_000);
  expect([skeletonRuntime.size, resMgr.getDBRes('lamu') !== null, armatures(two)]).toEqual([1, true, 1]);
  expect(asked).toHaveLength(3);
  one.play('idle');
  two.dispose();
});

test("an animation that can't be played ends at once", async () => {
  DbCreateItem.isSupport = false;
  const plain = show();
  const end = vi.fn();
  plain.item.play('idle', 1, end);
  // Without support the callback runs within `play` itself, so a caller that waits for the end is
  // not held up.
  expect([plain.events, end.mock.calls.length]).toEqual([[10002], 1]);
  plain.item.playAttack();
  await built();
  expect(plain.events).toEqual([10002, 10002, 10003]);
  expect(asked).toEqual([]);
  const still = show('lamu', { notSupportUseImg: true });
  await built();
  expect(asked).toEqual(['avatarres/db/lamu_dbimg.png']);
  expect(still.events).toEqual([10002, 10003]);
  DbCreateItem.isSupport = true;

  const gone = show('gone');
  broken = true;
  const torn = show('torn');
  await built();
  // Both items still tell start and end. Only the skeleton that arrived but couldn't be read
  // reaches the reporter; the failed download doesn't.
  expect([gone.events, torn.events, reports]).toEqual([[10002, 10003], [10002, 10003], ['skeleton torn']]);
  for (const { item } of [plain, still, gone, torn]) item.dispose();
});

test('files that failed to load or were broken are loaded again for the next item', async () => {
  // The present fake is fetched first, since the new one passes calls on to it.
  const load = vi.mocked(resources.load).getMockImplementation()!;
  vi.mocked(resources.load).mockImplementation(async (name, options) => {
    if (broken && name.includes('lost')) throw new Error('down');
    // Only a download past all caches mends a broken file.
    if (options?.fresh) broken = false;
    return load(name, options);
  });
  broken = true;
  // This one goes back before its files fail.
  show('lost early').item.dispose();
  const first = [show('cut').item, show('lost').item];
  await built();
  expect(first.map(armatures)).toEqual([0, 0]);
  broken = false;
  const early = show('lost early').item;
  broken = true;
  // Items without a skeleton have no waiting time, so the pool destroys them here and the next
  // `get` makes new ones.
  for (const item of first) item.dispose();
  // `lost` throws before it could reset `broken`, so it depends on the fresh download of `cut`
  // having cleared the flag.
  const next = [show('cut').item, show('lost').item, early];
  await built();
  expect(next.map(armatures)).toEqual([1, 1, 1]);
  for (const item of next) item.dispose();
});
