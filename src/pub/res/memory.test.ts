/*
 * Drives the picture cache, the skeleton loader and the request functions with replaced network
 * calls and a clock that the tests step by hand. The tests share the engine's resources, the loop
 * manager and resMgr. So loops are cleared, holds are released and settings are put back at the
 * end, or one test's leftovers would change the counts of the next.
 */
import { resources, setReporter, ticker, webNet, type Texture } from '#engine';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ImageCache } from './ImageCache.ts';
import { resMgr } from './ResMgr.ts';
import { loopMgr } from '../time/LoopMgr.ts';

let reporter: ReturnType<typeof setReporter>;
// Vitest calls a function that this hook returns as a cleanup. With void, the former reporter
// isn't returned and so isn't called by mistake.
beforeEach(() => void (reporter = setReporter(() => {})));
afterEach(() => {
  setReporter(reporter);
  vi.restoreAllMocks();
  resMgr.cacheRes = false;
});

test('pictures go when nobody has shown them for a while, sheets with their last frame', () => {
  const freed: unknown[] = [];
  // The client's own cache frees what tests before this one have shown.
  const own: unknown[] = ['a_png', 'b_png', 'bag_json'];
  // The mock frees nothing. It records this test's own files and answers true for every file.
  vi.spyOn(resources, 'destroy').mockImplementation((file) => !own.includes(file) || freed.push(file) > 0);
  // Both bag pictures belong to one file, so the sheet may go only when neither is in use.
  vi.spyOn(resources, 'fileOf').mockImplementation((key) => (key.startsWith('bag') ? 'bag_json' : key));
  const cache = new ImageCache();
  const [one, two] = [{}, {}];
  try {
    cache.signSource('a_png', one, true);
    // The same holder signs on twice but signs off once below. The picture is freed all the same,
    // so a holder counts once.
    cache.signSource('a_png', one, true);
    cache.signSource('a_png', two, true);
    cache.signSource('bag1_png', one, true);
    cache.signSource('bag2_png', two, true);
    for (const key of ['a_png', 'bag1_png']) cache.signSource(key, one, false);
    // However long ago the first holder let go, the second still has a_png and the other picture
    // of the bag sheet.
    ticker.step(40_000);
    cache.refreshCheck();
    expect(freed).toEqual([]);

    for (const key of ['a_png', 'bag2_png']) cache.signSource(key, two, false);
    // Now nobody holds anything, but 12 seconds are too short for the periodic sweep while little
    // is in memory.
    ticker.step(12_000);
    cache.refreshCheck();
    expect(freed).toEqual([]);
    resMgr.cacheRes = true;
    // While cacheRes is set, even a warning frees nothing.
    cache.onMemeryOut();
    resMgr.cacheRes = false;
    // A second warning within five seconds counts as the same.
    cache.onMemeryOut();
    expect(freed).toEqual([]);
    // A little more than the limit: the clock carries fractions from earlier frames.
    ticker.step(5001);
    cache.onMemeryOut();
    // The splice empties the list for the next step, and the sets make the order of freeing
    // irrelevant.
    expect(new Set(freed.splice(0))).toEqual(new Set(['a_png', 'bag_json']));

    // With much in memory the periodic sweep is as strict as the warning.
    cache.signSource('b_png', one, true);
    cache.signSource('b_png', one, false);
    cache.tolSizeChange(150 << 20);
    // About ten seconds are enough here, although 12 were too few before the size had grown.
    ticker.step(10_001);
    cache.refreshCheck();
    expect(freed).toEqual(['b_png']);
  } finally {
    loopMgr.clearAll(cache);
  }
});

test('a picture that comes after its display has gone is freed by a later sweep', async () => {
  let arrive!: () => void;
  vi.spyOn(webNet, 'picture').mockImplementation(
    () => new Promise((done) => (arrive = () => done({ width: 8, height: 8 }))),
  );
  const cache = new ImageCache();
  try {
    const load = resources.load('late.png');
    // The request may start later than the call of load, so arrive is unset until the mock has
    // run.
    await vi.waitFor(() => expect(arrive).toBeDefined());
    cache.signSource('late.png', cache, true);
    cache.signSource('late.png', cache, false);
    // The display's time runs out before the picture is there, so a sweep in this minute finds
    // nothing to free. The picture must not be forgotten for that.
    ticker.step(60_000);
    arrive();
    await load;
    expect(resources.getRes('late.png')).not.toBeNull();
    ticker.step(60_000);
    expect(resources.getRes('late.png')).toBeNull();
  } finally {
    loopMgr.clearAll(cache);
  }
});

test('a skeleton is loaded once for all who hold it, and freed with the last one', async () => {
  const asked: string[] = [];
  const file = (url: string): string => url.replace(/^.*\/|\?.*$/g, '');
  // push returns the new length, so the index is that of the entry just added, and the function
  // returns the file's name.
  const note = (url: string): string => asked[asked.push(file(url)) - 1]!;
  vi.spyOn(webNet, 'bytes').mockImplementation(async (url) => (note(url), new ArrayBuffer(4)));
  // Two pages are reported, so a second description and a second picture are requested, too.
  vi.spyOn(webNet, 'text').mockImplementation(async (url) => (note(url), '{"pages":2}'));
  vi.spyOn(webNet, 'picture').mockImplementation(async (url) => (note(url), { width: 8, height: 8 }));
  const before = resources.count;
  const calls: string[] = [];
  const load = (who: string) => resMgr.loadDB('lamu', () => calls.push(who));

  const gone = load('gone');
  const first = load('first');
  // This caller gives up while the load is under way. Its callback must not run, but the load goes
  // on for the other one.
  resMgr.destroyLoad(gone);
  expect(resMgr.getDBRes('lamu')).toBeNull();
  await vi.waitFor(() => expect(calls).toEqual(['first']));
  expect(asked.toSorted()).toEqual([
    'lamu_ske.dbbin',
    'lamu_tex.json',
    'lamu_tex.png',
    'lamu_tex_1.json',
    'lamu_tex_1.png',
  ]);
  expect(resMgr.getDBRes('lamu')!.texDatas).toHaveLength(2);
  const second = load('second');
  // The skeleton is already there, so the callback runs within loadDB, without a wait.
  expect(calls).toEqual(['first', 'second']);
  resMgr.destroyLoad(first);
  // Releasing the same hold again must not use up the hold of the second caller.
  resMgr.destroyLoad(first);
  expect(resMgr.getDBRes('lamu')).not.toBeNull();
  resMgr.destroyLoad(second);
  expect(resMgr.getDBRes('lamu')).toBeNull();
  expect(resources.count).toBe(before);

  // Released before it was there: nothing stays either.
  resMgr.destroyLoad(load('early'));
  await vi.waitFor(() => expect(resources.queue.count).toBe(0));
  await Promise.resolve();
  expect([resMgr.sets.size, resources.count]).toEqual([0, before]);
  expect(calls).toEqual(['first', 'second']);
});

test('every request is answered once, also when the load fails', async () => {
  vi.spyOn(webNet, 'picture').mockImplementation(async (url) => {
    if (url.includes('gone')) throw new Error('down');
    return { width: 8, height: 8 };
  });
  const { retries } = resources.queue;
  // Without retries the failed picture is answered after its first attempt.
  resources.queue.retries = 0;
  const answers: unknown[] = [];
  const owner = {
    add(content: Texture | null, ...rest: unknown[]) {
      answers.push([content?.width ?? null, ...rest]);
    },
  };
  resMgr.getRes('gone.png', owner.add, owner, 1, 2);
  resMgr.getResArr(['here.png', 'gone.png'], () => answers.push('all'));
  // The callback for the list comes once, after both files have ended, although one of them
  // failed.
  await vi.waitFor(() => expect(answers).toEqual([[null, 'gone.png', 1, 2], 'all']));
  resMgr.getRes('here.png', owner.add, owner);
  expect(answers).toHaveLength(3);
  expect(answers[2]).toEqual([8, 'here.png']);
  const answer = () => answers.push(resMgr.getDBRes('gone'));
  const load = resMgr.loadDB('gone', answer, null, 'x/', false, true);
  expect(load).not.toBe(0);
  // The entry is undefined until the callback has run, and then null, since a failed skeleton
  // leaves no data.
  await vi.waitFor(() => expect(answers[3]).toBeNull());
  resMgr.destroyLoad(load);
  resources.queue.retries = retries;
  resMgr.destroyRes('here.png');
});
