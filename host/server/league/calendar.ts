import { DAY } from '../../world/clock.ts';

// The league keeps to the calendar of the machine, as its screens keep to that of the device.

/** The midnight with which the week of a moment began. */
export function weekStart(time: number): number {
  const date = new Date(time);
  date.setHours(0, 0, 0, 0);
  return date.setDate(date.getDate() - ((date.getDay() || 7) - 1));
}
export const weekdayOf = (time: number): number => new Date(time).getDay() || 7;

/** "13:30" on a weekday of the week that began then; 1 is Monday. */
export function momentIn(week: number, weekday: number, clock: string): number {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number);
  return new Date(week + (weekday - 1) * DAY).setHours(hours, minutes, 0, 0);
}
