/*
 * Test files share a thread, which spares each of them the start and pixi.js. All else has to be as if the file ran
 * alone, or it fails in some orders of the files only, and on some machines.
 */
import { configureGlobal } from 'fast-check';
import { afterAll, beforeEach, vi } from 'vitest';
import { hashText, random } from '#art/kit/random';

// What one file did to a model, a timer or a pool is not the next one's business.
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
  // Only a host on this machine answers. All else stays on its way, unless a test brings a network of its own.
  fetch: (...args: Parameters<typeof fetch>) =>
    /^http:\/\/(localhost|127\.0\.0\.1)[:/]/.test(String(args[0]))
      ? real.fetch(...args)
      : new Promise(() => {}),
  Image: class {},
});

// A second is too short for a real connection or a drawn picture on a busy machine.
const { waitFor } = vi;
vi.waitFor = (check, patience = 10_000) => waitFor(check, patience);

// Chance is the same in every run, so that a failure comes again. `SEED=7 npm run unit` tries other numbers.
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
  // A retry or a heartbeat of this file's client would otherwise call the next file's network.
  for (const timer of timers) clearTimeout(timer);
  Object.assign(globalThis, real);
  // A stand-in of a mini-game's runtime puts itself there, and the next file would take itself for one.
  for (const name of ['wx', 'sharedCanvas']) Reflect.deleteProperty(globalThis, name);
  // What the packages share in a page. A class that only another file has loaded must not be found.
  for (const name of ['zev', 'js_gameVars', 'loginData', 'plt']) Reflect.deleteProperty(globalThis, name);
});
