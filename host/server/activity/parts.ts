/*
 * Sets up two activities that reward sums, one for money charged and one for diamonds spent, as
 * soon as the module is loaded. Both get their rows from `tiers`, and the rules are tied to their
 * activity types.
 */
import { Module } from '#core/jumps/modules';
import { ActivityDiamondType } from '#activity/ActivityType';
import { addPromotion } from './plans.ts';
import { rechargeTiers, spendingTiers } from './rules.ts';
import { addRules } from './Run.ts';
import { tierRewards } from '../../content/activityParts.ts';

/**
 * A goal's position picks its id and its reward, so `tierRewards` needs an entry for each goal: 30
 * becomes row 200101 with the first reward.
 */
const tiers = (firstId: number, diamondType: number, goals: readonly number[]) => ({
  activityDiamonds: goals.map((diamondNumber, i) => ({
    id: firstId + i,
    diamondType,
    diamondNumber,
    reward: tierRewards[i]!,
  })),
});

addPromotion(
  {
    id: 2001,
    activityType: 'ManyCharge',
    moduleId: Module.activities,
    activityName: '累计充值',
    desc: "活动期间累计充值达到指定金额，即可领取<font color='#ffb739'>丰厚奖励</font>",
    icon: 'activity_btn_ljcz',
    sortId: 20,
    startDay: 10,
    duration: 10,
    rewardDuration: 1,
  },
  tiers(200_101, ActivityDiamondType.Recharge_Multi, [30, 98, 198, 328, 648, 998]),
);
addPromotion(
  {
    id: 2002,
    activityType: 'ManyConsumeGold',
    moduleId: Module.bargains,
    activityName: '消费达人',
    desc: '活动期间累计消费钻石，达到指定数量即可领奖',
    icon: 'activity_btn_xfdr',
    sortId: 20,
    startDay: 11,
    duration: 7,
  },
  tiers(200_201, ActivityDiamondType.Consume_Multi, [500, 2000, 5000, 10_000, 20_000]),
);

// Rules go by type, not by id, so they hold for activities of these types wherever those are
// defined.
for (const type of ['dayleichong', 'openRankRecharge', 'ManyCharge', 'mergeTotalCharge'] as const)
  addRules(type, rechargeTiers);
addRules('ManyConsumeGold', spendingTiers);
