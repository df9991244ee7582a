import { DateUtil, ZoneDate } from '#pub';

// The league's weekdays and hours are those of the device.

const date = new ZoneDate();

/** 1 for Monday to 7. */
export function weekdayOf(time: number): number {
  date.setTime(time, false);
  return date.getDay() || 7;
}

/** That clock time so many days after the day of the moment. */
export function atClock(time: number, hours: number, minutes = 0, days = 0): number {
  date.setTime(time, false);
  date.setHours(hours, minutes, 0, 0);
  return date.getTime() + days * DateUtil.PerDay_MS;
}

/** "8:30" on the day of the moment. */
export function atText(time: number, text: string | undefined): number {
  const [hours = 0, minutes = 0] = (text ?? '').split(':').map(Number);
  return atClock(time, hours, minutes);
}

/** "13:30" */
export function clockText(time: number): string {
  date.setTime(time, false);
  return `${date.getHours()}:${String(date.getMinutes()).padStart(2, '0')}`;
}

/** The day of a moment, by a template with {Y}, {M} and {D}. */
export function dayText(time: number, template: string): string {
  date.setTime(time, false);
  const parts = { Y: date.getFullYear(), M: date.getMonth() + 1, D: date.getDate() };
  return template.replace(/\{([YMD])\}/g, (_, part: keyof typeof parts) => String(parts[part]));
}
