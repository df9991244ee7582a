/*
 * Feeds the server clock with made-up time messages, moves it on with stepped frames and checks
 * when new days and hours are announced. Listeners, loops and the zone are shared state that
 * outlives a test, so they are cleared after each one.
 */
import { getTimer, stepFrame } from '#engine';
import { loopMgr, netSender, observer, ZoneDate } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Msg } from '#protocol/wire';
import { NEXT_DAY, NEXT_HOUR, STATE_AGAIN } from '../events.ts';
import { SvrTmModel } from './SvrTmModel.ts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** Midnight in a zone that is eight hours ahead. */
const midnight = Date.UTC(2024, 4, 1, 16);
let model: SvrTmModel;
beforeEach(() => (model = new SvrTmModel()));

const say = (time: number, more: object = {}) =>
  model.n_1015({
    time,
    zone: 8,
    openTime: midnight - 2 * DAY - HOUR,
    operatorTime: 0,
    mergeCount: 1,
    createTime: time - HOUR,
    ...more,
  } as Msg<1015>);

afterEach(() => {
  vi.restoreAllMocks();
  observer.rmvByTar(model);
  loopMgr.clearAll(model);
  Reflect.set(ZoneDate, 'zone', undefined);
});

test('days turn at midnight of the server, each once', () => {
  const events: number[] = [];
  for (const id of [NEXT_DAY, NEXT_HOUR]) observer.on(id, () => events.push(id), model);
  say(midnight - 1500);
  expect([model.getPassDay(), model.getCrtDay(), model.getOperatorDay()]).toEqual([3, 1, 0]);
  expect(model.getEndTime()).toBe(midnight - 1);
  // The clock starts 1.5 s before midnight, so the first tick comes at -500 ms and the second at
  // +500 ms.
  stepFrame(1000);
  expect(events).toEqual([]);
  stepFrame(1000);
  expect(events).toEqual([NEXT_DAY, NEXT_HOUR]);
  expect([model.getPassDay(), model.getCrtDay()]).toEqual([4, 2]);
  // The server puts the clock back a little, over midnight.
  say(midnight - 500, { createTime: midnight - HOUR });
  // The second frame crosses midnight again, but the hour isn't above the last one seen.
  for (let i = 0; i < 3; i++) stepFrame(1000);
  expect(events).toHaveLength(2);
  // The app slept for a day.
  say(midnight + DAY + 2 * HOUR);
  stepFrame(1000);
  expect(events.slice(2)).toEqual([NEXT_DAY, NEXT_HOUR]);
});

test('a device whose calendar was put forward brings no new day, and the real one still comes', () => {
  const ask = vi.spyOn(netSender, 'c_1016').mockReturnValue();
  const days = vi.fn();
  observer.on(NEXT_DAY, days, model);
  say(midnight - HOUR);
  stepFrame(1000);
  // The engine takes the calendar's jump for a long sleep.
  stepFrame(2 * DAY);
  // A gap of more than ten seconds makes the model ask for the time and leave its hour alone
  // meanwhile. Had it stored the jumped hour, the real midnight below would count as a clock put
  // back.
  expect([ask.mock.calls.length, days.mock.calls.length]).toEqual([1, 0]);
  say(midnight - 1500);
  stepFrame(1000);
  expect(days).not.toHaveBeenCalled();
  stepFrame(1000);
  expect(days).toHaveBeenCalledOnce();
});

test('a day that began while the connection was dead is announced again when that is back', () => {
  const days = vi.fn();
  observer.on(NEXT_DAY, days, model);
  const asleep = getTimer();
  say(midnight - 500);
  stepFrame(1000);
  expect(days).toHaveBeenCalledTimes(1);
  // The connection was lost before the day was announced, so that announcement counts as missed.
  observer.post(STATE_AGAIN, asleep);
  expect(days).toHaveBeenCalledTimes(2);
  stepFrame(1000);
  // This loss begins a second after the last announcement, so nothing is repeated.
  observer.post(STATE_AGAIN, getTimer());
  expect(days).toHaveBeenCalledTimes(2);
});
