/*
 * Pins down how durations and moments become texts, how the limits of a day follow the server's
 * zone, and how partial date texts are read. Durations are given in seconds, moments in
 * milliseconds. `ZoneDate` holds its zone in static state, so each test that works with dates sets
 * it first, and a hook clears it afterwards. The texts are filled in before the first table,
 * because its `DateUtil` calls already run while the tests are being collected.
 */
import { afterEach, expect, test } from 'vitest';
import { loginTexts } from '#host/content/texts/login';
import { fillTexts, qufuLanTxt } from '../text/lanTxt.ts';
import { DateUtil } from './DateUtil.ts';
import { ZoneDate } from './ZoneDate.ts';

fillTexts(qufuLanTxt, loginTexts);
const DAY = 86_400;
const HOUR = 3600;

test.each([
  [DateUtil.getTimeStr(HOUR + 61), '01小时01分01秒'],
  [DateUtil.getTimeStr(0), '0秒'],
  [DateUtil.getTimeStr(10 * HOUR), '10小时00分00秒'],
  [DateUtil.getTimeStr(DAY + 60), '1天01分00秒'],
  [DateUtil.getTypeTimeByStr(HOUR), '0天01小时00分00秒'],
  [DateUtil.getTypeTimeByStr(DAY * 2 + 5, 3), '2天'],
  [DateUtil.getTypeTimeByStr2(59, 1), '不足1小时'],
  [DateUtil.getTypeTimeByStr3(HOUR + 65), '01分05秒'],
  [DateUtil.getTmStr(59), '59秒'],
  [DateUtil.getTmStr(59.9, true), '0分59秒'],
  [DateUtil.getTmStr(DAY + HOUR + 61), '1天1小时'],
  [DateUtil.getTmStr(HOUR), '1小时0分'],
  [DateUtil.getTmStr(-1), ''],
  [DateUtil.getTimeStrHMS(100 * HOUR + 5), '100:00:05'],
  [DateUtil.getTimeStrHMS(-3), '00:00:00'],
  [DateUtil.getTimeStrByFormat(DAY + HOUR + 61), '25:01:01'],
  [DateUtil.getTimeStrByFormat(HOUR + 61, DateUtil.MS_0), '61分01秒'],
  [DateUtil.getTimeStrByFormat(DAY + 61, DateUtil.DayHM), '1天00小时01分'],
  [DateUtil.getTimeStrByFormat(65, 'other'), '1:05'],
])('%s', (text, expected) => {
  expect(text).toBe(expected);
});

test('the templates for durations can be told apart', () => {
  const names = [
    'HMS',
    'HMS_0',
    'MS',
    'MS_0',
    'Second',
    'Second_0',
    'Second_1',
    'DayH',
    'DayHM',
    'DayHMS',
  ] as const;
  // Two equal templates would merge into one entry of the set and make it smaller than the list.
  expect(new Set(names.map((name) => DateUtil[name])).size).toBe(names.length);
});

afterEach(() => Reflect.set(ZoneDate, 'zone', undefined));

const at = (text: string): number => Date.parse(text);

test.each([8, -5])("dates are the server's in zone %i, whatever the device says", (zone) => {
  ZoneDate.initServerZone(zone);
  // 23:30 UTC on 30 January
  const time = at('2024-01-30T23:30:00Z');
  // In zone 8, 23:30 UTC is 07:30 on the 31st, a day that began at 16:00 UTC. In zone -5 it is
  // 18:30 on the 30th, which began at 05:00 UTC.
  const [day, hour, midnight] =
    zone === 8 ? [31, '07', '2024-01-30T16:00:00Z'] : [30, '18', '2024-01-30T05:00:00Z'];
  expect(DateUtil.getTimeStrYMDHM(time)).toBe(`2024-1-${day} ${hour}:30`);
  expect(DateUtil.getStartTime(time)).toBe(at(midnight));
  expect(DateUtil.getEndTime(time)).toBe(at(midnight) + DateUtil.PerDay_MS - 1);
  expect(DateUtil.passDay(time, time + 7 * DateUtil.PerDay_MS)).toBe(7);
  const date = new ZoneDate(time);
  // Hour 25 rolls over to 01:00 of the next day, 25 hours after the server's midnight.
  expect(date.setHours(25, 0, 0, 0)).toBe(at(midnight) + 25 * HOUR * 1000);
});

test('moments as texts', () => {
  ZoneDate.initServerZone(0);
  const [night, noon] = [at('2024-03-05T00:05:09Z'), at('2024-03-05T12:05:09Z')];
  expect(DateUtil.getTimeStrYMDHM(night, DateUtil.font_11)).toBe('2024/3/5 上午12:05');
  expect(DateUtil.getTimeStrYMDHM(noon, DateUtil.font_11)).toBe('2024/3/5 下午12:05');
  expect(DateUtil.getTimeStrMDHM(noon)).toBe('03月05日 12:05');
  expect(DateUtil.getTimeStrMDHM(noon, DateUtil.HMS, 1)).toBe('12:05:09');
  expect(DateUtil.getTimeStrByYMD(noon, '{Y}/{M}/{D} {W} ({H}:{MI}:{S})')).toBe('2024/3/5 星期二 (12:05:09)');
});

// The base day is the 31st on purpose: changing only its month to February would overflow into
// March. Parts missing from a text with a date come from the base moment, so `02-10` keeps
// 10:20:30.007.
test.each([
  ['2025-05-01 08:30:05', '2025-05-01T08:30:05.007Z'],
  ['02-10', '2024-02-10T10:20:30.007Z'],
  ['2-10 08:30', '2024-02-10T08:30:30.007Z'],
  ['08:30', '2024-01-31T10:20:30.007Z'],
])('%s, read on the last of January', (text, expected) => {
  ZoneDate.initServerZone(0);
  const time = DateUtil.getTimeByString(at('2024-01-31T10:20:30.007Z'), text);
  expect(new Date(time).toISOString()).toBe(expected);
});
