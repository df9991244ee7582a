/*
 * Checks which messages are held back after the login and in what order they are handed out later.
 * Each test makes its own `EarlyMessages`, but the choice also depends on the shared
 * `NetWorkSystem` and `NetRsp`, which are restored after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { nextTask } from '../time/nextTask.ts';
import { EarlyMessages, LOGIN_DATA_END } from './EarlyMessages.ts';
import { NetRsp } from './NetRsp.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';

const system = NetWorkSystem.ins;
const { cmdDic } = system;
const handler = { n_1010() {}, n_5001() {} };
afterEach(() => {
  system.cmdDic = cmdDic;
  NetRsp.ins.off(handler);
});

// Only 1010 is both known to the login package and handled. 5001 lacks the first, 1017 the second.
test.each([
  ['1010', false, 'a refusal of the login'],
  ['5001', true, 'a message whose model is there before its layout'],
  ['1017', true, 'a message that nobody handles yet'],
])('%s: kept %s, as %s', async (id, kept) => {
  // Must come before `hold()`, which copies the known ids once.
  system.cmdDic = new Map(['1010', '1017'].map((known) => [known, []]));
  NetRsp.ins.on(handler);
  const early = new EarlyMessages();
  const message = new Uint8Array(6);
  expect(early.keep(id, message, 1, { receive() {} })).toBe(false);
  early.hold();
  expect(early.keep(id, message, 1, { receive() {} })).toBe(kept);
  // Without this message the state would count as incomplete, and `release()` would go on holding.
  early.keep(LOGIN_DATA_END, message, 1, { receive() {} });
  await early.release();
  expect(early.keep(id, message, 1, { receive() {} })).toBe(false);
});

/** `come` lets a message arrive and returns whether it was kept; `seen` has those that were handed out later. */
function connect() {
  const early = new EarlyMessages();
  const seen: string[] = [];
  // Nothing handles the default id here, so whether it is kept depends on the state alone.
  const come = (name: string, handle?: () => void, id = '5001'): boolean =>
    early.keep(id, new Uint8Array(6), 1, {
      receive() {
        seen.push(name);
        handle?.();
      },
    });
  early.hold();
  return { early, seen, come };
}

test('messages wait for their turn while earlier ones are handed out, and while a handler needs its time', async () => {
  const { early, seen, come } = connect();
  let finish!: () => void;
  const work = (): Promise<void> => new Promise((done) => (finish = done));

  // The handler runs in the middle of the release, so the loop waits for `work` before it takes
  // the next message.
  come('state', () => early.waitFor(work()));
  come('end of the state', undefined, LOGIN_DATA_END);
  const released = early.release();
  expect(come('latest news')).toBe(true);
  await nextTask();
  expect(seen).toEqual(['state']);
  finish();
  await released;
  expect(seen).toEqual(['state', 'end of the state', 'latest news']);
  expect(come('later')).toBe(false);

  // Holding starts again even after the release, and ends by itself once the work is done.
  early.waitFor(work());
  expect(come('once more')).toBe(true);
  finish();
  await vi.waitFor(() => expect(seen).toContain('once more'));
  expect(come('later')).toBe(false);
});

test('a game that is ready before the state arrives gets it in order, and everything after it at once', async () => {
  const { early, seen, come } = connect();
  // The queue is empty, but the state isn't complete, so messages are still kept. Each one then
  // schedules its own release.
  await early.release();
  expect([come('state'), come('end of the state', undefined, LOGIN_DATA_END)]).toEqual([true, true]);
  await vi.waitFor(() => expect(seen).toEqual(['state', 'end of the state']));
  expect(come('later')).toBe(false);
});
