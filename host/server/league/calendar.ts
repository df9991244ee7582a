import { DAY } from '../../world/clock.ts';

// The league uses the time zone of this machine, as its screens use that of the device.

/** The midnight at which the week of `time` began. */
export function weekStart(time: number): number {
  const date = new Date(time);
  date.setHours(0, 0, 0, 0);
  return date.setDate(date.getDate() - ((date.getDay() || 7) - 1));
}
export const nextMidnight = (time: number): number => new Date(time).setHours(24, 0, 0, 0);
export const weekdayOf = (time: number): number => new Date(time).getDay() || 7;

/** A time of day such as "13:30" in the week that began at `week`; weekday 1 is Monday. */
export function momentIn(week: number, weekday: number, clock: string): number {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number);
  return new Date(week + (weekday - 1) * DAY).setHours(hours, minutes, 0, 0);
}
