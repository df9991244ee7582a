/*
 * Steps a fresh LoopMgr through frames and checks when and in which order its timers run. `call`
 * notes its first argument, or 'call' without any, in `calls`, which the expectations read. All
 * timers but one have `owner`, or are cleared through it, after each test.
 */
import { setReporter, ticker } from '#engine';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LoopMgr } from './LoopMgr.ts';

let timers: LoopMgr;
let calls: unknown[];
const owner = {};
const call = (...args: unknown[]): unknown => calls.push(args.length ? args[0] : 'call');

beforeEach(() => {
  timers = new LoopMgr();
  calls = [];
});
// A manager stays attached to the ticker, so timers left over would go on running in later tests
// and write into their `calls`.
afterEach(() => timers.clearAll(owner));

/** Frames of 100 ms. */
const pass = (ms: number): void => {
  for (let t = 0; t < ms; t += 100) ticker.step(100);
};

test('a loop runs every interval, at once when asked, and starts anew when asked again', () => {
  timers.loop(call, owner, 1000, true);
  pass(900);
  expect(calls).toHaveLength(1);
  pass(2100);
  expect(calls).toHaveLength(4);
  pass(900);
  // The loop was 100 ms short of its next call; starting it again makes it wait the full 1000 ms.
  timers.loop(call, owner, 1000);
  pass(900);
  expect(calls).toHaveLength(4);
  pass(100);
  expect(calls).toHaveLength(5);
});

test("calls that were missed in the background aren't made up for", () => {
  timers.loop(call, owner, 1000);
  // One frame covers sixty intervals, yet gives one call, and the wait begins again at 1000 ms.
  ticker.step(60_000);
  expect(calls).toHaveLength(1);
  pass(1000);
  expect(calls).toHaveLength(2);
});

test('once replaces the pending call, unless it is told to stand beside it', () => {
  timers.once(call, owner, 300, true, 'a');
  // `undefined` selects the default, `true`, so 'b' takes the place of 'a'. With `false`, 'c'
  // leaves 'b' pending.
  timers.once(call, owner, 300, undefined, 'b');
  timers.once(call, owner, 500, false, 'c');
  pass(200);
  expect(calls).toEqual([]);
  pass(1000);
  expect(calls).toEqual(['b', 'c']);
  expect(timers.has(call, owner)).toBe(false);
});

test('a higher scale makes all timers run faster', () => {
  // Each frame of 100 ms counts as 30, so 900 ms make only 270 of the 300 needed.
  timers.scale = 0.3;
  timers.once(call, owner, 300);
  pass(900);
  expect(calls).toEqual([]);
  pass(200);
  expect(calls).toEqual(['call']);
});

test('a timer can start others for the next frame, and cancel those that were still to run in this one', () => {
  const other = vi.fn();
  const again = (): void => {
    calls.push('again');
    timers.doNextFrame(again, owner);
  };
  const last = (): void => {
    calls.push('last');
    timers.clearAll(owner);
  };
  timers.doNextFrame(again, owner);
  timers.frameLoop(last, owner);
  timers.frameLoop(other, owner);
  pass(300);
  // In the first frame `last` cancels both the new `again` and `other`, which was still to run in
  // that frame.
  expect(calls).toEqual(['again', 'last']);
  expect(other).not.toHaveBeenCalled();
  expect(timers.count).toBe(0);
});

test('a failing timer stops neither the others nor itself', () => {
  const fault = vi.fn();
  const old = setReporter(fault);
  timers.loop(
    () => {
      throw new Error('fault');
    },
    owner,
    100,
  );
  timers.loop(call, owner, 100);
  pass(200);
  // Restored before the expectation, so that a failure there can't leave the mock in place.
  setReporter(old);
  expect([fault.mock.calls.length, calls.length]).toEqual([2, 2]);
});
