import { DateUtil, ZoneDate } from '#pub';

// Weekdays and hours of the league are in the device's time zone.

const date = new ZoneDate();

/** 1 for Monday, 7 for Sunday. */
export function weekdayOf(time: number): number {
  date.setTime(time, false);
  return date.getDay() || 7;
}

/** A time of day on the day of `time`, or `days` later. */
export function atClock(time: number, hours: number, minutes = 0, days = 0): number {
  date.setTime(time, false);
  date.setHours(hours, minutes, 0, 0);
  return date.getTime() + days * DateUtil.PerDay_MS;
}

/** A time of day such as "8:30", on the day of `time`. */
export function atText(time: number, text: string | undefined): number {
  const [hours = 0, minutes = 0] = (text ?? '').split(':').map(Number);
  return atClock(time, hours, minutes);
}

/** The time of day as "13:30". */
export function clockText(time: number): string {
  date.setTime(time, false);
  return `${date.getHours()}:${String(date.getMinutes()).padStart(2, '0')}`;
}

/** The date as text, by a template with {Y}, {M} and {D}. */
export function dayText(time: number, template: string): string {
  date.setTime(time, false);
  const parts = { Y: date.getFullYear(), M: date.getMonth() + 1, D: date.getDate() };
  return template.replace(/\{([YMD])\}/g, (_, part: keyof typeof parts) => String(parts[part]));
}
