import { DateUtil } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import { MINUTE } from '#core/time/durations';
import type { GuildActivityRow } from './tables.ts';

/** Milliseconds until an activity closes; 0 while it is closed. Its window may reach across midnight. */
export function timeLeftOf(row: GuildActivityRow | undefined): number {
  if (!row) return 0;
  const now = svrTmModel.serverTime - DateUtil.getStartTime(svrTmModel.serverTime);
  const [opens, ends] = [row.openTime * MINUTE, row.endTime * MINUTE];
  if (opens < ends) return now >= opens ? Math.max(0, ends - now) : 0;
  if (now < ends) return ends - now;
  return now >= opens ? ends + DateUtil.PerDay_MS - now : 0;
}
