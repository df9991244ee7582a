/*
 * Runs `SoundMgr` against a fake output and a faked `resources.load`, so no audio or network is
 * involved. The fake loader resolves to the requested file name in place of bytes, and the fake
 * output records each started sound in `heard`, in order. Tests therefore wait for `loaded` before
 * they read that list. Output and manager are new for each test, and the previous output is put
 * back afterwards.
 */
import { resources, setSoundOutput, stepFrame, type PlayOptions, type SoundOutput } from '#engine';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SoundMgr } from './SoundMgr.ts';

interface Heard extends PlayOptions {
  file: string;
  sound: { volume: number };
  stopped: boolean;
}

let heard: Heard[];
let output: SoundOutput;
let before: SoundOutput | undefined;
let sounds: SoundMgr;

beforeEach(() => {
  heard = [];
  output = {
    paused: false,
    unlock: () => {},
    play(file, options = {}) {
      const one: Heard = {
        ...options,
        file: file as unknown as string,
        sound: { volume: options.volume! },
        stopped: false,
      };
      heard.push(one);
      // Returns the recorded object itself, so a volume that the manager sets later shows up in
      // `heard`.
      return Object.assign(one.sound, { stop: () => (one.stopped = true) });
    },
  };
  before = setSoundOutput(output);
  sounds = new SoundMgr();
  vi.spyOn(resources, 'load').mockImplementation(async (name) => {
    if (name.startsWith('gone')) throw new Error('down');
    return name as never;
  });
});
afterEach(() => {
  setSoundOutput(before);
  vi.restoreAllMocks();
});

/**
 * A timer fires only after the pending promise callbacks, so the faked loads have been handled by
 * then.
 */
const loaded = () => new Promise((resolve) => setTimeout(resolve));

test('one music plays in a loop, other sounds beside it once', async () => {
  sounds.play('map1');
  sounds.play('map1');
  sounds.play('vo_a', 1);
  sounds.playOnce('ui_click_mp3');
  expect(sounds.has('vo_a')).toBe(true);
  await loaded();
  expect(heard.map(({ file, loop }) => [file, loop])).toEqual([
    ['map1_mp3', true],
    ['vo_a_mp3', false],
    ['ui_click_mp3', false],
  ]);
  heard[1]!.onEnd!();
  expect(sounds.has('vo_a')).toBe(false);
  sounds.play('map2');
  // `map2` ends `map1` at once, before its own file is loaded.
  expect([heard[0]!.stopped, sounds.has('map1'), heard[2]!.stopped]).toEqual([true, false, false]);
  // Stopped while it loads, it never sounds.
  sounds.stop('map2');
  await loaded();
  expect(heard).toHaveLength(3);
});

test('a sound that can not be had is no longer active', async () => {
  sounds.play('gone', 1);
  await loaded();
  expect(sounds.has('gone')).toBe(false);
});

test('music that the network did not deliver comes later, unless another one plays by then', async () => {
  // One failure for each piece. `map1` has been replaced when its failure arrives, so only `map2`
  // is requested again, after 30 seconds.
  vi.mocked(resources.load).mockRejectedValueOnce(new Error('down')).mockRejectedValueOnce(new Error('down'));
  sounds.play('map1');
  sounds.play('map2');
  await loaded();
  stepFrame(30_000);
  await loaded();
  expect(heard.map(({ file }) => file)).toEqual(['map2_mp3']);
});

test('muted music plays on without a sound, muted short sounds are left out', async () => {
  sounds.musicVolume = 50;
  sounds.effectVolume = 20;
  sounds.play('map');
  sounds.playOnce('ui_a');
  await loaded();
  const volumes = () => heard.map(({ sound }) => sound.volume);
  expect(volumes()).toEqual([0.5, 0.2]);
  sounds.shield(true, 0);
  sounds.playOnce('ui_b');
  sounds.shield(1, 2);
  sounds.playOnce('hit', 2);
  await loaded();
  // `hit` is missing because kind 2 was muted when it started; `ui_b` has the interface kind and
  // sounds at 20 / 100.
  expect(volumes()).toEqual([0, 0.2, 0.2]);
  sounds.shield(true);
  expect(volumes()).toEqual([0, 0, 0]);
  sounds.shield(false);
  expect(volumes()).toEqual([0.5, 0.2, 0.2]);
});

test('all sounds pause while the app is in the background', () => {
  SoundMgr.pause = true;
  expect([SoundMgr.pause, output.paused]).toEqual([true, true]);
  SoundMgr.pause = false;
  expect(output.paused).toBe(false);
});
