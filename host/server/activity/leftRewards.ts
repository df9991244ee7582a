import type { CostSource } from '#core/items/costs';
import { clock } from '../../world/clock.ts';
import { countOf, spend } from '../bag.ts';
import { changeAttachments, endOfDay, mailLeftovers, mailUnclaimed } from '../mail.ts';
import { timesOf } from './plans.ts';
import type { Run } from './Run.ts';
import { redeemTokens, takesTokens, uselessTokens } from './tokens.ts';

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

/**
 * Exchanges the activity's tokens for diamonds when it ends. A mail brings those for the player's bag; mails that he
 * hasn't claimed yet hold diamonds in place of the tokens.
 */
export function redeemTokensAtEnd({ player, plan }: Run): void {
  const { last } = timesOf(plan);
  const planned = player.part(`tokens ${plan.id}`, () => ({ end: 0 }));
  if (planned.end === last || !takesTokens(plan)) return;
  planned.end = last;
  clock.at(last, () => {
    const useless = uselessTokens(player, plan);
    changeAttachments(player, useless, (goods) => redeemTokens(player, [goods]));
    const owned = useless
      .map((key) => ({ key, value: countOf(player, key) }))
      .filter(({ value }) => value > 0);
    if (!owned.length || !spend(player, owned)) return;
    const message = '活动已结束，您剩余的活动道具已兑换为钻石，请查收。';
    mailUnclaimed(player, plan.activityName, redeemTokens(player, owned), message);
  });
}
