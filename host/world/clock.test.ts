/*
 * Tests the schedule on clocks of their own, apart from the shared one: first held and moved only
 * by `step`, then running on faked system timers.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Clock, DAY, HOUR, MINUTE } from './clock.ts';

const SUNDAY_NIGHT = Date.parse('2025-06-15T23:00+08:00');

afterEach(() => void vi.useRealTimers());

test('a jump runs each job at its own time and in order, a beat once and a daily job every day', () => {
  const clock = new Clock();
  clock.hold(SUNDAY_NIGHT);
  const seen: string[] = [];
  const note = (name: string) => () => void seen.push(`${name} ${(clock.now - SUNDAY_NIGHT) / MINUTE}`);
  clock.daily(0, note('midnight'));
  // The inner job starts from the time at which the outer one runs: 120 + 1 gives 121, not a
  // minute after the jump's end.
  clock.after(2 * HOUR, () => clock.after(MINUTE, note('chained')));
  clock.every(10 * MINUTE, note('beat'));
  clock.after(HOUR / 2, note('cancelled'))();
  expect([clock.day, clock.weekday]).toEqual([12, 7]);
  // 25 hours are 1500 minutes, so the second midnight falls exactly on the goal and still runs.
  clock.step(DAY + HOUR);
  expect(seen).toEqual(['beat 10', 'midnight 60', 'chained 121', 'midnight 1500']);
  expect([clock.day, clock.weekday]).toEqual([14, 2]);
});

test('a running clock wakes by itself, stays ahead after a jump, and outlives a job that throws', () => {
  vi.useFakeTimers({ now: SUNDAY_NIGHT });
  const logged = vi.spyOn(console, 'error').mockReturnValue();
  const clock = new Clock();
  const job = vi.fn();
  clock.after(MINUTE, () => {
    throw new Error('broken');
  });
  clock.after(HOUR + 2 * MINUTE, job);
  vi.advanceTimersByTime(MINUTE);
  clock.step(HOUR);
  // An hour and a minute have passed, and the job is due after 62 minutes.
  expect([logged.mock.calls.length, job.mock.calls.length]).toEqual([1, 0]);
  vi.advanceTimersByTime(MINUTE);
  expect(job).toHaveBeenCalledOnce();
  expect(clock.now).toBe(Date.now() + HOUR);
});
