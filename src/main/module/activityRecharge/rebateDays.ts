/**
 * How many days count as days with a recharge of `value`. From the activity's last day on, the player can make up for
 * missed days: then the sum of all days is divided by `value`. `daily` has the recharge of each day. All amounts are in
 * cents.
 */
export function countDays(daily: readonly number[], value: number, makesUp: boolean): number {
  if (value <= 0) return 0;
  const total = daily.reduce((sum, amount) => sum + amount, 0);
  return makesUp ? Math.floor(total / value) : daily.filter((amount) => amount >= value).length;
}
