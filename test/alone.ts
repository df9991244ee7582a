/**
 * Several test files run in one thread, so that pixi.js and the rest are started only once. This file resets everything
 * that one test file could leave behind for the next. Otherwise tests would fail only in some orders.
 */
import { configureGlobal } from 'fast-check';
import { afterAll, beforeEach, vi } from 'vitest';
import { hashText, random } from '#art/kit/random';

// A model, timer or pool that one file has changed must not reach the next file.
vi.resetModules();

const real = { fetch, setTimeout, setInterval };
const timers = new Set<NodeJS.Timeout>();
const noting = <T extends (...args: never[]) => NodeJS.Timeout>(start: T): T =>
  new Proxy(start, {
    apply(_start, _owner, args: never[]) {
      const timer = start(...args);
      timers.add(timer);
      return timer;
    },
  });

Object.assign(globalThis, {
  setTimeout: noting(setTimeout),
  setInterval: noting(setInterval),
  // Only requests to a host on this machine are sent. All others never get an answer, unless a test replaces `fetch`.
  fetch: (...args: Parameters<typeof fetch>) =>
    /^http:\/\/(localhost|127\.0\.0\.1)[:/]/.test(String(args[0]))
      ? real.fetch(...args)
      : new Promise(() => {}),
  Image: class {},
  stop: () => {},
});

// The default of one second is too short for a real connection or a drawn picture on a busy machine.
const { waitFor } = vi;
vi.waitFor = (check, patience = 10_000) => waitFor(check, patience);

// Random numbers are the same in every run, so that a failure can be repeated. `SEED=7 npm run unit` uses others.
const seed = hashText(process.env['SEED'] ?? '');
configureGlobal({ seed });
Math.random = random(seed);
beforeEach(({ task }) => {
  Math.random = random(seed ^ hashText(task.name));
});

afterAll(() => {
  vi.waitFor = waitFor;
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  // A retry or heartbeat of this file's client would otherwise reach the next file's network.
  for (const timer of timers) clearTimeout(timer);
  Object.assign(globalThis, real);
  // The imitation of a mini game's runtime defines these globals, and the next file would take itself for a mini game.
  for (const name of ['wx', 'sharedCanvas']) Reflect.deleteProperty(globalThis, name);
  // The globals that the packages share. A class that only another file has loaded must not be found.
  for (const name of ['zev', 'js_gameVars', 'loginData', 'plt']) Reflect.deleteProperty(globalThis, name);
});
