/*
 * Checks the search for the nearest day of a holiday in both directions, by the sun and by the
 * moon, and that the festivals' dates leave room for each other.
 */
import { expect, test } from 'vitest';
import { FESTIVAL_DAYS } from '../server/activity/festivals.ts';
import { clock, DAY } from './clock.ts';
import { nearestDay } from './holidays.ts';

const at = (date: string): number => Date.parse(`${date}T00:00+08:00`);

test.each([
  ['12/24', '2025-12-24'],
  ['1/1', '2026-01-01'],
  ['lunar 1/1', '2026-02-17'],
  ['lunar 8/13', '2025-10-04'],
])('on 28 December 2025, the nearest day %s is %s', (date, day) => {
  clock.hold(at('2025-12-28') + DAY / 2);
  expect(nearestDay(date)).toBe(at(day));
});

test('a holiday has a nearest day also in the middle of a year of thirteen months', () => {
  // 29 January is 191 days back and 17 February 2026 is 193 days ahead, so the search goes almost
  // to its limit.
  clock.hold(at('2025-08-08'));
  expect(nearestDay('lunar 1/1')).toBe(at('2025-01-29'));
});

test('no two holidays are celebrated in the same week', () => {
  const dates = Object.values(FESTIVAL_DAYS).filter((date) => typeof date === 'string');
  for (const year of [2025, 2026, 2027, 2028]) {
    const days = dates.map((date) => {
      // Some holidays are more than half a year away from one end of the year.
      for (const month of ['02', '08']) {
        clock.hold(at(`${year}-${month}-15`));
        // Midnight in the servers' zone is 16:00 UTC of the day before. Without the half day, 1
        // January would count to the old year.
        if (new Date(nearestDay(date) + DAY / 2).getUTCFullYear() === year) return nearestDay(date) / DAY;
      }
      throw new Error(`There is no ${date} in ${year}`);
    });
    const sorted = days.sort((a, b) => a - b);
    const gaps = sorted.slice(1).map((day, i) => day - sorted[i]!);
    expect(Math.min(...gaps)).toBeGreaterThanOrEqual(7);
  }
});
