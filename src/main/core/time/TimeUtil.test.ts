/*
 * Checks the starts of weeks and days in a server zone of UTC+8, with the cases that are easy to
 * get wrong: Sunday, Monday itself and a change of month.
 */
import { ZoneDate } from '#pub';
import { afterEach, expect, test } from 'vitest';
import { TimeUtil } from './TimeUtil.ts';

const HOUR = 3_600_000;
/**
 * The fixed offset keeps the expected moments independent of the machine's own zone.
 */
const at = (text: string): number => Date.parse(`${text}+08:00`);

afterEach(() => Reflect.set(ZoneDate, 'zone', undefined));

test.each([
  ['a Sunday belongs to the week that began six days before', '2024-03-10T23:59:59', '2024-03-04T00:00:00'],
  ['a Monday begins its own week, across the month', '2024-04-01T00:00:00', '2024-04-01T00:00:00'],
  ['the week may begin in the month before', '2024-05-02T10:00:00', '2024-04-29T00:00:00'],
])('%s', (_, time, start) => {
  ZoneDate.initServerZone(8);
  expect(TimeUtil.getWeekStartTm(at(time))).toBe(at(start));
  expect(TimeUtil.getTodayStartTm(at(time), 5)).toBe(at(`${time.slice(0, 10)}T00:00:00`) + 5 * HOUR);
});
