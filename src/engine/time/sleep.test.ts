/*
 * Moves a made-up calendar and a made-up running clock through `watchSleep`, whose total carries
 * over between calls.
 */
import { expect, test } from 'vitest';
import { watchSleep } from './sleep.ts';

test('time that only passed on the calendar counts as sleep, unless the clock was set back or by a little', () => {
  const at = { calendar: 1e12, running: 500 };
  const slept = watchSleep(
    () => at.calendar,
    () => at.running,
  );
  const pass = (calendar: number, running: number): number => {
    at.calendar += calendar;
    at.running += running;
    return slept();
  };
  // The calendar gains 0, 7,200,000, 1500 (below the limit of 2000), a negative amount and 0; only
  // the second counts.
  expect([pass(16, 16), pass(7_200_016, 16), pass(1500, 0), pass(-86_400_000, 16), pass(5000, 5000)]).toEqual(
    [0, 7_200_000, 7_200_000, 7_200_000, 7_200_000],
  );
});
