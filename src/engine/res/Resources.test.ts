/*
 * Runs the resource loader and the picture source against a table of answers in memory, on a fake
 * clock. Each test gets a new `Resources` whose network calls end in one function. That function
 * notes every request in `asked`, plays the failures planned in `troubles`, and then answers from
 * `files`. The tests start loads, move the clock as far as retries and pauses need, and compare
 * the contents, `asked` and `reports`. Tests that put their own picture source in place restore
 * the former one, because it is shared by the whole module.
 */
import { Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Img } from '../display/Img.ts';
import { Stage } from '../display/Stage.ts';
import { setReporter, type Reporter } from '../event/guard.ts';
import { ticker } from '../time/Ticker.ts';
import { assets, setAssetSource } from './assets.ts';
import { RefusedError, type Net, type PictureData } from './download.ts';
import { LAST, LAZY } from './LoadQueue.ts';
import { Pictures, placeholder } from './Pictures.ts';
import { ITEM_LOAD_ERROR, Resources } from './Resources.ts';

/**
 * Character 43 is `+` and character 32 is the space, which has no area and only an advance of 8.
 */
const font = `info face="gold" size=24
common lineHeight=30 base=20 scaleW=64 scaleH=32 pages=1
page id=0 file="gold.png"
char id=43 x=1 y=2 width=10 height=12 xoffset=1 yoffset=-3 xadvance=11
char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=8`;

/** A content server: texts by address; a size stands for a picture. */
const files: Record<string, string | PictureData> = {
  'login/res.json': JSON.stringify({
    groups: [{ name: 'preload', keys: 'bag_json,icn_yd_png' }],
    resources: [
      { name: 'bag_json', type: 'sheet', url: 'ui/bag_1.json', subkeys: ',icn_yd_png,logo_png' },
      { name: 'text_json', type: 'json', url: 'text_1.json' },
      { name: 'gold_fnt', type: 'font', url: 'font/gold.fnt' },
    ],
  }),
  'main/res.json': JSON.stringify({
    resources: [
      { name: 'bag_json', type: 'sheet', url: 'ui/bag_2.json', subkeys: ',icn_yd_png' },
      { name: 'text_json', type: 'json', url: 'text_2.json' },
    ],
  }),
  'login/ui/bag_1.json': JSON.stringify({
    file: 'bag_1.png',
    frames: {
      icn_yd_png: { x: 2, y: 3, w: 10, h: 12, offX: 4, offY: 5, sourceW: 20, sourceH: 22 },
      logo_png: { x: 20, y: 0, w: 30, h: 30 },
    },
  }),
  'login/ui/bag_1.png': { width: 64, height: 32 },
  'main/ui/bag_2.json': JSON.stringify({
    file: 'bag_2.png',
    frames: { icn_yd_png: { x: 0, y: 0, w: 7, h: 7 } },
  }),
  'main/ui/bag_2.png': { width: 32, height: 32 },
  'login/text_1.json': '{"from":"login"}',
  'main/text_2.json': '{"from":"main"}',
  'login/font/gold.fnt': font,
  'login/font/gold.png': { width: 64, height: 32 },
  'head/me.png': { width: 40, height: 40 },
};

/**
 * The requested addresses in order, failed requests included. Those that skip the caches end in `
 * fresh`.
 */
let asked: string[];
/**
 * Where each reported error happened, such as `loading gone.png`.
 */
let reports: string[];
/**
 * The reporter from before the test, which `afterEach` puts back.
 */
let reporter: Reporter;
let resources: Resources;
/** Answers that fail before the true one comes, by address. */
let troubles: Record<string, (Error | string)[]>;

beforeEach(() => {
  vi.useFakeTimers();
  asked = [];
  reports = [];
  troubles = {};
  reporter = setReporter((_error, where) => reports.push(where));
  // Notes the request before it can fail, so that `asked` counts every attempt. Each request uses
  // up one planned trouble: an `Error` is thrown, a string is returned as broken content. With
  // none left, the table answers, and an address that it lacks is refused, which rules out a
  // retry.
  const answer = async (url: string, fresh: boolean): Promise<unknown> => {
    asked.push(fresh ? `${url} fresh` : url);
    const trouble = troubles[url]?.shift();
    if (trouble instanceof Error) throw trouble;
    if (trouble !== undefined) return trouble;
    if (!(url in files)) throw new RefusedError(`no ${url}`);
    return files[url];
  };
  // One function can serve all three kinds because the entry in `files` already has the form that
  // its kind needs: text for text, a size for a picture.
  resources = new Resources({ text: answer, bytes: answer, picture: answer } as Net);
});

afterEach(() => {
  setReporter(reporter);
  vi.useRealTimers();
});

/** Lets every retry come to its end. */
const settle = async <T>(load: Promise<T>): Promise<T> => {
  // The load may reject while the clock is moving, before the caller has attached its handler.
  // This one prevents an unhandled rejection; the returned promise still rejects.
  load.catch(() => {});
  await vi.advanceTimersByTimeAsync(60_000);
  return load;
};

test('a frame is found by three names, keeps its box, and the sheet loads once', async () => {
  // The root comes without its slash here. `readMapOf` adds it, so the sheet is requested as
  // `login/ui/bag_1.json`.
  await resources.loadMap('login/res.json', 'login');
  expect(resources.getRes('icn_yd_png')).toBeNull();
  // The first two are aliases that the map reader makes for `bag_json#icn_yd_png`; the third is
  // that path itself and is split at the `#`.
  const names = ['icn_yd_png', 'bag_json.icn_yd_png', 'bag_json#icn_yd_png'];
  const textures = await Promise.all(names.map((name) => resources.load<Texture>(name)));
  expect(new Set(textures).size).toBe(1);
  expect(resources.getRes('bag_json.icn_yd_png')).toBe(textures[0]);
  const { width, height, frame, trim } = textures[0]!;
  // The frame covers 10 × 12 pixels at (2, 3) of the sheet, but stands for a box of 20 × 22 in
  // which it is shifted by (4, 5). So the width is 20, while the trimmed width is 10.
  expect([width, height, frame.x, trim!.x, trim!.width]).toEqual([20, 22, 2, 4, 10]);
  expect(asked).toEqual(['login/res.json', 'login/ui/bag_1.json', 'login/ui/bag_1.png']);
  expect(resources.fileOf('icn_yd_png')).toBe('bag_json');
});

test('two maps stand side by side: the newest one counts, the older one keeps its files', async () => {
  await resources.loadMap('login/res.json', 'login');
  // Taken before the second map arrives, so these items have the root `login/`.
  const saved = resources.copyFiles();
  expect(await resources.load('text_json')).toEqual({ from: 'login' });
  await resources.load('icn_yd_png');
  await resources.loadMap('main/res.json', 'main/');
  // Loaded content is kept by root and name. The name now leads to `main/|text_json`, which hasn't
  // been loaded, although `login/|text_json` has.
  expect(resources.getRes('text_json')).toBeNull();
  expect(await resources.load('text_json')).toEqual({ from: 'main' });
  expect((await resources.load<Texture>('icn_yd_png')).width).toBe(7);
  // Only the login map's sheet of that name has this frame.
  expect((await resources.load<Texture>('logo_png')).width).toBe(30);

  // Destroys by item, not by name: a name would be looked up in the newest map first and would hit
  // the files of `main/`.
  for (const item of Object.values(saved)) resources.destroy(item);
  expect(resources.getRes('text_json')).toEqual({ from: 'main' });
  expect(resources.getRes('logo_png')).toBeNull();
});

test('a group loads all it can and then says that something is missing', async () => {
  // The second `loadGroup` below runs without moving the clock, so it counts on the first one
  // having used up all six failures.
  troubles['login/ui/bag_1.png'] = Array.from({ length: 6 }, () => new Error('down'));
  await resources.loadMap('login/res.json', 'login/');
  await expect(settle(resources.loadGroup('preload'))).rejects.toThrow('down');
  await resources.loadGroup('preload');
  expect(resources.getRes('icn_yd_png')).toBeInstanceOf(Texture);
  // An unknown group rejects before anything is requested.
  await expect(resources.loadGroup('nothing')).rejects.toThrow('nothing');
});

test('a broken answer is asked for again past the caches', async () => {
  await resources.loadMap('login/res.json', 'login/');
  // The first answer arrives but isn't JSON, so it counts as a failed attempt just like the
  // network error after it. Every attempt after the first asks for fresh content. The third finds
  // the list empty and gets the true file.
  troubles['login/text_1.json'] = ['<html>pay for your network</html>', new Error('down')];
  expect(await settle(resources.load('text_json'))).toEqual({ from: 'login' });
  expect(asked.slice(1)).toEqual(['login/text_1.json', 'login/text_1.json fresh', 'login/text_1.json fresh']);
});

test('a load that fails for good settles once, tells the address and is reported once', async () => {
  const failed: unknown[] = [];
  resources.on(ITEM_LOAD_ERROR, (event: { data: unknown }) => failed.push(event.data));
  // Two retries make three attempts, which matches the three failures below.
  resources.queue.retries = 2;
  troubles['head/me.png'] = Array.from({ length: 3 }, () => new Error('down'));
  // Both calls share one pending load, so they fail together and post a single event.
  const both = Promise.allSettled([resources.load('head/me.png'), resources.load('head/me.png')]);
  expect((await settle(both)).map((end) => end.status)).toEqual(['rejected', 'rejected']);
  expect(asked).toHaveLength(3);
  expect(failed).toEqual(['head/me.png']);
  // What the server refuses is not tried again.
  await expect(resources.load('gone.png')).rejects.toThrow('gone.png');
  // A failure isn't remembered as an answer, so the second call asks again: 3 + 2 = 5 requests.
  // The report isn't repeated, because the address is already in `reported`.
  await expect(resources.load('gone.png')).rejects.toThrow('gone.png');
  expect(asked).toHaveLength(5);
  expect(reports).toEqual(['loading head/me.png', 'loading gone.png']);
  expect((await resources.load<Texture>('head/me.png')).width).toBe(40);
});

test("few loads run at once, the urgent ones first; a second request can raise a waiting load's priority", async () => {
  resources.queue.maxLoads = 1;
  // Applies to requests without a priority of their own. Here `0`, `a` and `b` get -2 and `ui/c`
  // gets -1.
  resources.priorityOf = ({ url }) => (url.startsWith('ui/') ? -1 : -2);
  const wish = (name: string, priority?: number) => resources.load(name, { priority }).catch(() => {});
  // `0` takes the only place at once, despite its low priority. The second request lifts the
  // waiting `b` from -2 to 1, so the rest follow as `b` (1), `d` (0), `ui/c` (-1) and `a` (-2).
  await Promise.all([wish('0'), wish('a'), wish('b'), wish('ui/c'), wish('d', 0), wish('b', 1)]);
  expect(asked).toEqual(['0', 'b', 'd', 'ui/c', 'a']);
});

test('files are loaded ahead two at a time, and only while nobody waits for others', async () => {
  const running: string[] = [];
  const turns: Record<string, () => void> = {};
  // Each load notes its start in `running` and lasts until the test calls its entry in `turns`.
  resources.setProcessor('slow', {
    load: (_host, { name }) => (running.push(name), new Promise<void>((end) => (turns[name] = end))),
  });
  const [seen, music, late, ahead, far, next] = 'seen music late ahead far next'
    .split(' ')
    .map((name) => `${name}.slow`);
  const load = resources.load(seen!);
  void resources.load(music!, { priority: LAST });
  for (const name of [late, ahead, far, next]) void resources.load(name!, { priority: LAZY });
  // Somebody needs that one sooner than was thought, and gets it at once.
  void resources.load(late!);
  await vi.advanceTimersByTimeAsync(0);
  // `late` has joined its waiting load with the normal priority and so runs beside `seen`; the
  // files that are loaded ahead still wait.
  expect(running).toEqual([seen, late]);
  turns[late!]!();
  turns[seen!]!();
  await resources.queue.settled();
  await load;
  // The queue counts as settled although four loads are left: `ahead` and `far` are running,
  // `next` and `music` are waiting.
  expect({ running, left: resources.queue.count }).toEqual({ running: [seen, late, ahead, far], left: 4 });
  turns[ahead!]!();
  // `next` starts when `ahead` frees its place, and `turns` has no entry for it before that.
  await vi.advanceTimersByTimeAsync(0);
  turns[far!]!();
  turns[next!]!();
  // The largest file waits until the line has been quiet for a while.
  await vi.advanceTimersByTimeAsync(1900);
  expect(running.slice(4)).toEqual([next]);
  // `music` starts between 1900 and 2100 ms after the other loads have ended.
  await vi.advanceTimersByTimeAsync(200);
  expect(running.slice(5)).toEqual([music]);
});

test("a map that is loaded ahead changes no names until it is asked for, and then its files aren't loaded again", async () => {
  await resources.loadMap('main/res.json', 'main/');
  await resources.load('icn_yd_png');
  // Loads the map and the sheet of its group, but leaves the list of maps alone, so the name still
  // leads to the frame of `main/`, 7 wide.
  await resources.loadAhead('login/res.json', 'login/', 'preload');
  const count = asked.length;
  expect(resources.getRes<Texture>('icn_yd_png')!.width).toBe(7);
  // Takes over the map that is already there, and the group then finds its sheet under the same
  // root and name. Neither needs a request.
  await resources.loadMap('login/res.json', 'login/');
  await resources.loadGroup('preload');
  expect(resources.getRes<Texture>('icn_yd_png')!.width).toBe(20);
  expect(asked).toHaveLength(count);
});

test("a file that nobody wants any more when its turn comes isn't loaded, and no error is reported", async () => {
  // The first picture holds the only place, so the others are still waiting when `isWanted` is
  // called for them.
  resources.queue.maxLoads = 1;
  const wish = (name: string, wanted: boolean) => resources.load(name, { isWanted: () => wanted });
  const loads = [wish('head/me.png', true), wish('left.png', false), wish('main/text_2.json', false)];
  // Somebody else waits for that one, too.
  loads.push(resources.load('main/text_2.json'));
  const ends = await Promise.allSettled(loads);
  // The third load succeeds although its own `isWanted` says false, because it shares the load of
  // the fourth, which gave no such condition. The second ends with an `UnwantedError`, which
  // `loadItem` passes on without a report.
  expect(ends.map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled', 'fulfilled']);
  expect([asked, reports]).toEqual([['head/me.png', 'main/text_2.json'], []]);
});

test('an attempt that never ends is given up', async () => {
  resources.setProcessor('bin', { load: () => new Promise(() => {}) });
  // Without retries the first timeout already ends the load.
  resources.queue.retries = 0;
  const load = resources.load('x.bin');
  load.catch(() => {});
  await vi.advanceTimersByTimeAsync(resources.queue.timeout);
  await expect(load).rejects.toThrow('too long');
  expect(resources.queue.count).toBe(0);
});

test('a file that comes after its time still counts, and the copy from the next attempt is freed', async () => {
  const made: { content: number; release: boolean }[] = [];
  resources.setProcessor('slow', {
    load: () => {
      const one = { content: made.length, release: false };
      made.push(one);
      // Each attempt takes 5 seconds longer than it is allowed, so the second has begun when the
      // first delivers.
      return new Promise((done) => void setTimeout(done, resources.queue.timeout + 5000, one));
    },
    release: (one: (typeof made)[number]) => (one.release = true),
  });
  const load = resources.load('x.slow');
  await vi.advanceTimersByTimeAsync(resources.queue.timeout + 5000);
  expect(await load).toBe(made[0]);
  await vi.advanceTimersByTimeAsync(10 * resources.queue.timeout);
  // The first copy is in use and must stay. The second arrives when the load is already settled
  // and goes to the processor's `release`.
  expect(made.map((one) => one.release)).toEqual([false, true]);
  expect(resources.queue.count).toBe(0);
});

test('a font has its characters as pictures', async () => {
  await resources.loadMap('login/res.json', 'login/');
  const gold = await resources.load<import('./BitmapFont.ts').BitmapFont>('gold_fnt');
  expect(gold.lineHeight).toBe(30);
  // The `y` of -3 is the `yoffset` in the description, not the place in the picture.
  expect(gold.chars.get('+')).toMatchObject({ x: 1, y: -3, advance: 11, texture: { width: 10 } });
  expect(gold.chars.get(' ')!.advance).toBe(8);
});

test('displays get a stand-in for a missing picture without asking for it again and again', async () => {
  const pictures = new Pictures(resources);
  const ask = (name: string) =>
    new Promise<Texture | null>((done) => pictures.getAsset(name, (content) => done(content)));
  expect(await ask('gone_png')).toBe(placeholder());
  // This answer comes from the `missing` table, which holds for a minute after the server's
  // refusal.
  expect(await ask('gone_png')).toBe(placeholder());
  expect(asked).toEqual(['gone_png']);
  const head = await ask('head/me.png');
  expect(head!.width).toBe(40);
  let now: Texture | null = null;
  pictures.getAsset('head/me.png', (content) => (now = content));
  // For a loaded picture the callback runs before `getAsset` returns, so nothing has to be awaited
  // here.
  expect(now).toBe(head);
  resources.destroy('head/me.png');
  expect(head!.destroyed).toBe(true);
});

test('a picture that another one replaces before anybody sees it is never asked for', async () => {
  const before = assets;
  setAssetSource(new Pictures(resources));
  try {
    const img = new Img('head/layout.png');
    // Replaces the source in the same turn. `getAsset` puts its request off by a microtask, and by
    // then the layout's picture is no longer wanted.
    img.source = 'head/me.png';
    // With fake timers, `waitFor` moves the clock itself between its tries.
    await vi.waitFor(() => expect(img.width).toBe(40));
    expect(asked).toEqual(['head/me.png']);
  } finally {
    setAssetSource(before);
  }
});

test('a picture that is replaced while it waits for its turn is passed over', async () => {
  const before = assets;
  setAssetSource(new Pictures(resources));
  try {
    resources.queue.maxLoads = 1;
    const [first, img, other] = ['main/a.png', 'main/b.png', 'main/c.png'].map((name) => new Img(name));
    // Lets the three postponed requests reach the queue first. Without this, `main/b.png` would be
    // dropped before it ever waited for a turn, which is the case of the test above.
    await Promise.resolve();
    img!.source = 'head/me.png';
    await vi.waitFor(() => expect([img!.width, other!.texture]).toEqual([40, placeholder()]));
    expect([asked, first!.texture]).toEqual([['main/a.png', 'main/c.png', 'head/me.png'], placeholder()]);
  } finally {
    setAssetSource(before);
  }
});

test('a picture that was released while its display was away comes back without a gap', async () => {
  const before = assets;
  setAssetSource(new Pictures(resources));
  try {
    const stage = new Stage();
    const img = stage.addChild(new Img('head/me.png'));
    await vi.waitFor(() => expect(img.width).toBe(40));
    const first = img.texture;
    img.removeSelf();
    resources.destroy('head/me.png');
    stage.addChild(img);
    // The display keeps its old texture until the new load has delivered another one.
    expect(img.texture).toBe(first);
    await vi.waitFor(() => expect(img.texture).not.toBe(first));
    expect(img.width).toBe(40);
  } finally {
    setAssetSource(before);
  }
});

test('a stand-in gives way to the picture when its screen opens again and the network is back', async () => {
  const before = assets;
  setAssetSource(new Pictures(resources));
  try {
    resources.queue.retries = 0;
    troubles['head/me.png'] = [new Error('down')];
    const stage = new Stage();
    const img = stage.addChild(new Img('head/me.png'));
    await vi.waitFor(() => expect(img.texture).toBe(placeholder()));
    img.removeSelf();
    ticker.step(61_000);
    stage.addChild(img);
    await vi.waitFor(() => expect(img.width).toBe(40));
  } finally {
    setAssetSource(before);
  }
});

test('a stand-in on the stage gives way as soon as the network is back', async () => {
  const before = assets;
  setAssetSource(new Pictures(resources));
  try {
    resources.queue.retries = 0;
    troubles['head/me.png'] = [new Error('down'), new Error('down')];
    const stage = new Stage();
    const [img, gone] = [new Img('head/me.png'), new Img('gone.png')];
    stage.addChild(img);
    stage.addChild(gone);
    // The first request fails at 0 s and the second, after a pause of 5 s, at 5 s. The next pause
    // is 10 s, so the third request comes at 15 s: not yet after 14 s, but done after 16 s.
    await vi.advanceTimersByTimeAsync(14_000);
    expect([img.texture, gone.texture]).toEqual([placeholder(), placeholder()]);
    await vi.advanceTimersByTimeAsync(2000);
    expect([img.width, gone.texture]).toEqual([40, placeholder()]);
    // Nobody asks for what has come, or for what the server doesn't have.
    await vi.advanceTimersByTimeAsync(100_000);
    // The refused picture is requested once, since a refusal starts no timer.
    expect(asked).toEqual(['head/me.png', 'gone.png', 'head/me.png', 'head/me.png']);
  } finally {
    setAssetSource(before);
  }
});

test('a frame that its sheet lacks is reported once', async () => {
  await resources.loadMap('login/res.json', 'login/');
  // The first pass loads the sheet and the second finds it loaded. Both fail on the frame, under
  // the same address with `#no_png`, so one report is made.
  for (let i = 0; i < 2; i++) await expect(resources.load('bag_json#no_png')).rejects.toThrow('no_png');
  expect(reports).toEqual(['loading login/ui/bag_1.json#no_png']);
});
