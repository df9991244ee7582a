/*
 * Rewards recharging in two ways: permanent tiers per day, week and month with a shop, and timed
 * activities with similar rules. A payment reaches both through a `paid` handler, which adds to
 * the sums and arranges for reached but unclaimed rewards to be mailed. Claiming and mailing share
 * the same functions, and these mark a reward as claimed while handing it out, so neither route
 * repeats the other. The two promotions at the end supply the activities' rows and wares.
 */
import { Module } from '#core/jumps/modules';
import type { NodeCfg } from '#activity/records/rows';
import type { GoodsCfg } from '#activity/parts/goods';
import type { CostSource } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import { type RechargeFeedbackRow, Period } from '#module/feedback/tables';
import { mailLeftToday } from './activity/leftRewards.ts';
import { addPromotion } from './activity/plans.ts';
import { addRules, type Run } from './activity/Run.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, SECOND } from '../world/clock.ts';
import { rowsById } from '../world/tables.ts';
import { award, grant, spend, stock } from './bag.ts';
import { mailLeftovers } from './mail.ts';

const tiers = rowsById('rechargeFeedback');
const goods = rowsById('feedbackShop');
const { day, week, month } = Period;

// ---- what is recharged in a day, a week and a month ----

interface PeriodPart {
  sum: number;
  claimed: number[];
  bought: Record<number, number>;
  /**
   * The end of the period. partOf empties the record at the first access from then on.
   */
  until: number;
}
const emptyPart = (days: number): PeriodPart => ({
  sum: 0,
  claimed: [],
  bought: {},
  until: clock.midnight(days),
});
/** The player's record of the current period. It is emptied when a new one begins. */
function partOf(player: Player, days: number): PeriodPart {
  const part = player.part(`feedback ${days}`, (isLateGame): PeriodPart => {
    if (!isLateGame) return emptyPart(days);
    // A late-game player starts with 30 for each day of the period, so 7 days would give 210. His
    // daily tier 1 is already claimed.
    const reached = { ...emptyPart(days), sum: days * 30, claimed: days === day ? [1] : [] };
    // No payment has led to this sum, so the mail for its tiers must be arranged here.
    mailReached(player, days, reached);
    return reached;
  });
  // The record is refilled in place, because the player's part and the callbacks of mailReached
  // hold this same object. Reading through partOf is what keeps an expired sum from being used.
  if (clock.now >= part.until) Object.assign(part, emptyPart(days));
  return part;
}
/**
 * Purchases whose limit holds for good. This part has no end date, unlike `bought` in the weekly
 * record.
 */
const boughtForGood = (player: Player): Record<number, number> =>
  player.part('feedbackShop', (isLateGame) => {
    if (isLateGame) stock(player, '58:1500');
    return {};
  });

const canClaim = ({ claimed, sum }: PeriodPart, { id, value }: RechargeFeedbackRow): boolean =>
  !claimed.includes(id) && sum >= value;
/**
 * Marks the tier before returning its reward; callers must check canClaim first, as nothing is
 * checked here.
 */
function takeTier({ claimed }: PeriodPart, { id, reward }: RechargeFeedbackRow): CostSource {
  claimed.push(id);
  return reward;
}
/** Mails the tiers that are reached and unclaimed at the end of the period, because the next one forgets them. */
function mailReached(player: Player, days: number, part: PeriodPart): void {
  // Ends one second before `until`, while the record still belongs to the old period.
  mailLeftovers(player, {
    title: '充值回馈',
    end: part.until - SECOND,
    // Chosen when the callback runs, not now, so tiers claimed in the meantime are left out.
    // Several payments may each arrange this; whichever runs first marks the tiers, and the rest
    // find none.
    take: () =>
      [...tiers.values()]
        .filter((tier) => tier.refreshDay === days && canClaim(part, tier))
        .map((tier) => takeTier(part, tier)),
  });
}

function sendTiers(player: Player): void {
  // All three go through partOf, so an expired period is shown as empty with its new end.
  const [daily, weekly, monthly] = [day, week, month].map((days) => partOf(player, days));
  player.send(10_600, {
    dailyRecList: daily!.claimed,
    weekRecList: weekly!.claimed,
    monthList: monthly!.claimed,
    dailyRecharge: Math.floor(daily!.sum),
    weekRecharge: Math.floor(weekly!.sum),
    monthRecharge: Math.floor(monthly!.sum),
    dailyResetTime: daily!.until,
    weekResetTime: weekly!.until,
    monthResetTime: monthly!.until,
  });
}
function sendShop(player: Player): void {
  const { bought, until } = partOf(player, week);
  // One list for both kinds of goods, since `dealType` decides in which record a purchase is
  // counted.
  const counts = { ...bought, ...boughtForGood(player) };
  const shopInfo = Object.entries(counts).map(([id, count]) => ({ id: Number(id), count }));
  player.send(10_602, { shopInfo, weekResetTime: until });
}

export const answers: ServerModule['answers'] = {
  c_10604: sendTiers,
  c_10605: sendShop,
  c_10601(player, id) {
    const tier = tiers.get(id);
    const part = tier && partOf(player, tier.refreshDay);
    // An unknown, unreached or claimed tier gives nothing, but the player still gets the current
    // state below.
    if (part && canClaim(part, tier)) award(player, takeTier(part, tier));
    sendTiers(player);
  },
  c_10603(player, id) {
    const row = goods.get(id);
    if (!row) return;
    // `counts` is the stored record itself, so raising it below saves the purchase.
    const counts = row.dealType ? boughtForGood(player) : partOf(player, week).bought;
    // The limit is checked before spend, so a sold-out row costs nothing. With a limit of 5, a
    // count of 4 still allows one purchase.
    if ((counts[id] ?? 0) < row.limit && spend(player, row.cost)) {
      counts[id] = (counts[id] ?? 0) + 1;
      award(player, row.reward);
    }
    sendShop(player);
  },
};
export const hears: ServerModule['hears'] = {
  paid(player, { price }) {
    for (const days of [day, week, month]) {
      const part = partOf(player, days);
      // A price of 600 adds 6. The sum keeps its fraction and is rounded down only for display:
      // 29.9 shows as 29 and doesn't reach a tier of 30.
      part.sum += price / 100;
      mailReached(player, days, part);
    }
    sendTiers(player);
  },
};

// ---- the activities with the same rules ----

const todayOf = ({ player, plan }: Run): { sum: number; states: Record<number, number> } =>
  player.daily(`activity ${plan.id} today`, () => ({ sum: 0, states: {} }));
/**
 * Daily rows compare with today's sum, all others with the sum of the whole activity.
 */
const sumOf = (run: Run, { type }: NodeCfg): number =>
  type === day ? todayOf(run).sum : (run.progress.rechargeNum ?? 0);

/** The rewards of these rows that the player has reached and not claimed yet. */
function takeReached(run: Run, rows: readonly NodeCfg[]): CostSource[] {
  // This changes state: each returned row is marked as claimed, in today's record or in the
  // activity's progress by its type. With 10 recharged today, the daily row for 6 is returned and
  // the one for 30 isn't.
  return rows.flatMap((row) => {
    const { states } = row.type === day ? todayOf(run) : run.progress;
    if (states[row.id] === RewardState.claimed || sumOf(run, row) < Number(row.value)) return [];
    states[row.id] = RewardState.claimed;
    return [row.reward];
  });
}

addRules('RechargeGift', {
  content: (run) => ({
    todayRmb: todayOf(run).sum,
    allRmb: run.progress.rechargeNum ?? 0,
    states: { ...run.progress.states, ...todayOf(run).states },
  }),
  paid(run, { price }) {
    todayOf(run).sum += price / 100;
    run.progress.rechargeNum = (run.progress.rechargeNum ?? 0) + price / 100;
    // Only daily rows go into this mail, because their sum and states last a day. The rows for the
    // whole activity wait for takeLeft.
    mailLeftToday(run, () =>
      takeReached(
        run,
        run.rows.filter(({ type }) => type === day),
      ),
    );
  },
  operate(run, subId) {
    const row = run.row(subId);
    // An unknown row gives an empty list, and so does one that is unreached or already claimed.
    for (const reward of row ? takeReached(run, [row]) : []) grant(run.player, reward);
  },
  takeLeft: (run) =>
    takeReached(
      run,
      run.rows.filter(({ type }) => type !== day),
    ),
  // 128 is enough for the row of 98 but not for that of 328.
  setLateGame: (run) => void (run.progress.rechargeNum = 128),
});

/**
 * Shared by both promotions. The shop spreads it first and then overrides `rewardDuration`, so
 * that order matters.
 */
const running = { moduleId: Module.bargains, startDay: 11, duration: 6, rewardDuration: 1 } as const;
/** The `type` of rows that count the recharge of the whole activity. Those of `Period.day` count a day's. */
const WHOLE = 2;
const tier = (id: number, type: number, value: number, reward: string): NodeCfg => ({
  id,
  type,
  value,
  reward,
});
addPromotion(
  {
    ...running,
    id: 2901,
    activityType: 'RechargeGift',
    activityName: '充值回馈',
    desc: '每日累充与活动累充，双重好礼',
    icon: 'activity_btn_czhk',
    sortId: 2901,
  },
  {
    rechargeGift: [
      tier(290_101, day, 6, '58:10,1003:20'),
      tier(290_102, day, 30, '58:30,1006:10'),
      tier(290_103, WHOLE, 98, '58:100,1008:20,1102:1'),
      tier(290_104, WHOLE, 328, '58:360,1038:2,1103:2'),
    ],
  },
);

/**
 * `discost` is left out of the row entirely when it isn't given.
 */
const ware = (id: number, reward: string, cost: string, count: number, discost?: number): GoodsCfg => ({
  id,
  reward,
  cost,
  count,
  ...(discost ? { discost } : {}),
});
addPromotion(
  {
    ...running,
    // The shop closes when its sales end, without further days for claiming rewards.
    rewardDuration: 0,
    id: 2902,
    activityType: 'LimitShop',
    uiType: 'FeedbackShop',
    activityName: '回馈商店',
    desc: '使用回馈币兑换限量好礼',
    icon: 'activity_btn_hksd',
    sortId: 2902,
  },
  {
    feedbackGoods: [
      ware(290_201, '3101:1', '58:800,1:450', 1, 5),
      ware(290_202, '1038:2', '58:200', 5, 8),
      ware(290_203, '1004:5', '58:300', 5, 6),
      ware(290_204, '1102:1', '58:50', 10),
      ware(290_205, '1008:10', '58:30', 20),
      ware(290_206, '1003:50', '58:15', 30),
    ],
  },
);
