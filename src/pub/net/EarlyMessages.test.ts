import { afterEach, expect, test, vi } from 'vitest';
import { nextTask } from '../time/nextTask.ts';
import { EarlyMessages } from './EarlyMessages.ts';
import { NetRsp } from './NetRsp.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';

const system = NetWorkSystem.ins;
const { cmdDic } = system;
const handler = { n_1010() {}, n_5001() {} };
afterEach(() => {
  system.cmdDic = cmdDic;
  NetRsp.ins.off(handler);
});

test.each([
  ['1010', false, 'a refusal of the login'],
  ['5001', true, 'a message whose model is there before its layout'],
  ['1017', true, 'a message that nobody handles yet'],
])('%s: kept %s, as %s', async (id, kept) => {
  system.cmdDic = new Map(['1010', '1017'].map((known) => [known, []]));
  NetRsp.ins.on(handler);
  const early = new EarlyMessages();
  const message = new Uint8Array(6);
  expect(early.keep(id, message, 1, { receive() {} })).toBe(false);
  early.hold();
  expect(early.keep(id, message, 1, { receive() {} })).toBe(kept);
  await early.release();
  expect(early.keep(id, message, 1, { receive() {} })).toBe(false);
});

test('messages wait for their turn while earlier ones are handed out, and while a handler needs its time', async () => {
  const early = new EarlyMessages();
  const seen: string[] = [];
  const come = (name: string, handle?: () => void): boolean =>
    early.keep('5001', new Uint8Array(6), 1, {
      receive() {
        seen.push(name);
        handle?.();
      },
    });
  let finish!: () => void;
  const work = (): Promise<void> => new Promise((done) => (finish = done));

  early.hold();
  come('state', () => early.waitFor(work()));
  come('news');
  const released = early.release();
  expect(come('latest news')).toBe(true);
  await nextTask();
  expect(seen).toEqual(['state']);
  finish();
  await released;
  expect(seen).toEqual(['state', 'news', 'latest news']);
  expect(come('later')).toBe(false);

  early.waitFor(work());
  expect(come('once more')).toBe(true);
  finish();
  await vi.waitFor(() => expect(seen).toContain('once more'));
  expect(come('later')).toBe(false);
});
