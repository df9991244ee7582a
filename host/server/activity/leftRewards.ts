import type { CostSource } from '#core/items/costs';
import { clock } from '../../world/clock.ts';
import { endOfDay, mailLeftovers } from '../mail.ts';
import { timesOf } from './plans.ts';
import type { Run } from './Run.ts';
import { redeemTokens } from './tokens.ts';

/**
 * Mails unclaimed rewards when the activity ends, or at once if it is over already: a payment may arrive late. Runs
 * for each activity when the player enters and when a day begins.
 */
export function mailLeftAtEnd(run: Run): void {
  const { player, plan, rules } = run;
  if (!rules.takeLeft) return;
  const end = plan.dailyReset ? endOfDay() : timesOf(plan).last;
  const planned = run.part('mail', () => ({ end: 0 }));
  if (planned.end === end && end > clock.now) return;
  planned.end = end;
  mailLeftovers(player, {
    title: plan.activityName,
    end,
    take: () => redeemTokens(player, rules.takeLeft!(run)),
  });
}

/** Mails today's unclaimed rewards at the end of the day, in an activity that goes on tomorrow. */
export const mailLeftToday = ({ player, plan }: Run, take: () => readonly CostSource[]): void =>
  mailLeftovers(player, { title: plan.activityName, take });
