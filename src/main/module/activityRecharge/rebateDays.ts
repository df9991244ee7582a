/**
 * The days that count for a daily amount. From the last day on the whole sum counts, as if it had been spread over the
 * days: so what was missed can be made up. `daily` has the amounts of the days, all in cents.
 */
export function countDays(daily: readonly number[], value: number, makesUp: boolean): number {
  if (value <= 0) return 0;
  const total = daily.reduce((sum, amount) => sum + amount, 0);
  return makesUp ? Math.floor(total / value) : daily.filter((amount) => amount >= value).length;
}
