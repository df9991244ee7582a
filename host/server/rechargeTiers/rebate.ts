/*
 * Registers a promotion of 14 days that rewards the number of days with a payment, which need not
 * follow each other. The first payment of a day raises `finishDay` and opens the rows reached by
 * it, while later ones only add to the day's sum.
 */
import { Module } from '#core/jumps/modules';
import { ActivityStateType } from '#activity/ActivityType';
import { addPromotion } from '../activity/plans.ts';
import { claims } from '../activity/rules.ts';
import { addRules, type Run } from '../activity/Run.ts';
import { rebateRewards } from '../../content/rechargeTiers.ts';

addPromotion(
  {
    id: 65_601,
    activityType: 'dayfanli',
    moduleId: Module.dailyRebate,
    activityName: '天天返利',
    desc: '每天任意充值，累计天数即可领奖',
    icon: 'btn_fun_656',
    sortId: 1,
    startDay: 8,
    duration: 14,
  },
  {
    dayRebate: rebateRewards.map((reward, i) => ({
      id: 6_560_101 + i,
      reachDay: i + 1,
      sortId: i + 1,
      reward,
    })),
  },
);

const centsToday = ({ player, plan }: Run) => player.daily(`rebate ${plan.id}`, () => ({ cents: 0 }));

function reach({ progress, rows }: Run, days: number): void {
  progress.finishDay = days;
  for (const { id, reachDay = 0 } of rows)
    if (reachDay <= days) progress.states[id] ||= ActivityStateType.Can;
}

addRules(
  'dayfanli',
  {
    ...claims(({ progress }, { reachDay = 0 }) => (progress.finishDay ?? 0) >= reachDay),
    content: (run) => ({ rechargeNum: centsToday(run).cents / 100 }),
    paid(run, { price }) {
      const today = centsToday(run);
      // Has to run before the price is added, since a sum of 0 marks the day's first payment. Two
      // payments of 600 cents raise `finishDay` once and leave 1200.
      if (!today.cents) reach(run, (run.progress.finishDay ?? 0) + 1);
      today.cents += price;
    },
    setLateGame(run) {
      // Set before reach(), whose `||=` keeps a state that is already there, so only the second
      // row becomes claimable.
      run.progress.states[run.rows[0]!.id] = ActivityStateType.Complete;
      reach(run, 2);
      centsToday(run).cents = 3000;
    },
  },
  Module.dailyRebate,
);
