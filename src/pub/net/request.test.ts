/*
 * Checks how long a repeated request is held back, with the clock moved by hand in frame steps and
 * the sender replaced by a spy, so that nothing goes out. Waits are kept per message name in the
 * request module, so they would outlast a single test if not cleared.
 */
import { stepFrame } from '#engine';
import { beforeEach, expect, test, vi } from 'vitest';
import { NetRsp } from './NetRsp.ts';
import { netSender } from './NetSender.ts';
import { NetVO } from './NetVO.ts';
import { about, endWaits, purchase, request } from './request.ts';

const sent = vi.spyOn(netSender, 'c_1906').mockReturnValue();
const claim = (id = 1) => request(1905, 1910).c_1906(id);
const arrive = (id: number) => NetRsp.ins.post(new NetVO(String(id)));
const pass = (ms: number) => {
  for (let at = 0; at < ms; at += 50) stepFrame(50);
};

beforeEach(() => {
  endWaits();
  sent.mockClear();
});

test.each([
  ['waits at once', () => {}, false],
  ['waits through other messages', () => arrive(1903), false],
  ['waits after two seconds', () => pass(2000), false],
  ['is free after an answer', () => arrive(1910), true],
  ['is free after some seconds of silence', () => pass(3100), true],
])('a second request %s', (_, between, goes) => {
  expect(claim(1)).toBe(true);
  between();
  expect(claim(2)).toBe(goes);
  expect(sent.mock.calls).toEqual(goes ? [[1], [2]] : [[1]]);
});

// In the second row a message comes more than 3000 ms after the purchase was sent, which cuts its
// limit from 10000 to 3000, so at 3100 it is free at once.
test.each([
  ['waits on while the server says nothing', () => pass(9000), false],
  ['is free some seconds later, once the server has spoken', () => (pass(3100), arrive(1903)), true],
  ['is free after a long silence', () => pass(10_100), true],
])('a second purchase %s', (_, between, goes) => {
  const buy = () => purchase(1905).c_1906(1);
  buy();
  between();
  expect(buy()).toBe(goes);
});

test('an answer that tells of something else ends no wait', () => {
  const claimOf = (id: number) => request(about(1905, ({ command }) => command === String(id))).c_1906(id);
  claimOf(7);
  arrive(1905);
  expect(claimOf(7)).toBe(false);
  endWaits();
  claimOf(1905);
  arrive(1905);
  expect(claimOf(7)).toBe(true);
});

test("the answer's handler may send the next request", () => {
  // The wait for 1905 ends before the handler runs, so claim(2) goes out from inside it and starts
  // a new wait, which then holds back claim(3).
  const model = { n_1905: () => claim(2) };
  NetRsp.ins.on(model);
  claim(1);
  arrive(1905);
  NetRsp.ins.off(model);
  expect([claim(3), sent.mock.calls]).toEqual([false, [[1], [2]]]);
});
