import { clock, DAY } from './clock.ts';

// Finds the days of holidays, some of which follow the moon.

/** Half of the longest year: one of the moon with thirteen months. */
const HALF_YEAR = 193;
const formatOf = (calendar: string) =>
  new Intl.DateTimeFormat(`en-u-ca-${calendar}`, {
    month: 'numeric',
    day: 'numeric',
    timeZone: 'Asia/Shanghai',
  });
const [solar, lunar] = [formatOf('gregory'), formatOf('chinese')];

/** The dates of days by their midnights. Formatting takes long, and activities ask for their times very often. */
const dates = new Map<number, readonly string[]>();
function datesOf(midnight: number): readonly string[] {
  let known = dates.get(midnight);
  if (!known) {
    known = [solar.format(midnight), `lunar ${lunar.format(midnight)}`];
    dates.set(midnight, known);
  }
  return known;
}

const nearest = new Map<string, number>();
/** The midnight of the nearest day with this date, past or future: "12/24" or "lunar 1/1". */
export function nearestDay(date: string): number {
  const today = clock.midnight();
  const key = `${today} ${date}`;
  let day = nearest.get(key);
  for (let distance = 0; day === undefined && distance <= HALF_YEAR; distance++)
    day = [today - distance * DAY, today + distance * DAY].find((one) => datesOf(one).includes(date));
  if (day === undefined) throw new Error(`There is no day ${date}`);
  nearest.set(key, day);
  return day;
}
