import { clock, SECOND } from '../../world/clock.ts';
import { mailLeftovers } from '../mail.ts';
import { timesOf } from './plans.ts';
import type { Run } from './Run.ts';

/** Mails unclaimed rewards when the activity ends, or at once if it is over already. */
export function mailLeftAtEnd(run: Run): void {
  const { player, plan, rules } = run;
  if (!rules.takeLeft) return;
  mailLeftovers(player, {
    title: plan.activityName,
    // What was done in an activity of a single day is forgotten at midnight.
    end: plan.dailyReset ? clock.midnight(1) - SECOND : timesOf(plan).last,
    take: () => rules.takeLeft!(run),
  });
}
