/*
 * Runs clips, their frame pictures and the shared data cache on a real stage and ticker, while
 * resources.load is replaced by a fake that answers or fails by the file's name. Tests move time
 * on by stepping the ticker: by FRAME to play, by seconds to let the cache sweep. Loads settle
 * only at an await, so a test can look at the state before the data comes. The cache is one
 * instance for all tests, which is why afterEach empties the stage and sweeps until nothing is
 * left.
 */
import {
  Container,
  Group,
  HorizontalLayout,
  newTexture,
  RefusedError,
  resources,
  Stage,
  ticker,
  UnwantedError,
} from '#engine';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ImageCache } from '../res/ImageCache.ts';
import { FrameBitMap } from './FrameBitMap.ts';
import { CLIP_LOADED, MCCacheMgr } from './MCCacheMgr.ts';
import { MovieClip } from './MovieClip.ts';

/**
 * Just above the frame time of 83 ms that the data's speed of 12 gives (1000 / 12 = 83.3), so one
 * tick moves a clip on by one frame.
 */
const FRAME = 84;
/** Four frames, the third one turned in the atlas. */
const four = {
  speed: 12,
  scale: 0.5,
  sub: [6, 52, 2, 46, 28, -22, -14, 6, 0, 0, 1, 1, 0, 0, 7, 10, 20, 30, 40, -75, -50, 1, 6, 0, 0, 9, 9, 3, 4],
};

let stage: Stage;
let asked: string[];
beforeEach(() => {
  stage = new Stage();
  asked = [];
  vi.spyOn(resources, 'load').mockImplementation(async (name) => {
    asked.push(name);
    if (name.includes('gone')) throw new Error('down');
    if (name.endsWith('json')) return structuredClone(four) as never;
    const note = name.includes('noted') ? JSON.stringify(four) : undefined;
    return newTexture({ width: 512, height: 512, note }) as never;
  });
});
afterEach(() => {
  // Displays let go of their data when they leave the stage, so this has to come before the sweep.
  stage.removeChildren();
  vi.restoreAllMocks();
  // Nobody uses them any more; the sweep frees them.
  for (let i = 0; i < 5; i++) ticker.step(10_000);
  expect(MCCacheMgr.ins.count).toBe(0);
});

/**
 * Resolves at the next load that ends, whatever its key, and also when that load failed. It must
 * be called before the event is posted; afterwards it would wait for another one.
 */
const arrival = () => new Promise<void>((done) => MCCacheMgr.ins.once(CLIP_LOADED, done));
const frames = (count: number): void => {
  for (let i = 0; i < count; i++) ticker.step(FRAME);
};
const spot = () => stage.addChild(new Container());

test('frames stand at their place, larger by the scale, turned ones upright', async () => {
  const bitmap = stage.addChild(new FrameBitMap());
  bitmap.setSouce('DPSeffect');
  // 0 means that the data is still on its way; a failed load gives -1.
  expect(bitmap.maxFrame).toBe(0);
  await arrival();
  expect(asked).toEqual(['avatarres/effect/DPSeffect.png', 'avatarres/effect/DPSeffect.json']);
  const look = () => [bitmap.x, bitmap.y, bitmap.rotation, bitmap.scale, bitmap.texture!.width];
  // A scale of 0.5 in the data is drawn at 1 / 0.5 = 2, so the offsets -22 and -14 become -44 and
  // -28.
  expect([bitmap.maxFrame, bitmap.frameTime, ...look()]).toEqual([4, 83, -44, -28, 0, 2, 46]);
  bitmap.setFrame(3);
  const { frame } = bitmap.texture!;
  // Turned by -90 degrees, the 40 wide texture reaches upwards from its origin, so the origin
  // moves down by its drawn width: -50 * 2 + 40 * 2 = -20.
  expect([...look(), frame.x, frame.height]).toEqual([-150, -20, -90, 2, 40, 10, 30]);

  // Known data counts at once, with its scale.
  const other = stage.addChild(new FrameBitMap());
  other.setSouce('DPSeffect');
  expect([other.maxFrame, other.scale]).toEqual([4, 2]);
  // Out of sight it only counts.
  bitmap.removeSelf();
  bitmap.setFrame(4);
  // Still the turn of frame 3: the number 4 is only noted, and is drawn when the bitmap is back on
  // the stage.
  expect(bitmap.rotation).toBe(-90);
  stage.addChild(bitmap);
  expect([bitmap.rotation, bitmap.x]).toEqual([0, 6]);
});

test('a picture that says itself where its frames lie needs no other file', async () => {
  const bitmap = stage.addChild(new FrameBitMap());
  bitmap.setSouce('noted');
  await arrival();
  expect([bitmap.maxFrame, asked]).toEqual([4, ['avatarres/effect/noted.png']]);
});

test('a skill has its own folder, other folders are named by the key', async () => {
  // The first key takes its folder from the part before the underscore. A key with a slash is a
  // path below avatarres/, and that prefix isn't added twice.
  for (const key of ['9059_act_0', 'body/101/101_stand_4', 'avatarres/x/y']) {
    MCCacheMgr.ins.addMcDataCount(key, stage);
    MCCacheMgr.ins.load(key);
    await arrival();
    MCCacheMgr.ins.subMcDataCount(key, stage);
  }
  expect(asked.filter((file) => file.endsWith('.png'))).toEqual([
    'avatarres/skills/9059/9059_act_0.png',
    'avatarres/body/101/101_stand_4.png',
    'avatarres/x/y.png',
  ]);
});

test('unused animations stay half a minute; when memory is short the longest unused go, until there is enough', async () => {
  const cache = MCCacheMgr.ins;
  const kept = () => ['first', 'second'].filter((key) => cache.getMcData(key));
  const use = async (key: string): Promise<void> => {
    cache.addMcDataCount(key, stage);
    cache.load(key);
    await arrival();
    cache.subMcDataCount(key, stage);
    ticker.step(10_000);
  };
  await use('first');
  await use('second');
  expect(kept()).toEqual(['first', 'second']);
  // Each animation takes one megabyte, which the resources would give back.
  vi.spyOn(resources, 'destroy').mockImplementation(() => (ImageCache.ins.tolSizeChange(-(2 ** 20)), true));
  // Brings the total to 80.5 megabytes, so that giving back one animation, down to 79.5, is
  // enough.
  const others = 80.5 * 2 ** 20 - ImageCache.ins.megabytes * 2 ** 20;
  ImageCache.ins.tolSizeChange(others);
  // Using the first one again makes the second the longest unused. Neither has been idle for
  // thirty seconds at the next sweep, so only the shortage can remove one.
  cache.addMcDataCount('first', stage);
  cache.subMcDataCount('first', stage);
  ticker.step(10_000);
  // The size counter is shared by all tests, so the added amount is taken off again.
  ImageCache.ins.tolSizeChange(-others);
  expect(kept()).toEqual(['first']);
});

/** Keeps all files waiting for their turn, until the function is called that this returns. */
function hold(): () => void {
  // Fetched before it is replaced below, or load would call itself.
  const load = vi.mocked(resources.load).getMockImplementation()!;
  let go!: () => void;
  const turn = new Promise<void>((done) => (go = done));
  vi.mocked(resources.load).mockImplementation(async (name, options) => {
    await turn;
    // Asked after the wait, not before it, so a display that came in the meantime counts.
    if (!options!.isWanted!()) throw new UnwantedError();
    return load(name) as never;
  });
  return go;
}

test('an animation that waits long for its turn is complete for a display that needs it by then', async () => {
  const cache = MCCacheMgr.ins;
  const go = hold();
  const freed = vi.spyOn(resources, 'destroy');
  cache.addMcDataCount('slow', stage);
  cache.load('slow');
  cache.subMcDataCount('slow', stage);
  // Fifty seconds without a user, longer than unused data is kept, while the files are still
  // waiting.
  for (let i = 0; i < 5; i++) ticker.step(10_000);
  cache.addMcDataCount('slow', stage);
  cache.load('slow');
  go();
  await arrival();
  // Only the json is given back, once its frames have been read; the picture has to stay for the
  // display.
  expect([cache.getMcData('slow')!.len, freed.mock.calls]).toEqual([4, [['avatarres/effect/slow.json']]]);
  cache.subMcDataCount('slow', stage);
});

test("an animation whose display has gone isn't loaded before others, but comes for the next display", async () => {
  const cache = MCCacheMgr.ins;
  const go = hold();
  for (const key of ['left', 'back']) {
    cache.addMcDataCount(key, stage);
    cache.load(key);
    cache.subMcDataCount(key, stage);
  }
  ticker.step(6000);
  // No second load is called: the request that is still waiting becomes wanted again through the
  // new user alone.
  cache.addMcDataCount('back', stage);
  go();
  await arrival();
  // asked is filled after the check in hold, so the missing name shows that the other animation
  // was turned away. It needs a new load below.
  expect(asked).toEqual(['avatarres/effect/back.png', 'avatarres/effect/back.json']);
  cache.addMcDataCount('left', stage);
  cache.load('left');
  await arrival();
  expect(cache.getMcData('left')!.len).toBe(4);
  for (const key of ['left', 'back']) cache.subMcDataCount(key, stage);
});

// A negative loop count is a time in milliseconds: -500 ends at the sixth tick (6 * 84 = 504),
// which is frame 2 of the second round. A delay of three frames makes four frames last seven.
test.each<[string, Parameters<MovieClip['play']>, number, number]>([
  // play, frames until the end, frame shown then
  ['once', ['e'], 4, 4],
  ['twice', ['e', 2], 8, 4],
  ['a part', ['e', 1, null, 2, 3], 2, 3],
  ['for a time', ['e', -500], 6, 2],
  ['on time', ['e', 1, null, 1, 0, 0], 3, 4],
  ['later', ['e', 1, null, 1, 0, 1, 3 * FRAME], 7, 4],
  ['on and on', ['e', 0], Infinity, 1],
  ['the first frame held', ['e', 0, null, 1, 1], Infinity, 1],
])('plays %s', async (_title, [key, loops, , ...rest], length, last) => {
  const end = vi.fn();
  const clip = spot().addChild(new MovieClip());
  clip.play(key, loops, end, ...rest);
  await arrival();
  if (length === Infinity) {
    frames(40);
    expect([clip.isPlaying, clip.curFrame, end.mock.calls.length]).toEqual([true, last, 0]);
    clip.destroy();
    return;
  }
  frames(length - 1);
  expect(end).not.toHaveBeenCalled();
  // One tick reaches the end; the other two show that the callback runs once and the last frame
  // stays.
  frames(3);
  expect([clip.isPlaying, clip.curFrame, end.mock.calls.length]).toEqual([false, last, 1]);
});

test('an effect waits for its data, ends also without any, and gives itself back', async () => {
  const place = spot();
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  for (const key of ['late', 'gone']) {
    const end = vi.fn();
    const clip = MovieClip.get().playAndAdd(key, 1, end, place, [5, 6]);
    // No await comes before this, so the data can't have arrived: the clip is in place but its
    // play hasn't begun.
    frames(20);
    expect([end.mock.calls.length, clip.parent, clip.x]).toEqual([0, place, 5]);
    await arrival();
    frames(6);
    expect([end.mock.calls.length, clip.parent, clip.destroyed]).toEqual([1, null, true]);
  }
  expect(log.mock.calls.flat()).toEqual(['gone 特效资源错误']);
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const clip = new MovieClip();
  clip.destroy();
  expect(clip.play('late').isPlaying).toBe(false);
  expect(warn).toHaveBeenCalledOnce();
});

test('clips that are dropped without being given back leave nothing in memory', async () => {
  const ticks = ticker.count;
  const place = spot();
  place.addChild(MovieClip.get()).play('e', 0);
  place.addChild(MovieClip.get()).play('e', 0);
  await arrival();
  frames(2);
  // Each playing clip holds one entry in the ticker. It must go when an ancestor leaves the stage,
  // or a dropped clip would be held by the ticker.
  expect(ticker.count).toBe(ticks + 2);
  place.removeSelf();
  expect(ticker.count).toBe(ticks);
  // The view comes back: they go on.
  stage.addChild(place);
  const clip = place.getChildAt(0) as MovieClip;
  const { curFrame } = clip;
  frames(1);
  expect(clip.curFrame).toBe(curFrame + 1);
  place.removeSelf();
});

test('a control has one clip, at its middle, until it leaves the stage', async () => {
  const control = spot();
  control.width = 100;
  control.height = 60;
  MovieClip.addDisplayMc(control, { url: 'a' }, true);
  await arrival();
  const clip = control.getChildAt(0) as MovieClip;
  expect([clip.x, clip.y, clip.scale, clip.touchChildren]).toEqual([50, 30, 1, false]);
  MovieClip.addDisplayMc(control, { url: 'b', pos: { x: 1, y: 2 }, scale: 0 }, true);
  // The second call changed the clip instead of adding one, and a scale of 0 is kept, not taken
  // for a missing one.
  expect([control.numChildren, clip.url, clip.x, clip.scale]).toEqual([1, 'b', 1, 0]);
  await arrival();
  const listeners = control.listenerCount;
  control.removeSelf();
  expect([control.numChildren, control.listenerCount]).toEqual([0, listeners - 1]);
  stage.addChild(control);
  MovieClip.addDisplayMc(control, { url: 'a' }, true);
  MovieClip.addDisplayMc(control, null, true);
  expect(control.numChildren).toBe(0);
});

test('a loop goes on when its control is drawn anew, a single play begins again', async () => {
  const control = spot();
  const draw = (loopCnt: number) => MovieClip.addDisplayMc(control, { url: 'a', loopCnt }, true);
  draw(0);
  await arrival();
  const clip = control.getChildAt(0) as MovieClip;
  // The first tick leads to frame 2, which a redraw with endless loops keeps. The next tick leads
  // to 3, and the redraw with a count starts at 1 again.
  const drawnAnew = [0, 3].map((loopCnt) => {
    frames(1);
    draw(loopCnt);
    return clip.curFrame;
  });
  expect(drawnAnew).toEqual([2, 1]);
});

test('a clip takes no room in a row', () => {
  const row = stage.addChild(new Group());
  row.layout = new HorizontalLayout();
  const [one, two] = [row.addChild(new Group()), row.addChild(new Group())];
  one.width = two.width = one.height = 20;
  MovieClip.addDisplayMc(row, { url: 'e', pos: { x: 7, y: 8 } }, true);
  // Between the two boxes the clip would cost a second gap if the layout counted it; the row stays
  // 20 + 6 + 20 = 46 wide.
  row.setChildIndex(row.getChildAt(2)!, 1);
  expect([two.x, row.width, row.getChildAt(1)!.x]).toEqual([26, 46, 7]);
});

test('effects of a view take turns', async () => {
  const contianer = spot();
  contianer.width = 101;
  const ends: number[] = [];
  const play = (n: number) =>
    MovieClip.playViewMc({ contianer, playTp: 1, mcCount: 2, endFun: () => ends.push(n) });
  play(1);
  await arrival();
  frames(2);
  play(2);
  // With two clips at most, the third effect takes over the clip of the first, which moves to the
  // end of the children. The first effect's callback is dropped, so ends holds only 3 and 2.
  play(3);
  expect(asked[0]).toBe('avatarres/effect/us_sj1.png');
  const [two, one] = contianer.children as MovieClip[];
  expect([contianer.numChildren, one!.curFrame, two!.curFrame, one!.x]).toEqual([2, 1, 1, 50]);
  frames(5);
  expect([ends, contianer.numChildren]).toEqual([[3, 2], 0]);
  MovieClip.playViewMc({ contianer, playTp: 99 });
  expect(contianer.numChildren).toBe(0);
  play(4);
  contianer.removeSelf();
  expect([contianer.numChildren, contianer.listenerCount]).toEqual([0, 0]);
});

test.each([
  ['the network failed', new Error('down'), 4],
  ['the server does not have it', new RefusedError('404'), -1],
])('an animation in use is asked for again only where that helps: %s', async (_why, error, maxFrame) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.mocked(resources.load).mockRejectedValueOnce(error);
  const bitmap = stage.addChild(new FrameBitMap());
  bitmap.setSouce('walk');
  await arrival();
  expect(bitmap.maxFrame).toBe(-1);
  asked = [];
  ticker.step(10_000);
  // A refused file isn't asked for again, so no event would come and the wait would never end.
  if (asked.length) await arrival();
  expect(bitmap.maxFrame).toBe(maxFrame);
});
