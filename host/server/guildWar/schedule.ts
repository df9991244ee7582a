import { LimitType } from '#core/mainScreen/limitTypes';
import { clock, DAY, HOUR, MINUTE } from '../../world/clock.ts';
import type { World } from '../../world/World.ts';
import { nextStartOf, ROUND } from '../limitPlay.ts';

/** The day of the server's first announced war. */
export const FIRST_WAR_DAY = 7;
/** The calendar names this time of day for guild wars. */
const EVENING_WAR = 19 * HOUR + 30 * MINUTE;
/** The last final of a weekend's cross-server wars ends this long after midnight, early on Monday. */
export const LAST_FINAL_ENDS = 65 * MINUTE;

export const firstWarStart = (): number => clock.openTime + (FIRST_WAR_DAY - 1) * DAY + EVENING_WAR;

/**
 * Whether cross-server wars replace the local ones at this time, now or later: from Saturday on, until their last final
 * is over early on Monday. A new server has its first local war before.
 */
export function isCrossServerTime(time = clock.now): boolean {
  const sinceMonday = (time - clock.monday()) % (7 * DAY);
  const isWeekend = sinceMonday >= 5 * DAY || sinceMonday < LAST_FINAL_ENDS;
  return isWeekend && time >= clock.openTime + FIRST_WAR_DAY * DAY;
}

/** When the next local wars start. */
export function nextWars(world: World, count: number): number[] {
  const starts: number[] = [];
  for (let start = nextStartOf(world, LimitType.guildWar); starts.length < count; start += ROUND)
    if (!isCrossServerTime(start)) starts.push(start);
  return starts;
}
