/*
 * Rewards recharging and spending: by days with a recharge, by days in a row, by sums, and with
 * diamonds that are returned later. Payments reach the rules through paid, which updates the run's
 * progress, and the claims compare that progress with the table rows. The stricter day rules are
 * built on top of the simpler ones and call them, so a change to days also affects consecutiveDays
 * and ContinueCharge. Whatever is due without a payment or a click goes out by mail when the
 * player enters or a new day begins.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { PaySource } from '#activity/ActivityType';
import type { NodeCfg } from '#activity/records/rows';
import { costs, type CostSource } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { Pair } from '#core/tables/config';
import { countDays } from '#module/activityRecharge/rebateDays';
import type { ReturnCfg, ReturnPurchase } from '#module/activityRecharge/ReturnDiamonds';
import { mailLeftToday } from './activity/leftRewards.ts';
import { addPromotion, planner } from './activity/plans.ts';
import { claims, rechargeTiers, rowOffers, spendingTiers } from './activity/rules.ts';
import { addRules, type Rules, type Run, runsOf } from './activity/Run.ts';
import { LIGHT_SKILL, tables } from '../content/activityRecharge.ts';
import { PACT } from '../content/goddess.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, MERGE_DAY } from '../world/clock.ts';
import { attributesIn } from '../world/formulas.ts';
import { grant } from './bag.ts';
import { postMail } from './mail.ts';
import { attributeSources, sendAttributes } from './player.ts';
import { hasUsedFirstBonus, resetFirstBonuses } from './recharge/recharge.ts';

// ---- days with a recharge ----

const todayOf = ({ player, plan }: Run): { sum: number; claimed: boolean } =>
  player.daily(`activity ${plan.id} today`, () => ({ sum: 0, claimed: false }));

/** Counts the days on which the player has recharged the first row's `value`, or anything if that is 0. */
const days: Rules = {
  ...claims(({ progress }, { reachDay = 1 }) => (progress.finishDay ?? 0) >= reachDay),
  content: (run) => ({ rechargeNum: todayOf(run).sum }),
  paid(run, { price }) {
    const today = todayOf(run);
    // A value of 0 or a missing one becomes a goal of 1.
    const goal = run.rows[0]?.value || 1;
    const before = today.sum;
    today.sum += price / 100;
    // Counts the day just when the sum crosses the goal. With a goal of 30, payments of 20 and 15
    // count on the second one (20 to 35), and a later payment on the same day adds nothing.
    if (before < goal && today.sum >= goal) run.progress.finishDay = (run.progress.finishDay ?? 0) + 1;
  },
  // Claims the first row and sets the days to the second row's goal, so that one is ready to
  // claim.
  setLateGame({ progress, rows: [first, second] }) {
    if (!first) return;
    progress.states[first.id] = RewardState.claimed;
    progress.finishDay = second?.reachDay ?? first.reachDay ?? 1;
  },
};
addRules('dayfanli', days);

/** The activity's last day that was counted. */
const lastCounted = (run: Run): { day: number } => run.part('last counted', () => ({ day: 0 }));
/** 0 once a day without a recharge has passed. Today can still be counted. */
const daysInARow = (run: Run): number =>
  lastCounted(run).day >= run.day - 1 ? (run.progress.finishDay ?? 0) : 0;
/** Rewards that were reached can still be claimed after a missed day. */
function keepReached({ progress: { finishDay = 0, states }, rows }: Run): void {
  // Assigns just where no state exists yet, so a claimed reward doesn't become ready again.
  for (const { id, reachDay = 1 } of rows) if (finishDay >= reachDay) states[id] ??= RewardState.ready;
}
/** Counts only days with a recharge that follow each other. */
const consecutiveDays: Rules = {
  ...claims(({ progress }, { id }) => progress.states[id] === RewardState.ready),
  // The stored finishDay keeps an old streak until the next payment, so the streak is worked out
  // anew for the client.
  content: (run) => ({ ...days.content!(run), finishDay: daysInARow(run) }),
  paid(run, payment) {
    // A broken streak must be reset before days.paid adds to it. If day 3 was counted last and the
    // player pays on day 5, 3 is less than 4, so the count starts at 0 and becomes 1 when the goal
    // is reached. An unchanged count means that today wasn't newly counted, and then the last
    // counted day must stay as it is.
    const before = (run.progress.finishDay = daysInARow(run));
    days.paid!(run, payment);
    if (run.progress.finishDay === before) return;
    lastCounted(run).day = run.day;
    keepReached(run);
  },
  setLateGame(run) {
    days.setLateGame!(run);
    // Yesterday counts as the last day, so the streak is alive and today can still extend it.
    // keepReached needs the finishDay that was set just before.
    lastCounted(run).day = run.day - 1;
    keepReached(run);
  },
};
for (const type of ['lianchongfanli', 'RmbContinueCharge'] as const) addRules(type, consecutiveDays);

interface ContinueRow extends NodeCfg {
  readonly rechargeTimes: number;
  readonly dailyRewardKv: string;
  readonly skillId: number;
}
/**
 * Kept with the player and not with the run, since the skill isn't tied to one activity's
 * progress.
 */
const skillOf = (player: Player): { has: boolean } => player.part('lightSkill', () => ({ has: false }));
// Contributes the skill's attributes once the player has learnt it, and nothing before that.
attributeSources.push((player) => {
  const row = tables!.passiveskill!.find(({ skillId }) => skillId === LIGHT_SKILL);
  return skillOf(player).has ? attributesIn(costs(row?.attribute)) : {};
});

/** The reward for today's recharge, if the player has earned it and not claimed it yet. */
function takeDaily(run: Run<ContinueRow>): CostSource[] {
  const today = todayOf(run);
  const [row] = run.rows;
  if (!row || today.claimed || today.sum < (row.value ?? 0)) return [];
  // Marked before the reward is handed over, so clicking and mailing can't both bring it on the
  // same day.
  today.claimed = true;
  return [row.dailyRewardKv];
}
addRules<ContinueRow>('ContinueCharge', {
  // Replaces the states of the streak rules: the single row shows whether today's reward was
  // claimed.
  content: (run) => ({
    ...consecutiveDays.content!(run),
    states: { [run.rows[0]!.id]: todayOf(run).claimed ? RewardState.claimed : 0 },
  }),
  paid(run, payment) {
    const { player, progress, rows } = run;
    // Must come first, because it raises today's sum and the streak that the following lines read.
    consecutiveDays.paid!(run, payment);
    // takeDaily marks the reward as claimed, so it is passed as a function instead of being called
    // here.
    mailLeftToday(run, () => takeDaily(run));
    if (skillOf(player).has || (progress.finishDay ?? 0) < rows[0]!.rechargeTimes) return;
    // The attribute source above reads this flag, so it has to be set before the attributes are
    // sent. It also keeps the mail from being sent again on later payments.
    skillOf(player).has = true;
    sendAttributes(player);
    postMail(player, { title: '连续充值奖励', message: '恭喜你习得技能：光明守护。', rewards: [] });
  },
  operate(run) {
    for (const reward of takeDaily(run)) grant(run.player, reward);
  },
  // Today is counted and its reward is still unclaimed. With rechargeTimes at 5, two more days in
  // a row bring the skill.
  setLateGame(run) {
    run.progress.finishDay = 3;
    lastCounted(run).day = run.day;
    todayOf(run).sum = run.rows[0]!.value ?? 0;
  },
});

// ---- sums ----

addRules('leichongfanli', rechargeTiers);
addRules('Cornucopia', spendingTiers);

/** When the treasure bowl's play is over, a mail returns a part of the diamonds that the player has spent. */
function payBack(player: Player): void {
  for (const run of runsOf<NodeCfg & { scale?: number }>(player, 'Cornucopia')) {
    const state = run.player.part(`activity ${run.plan.id} return`, () => ({ paid: false }));
    // The last row sets the cap and the percentage for the whole activity. With 10000 and 20,
    // spending 3550 returns 710, and spending 12000 is capped and returns 2000.
    const { consume = 0, scale = 0 } = run.rows.at(-1) ?? {};
    const value = Math.floor((Math.min(run.progress.consumeNum ?? 0, consume) * scale) / 100);
    // This runs again on each entry and new day, so paid keeps the mail from repeating. A run with
    // nothing to return is skipped without being marked.
    if (run.isPlayed || state.paid || !value) continue;
    state.paid = true;
    postMail(player, {
      title: '聚宝盆返还',
      message: '活动已结束，这是你的消费返还。',
      rewards: [{ key: Currency.diamond, value }],
    });
  }
}

/** The recharge of each day in cents. */
const dailyOf = (run: Run): number[] => run.part('daily', () => []);
/**
 * The last argument becomes true on the plan's final day.
 */
const rebateDays = (run: Run, value: number): number =>
  countDays(dailyOf(run), value, run.day >= run.plan.duration);
addRules('ContinueRebate', {
  ...claims((run, { value = 0, reachDay = 0 }) => rebateDays(run, value) >= reachDay),
  // Days without a recharge can leave holes in the array. Array.from turns them into 0 for the
  // client, and reduce skips them.
  content: (run) => ({
    daily: Array.from(dailyOf(run), (amount) => amount ?? 0),
    rechargeNum: dailyOf(run).reduce((sum, amount) => sum + amount, 0),
  }),
  paid(run, { price }) {
    const daily = dailyOf(run);
    // Day 1 is stored at index 0. The amounts stay in cents here, unlike the sum in todayOf.
    daily[run.day - 1] = (daily[run.day - 1] ?? 0) + price;
  },
  // Gives each day up to today exactly the first row's value, and marks that row as claimed.
  setLateGame(run) {
    const { day, rows } = run;
    dailyOf(run).push(...Array.from({ length: day }, () => rows[0]!.value ?? 0));
    run.progress.states[rows[0]!.id] = RewardState.claimed;
  },
});

// ---- diamonds that come back ----

interface Purchase extends ReturnPurchase {
  /** How many days' diamonds were returned. */
  paid: number;
}
const purchasesOf = (player: Player): Purchase[] => player.part('returnDiamonds', () => []);

/**
 * A purchase is stored as the claimed state, so there is no separate flag for it.
 */
const isBought = ({ progress }: Run, { id }: NodeCfg): boolean => progress.states[id] === RewardState.claimed;
/**
 * In returns the key is a day and the value an amount of diamonds. Returns of "1:100,3:200"
 * therefore become two diamond rewards of 100 and 200, and the days are dropped.
 */
const allOf = ({ reward, returns }: ReturnCfg): Pair[] => [
  ...costs<Pair>(reward),
  ...costs<Pair>(returns).map(({ value }) => ({ key: Currency.diamond, value })),
];
function buyReturns(run: Run<ReturnCfg>, row: ReturnCfg): void {
  // The highest key is the last day with a return and decides when the returns end. The row needs
  // at least one return, as Math.max of nothing is -Infinity.
  const days = Math.max(...costs<Pair>(row.returns).map(({ key }) => key));
  run.progress.states[row.id] = RewardState.claimed;
  purchasesOf(run.player).push({
    id: row.id,
    buyTime: clock.now,
    returnEndTime: clock.midnight(days),
    paid: 0,
  });
}
addRules<ReturnCfg>('GoddessBuyGift', {
  content: ({ player }) => ({ bought: purchasesOf(player) }),
  offers: (run) =>
    rowOffers(
      run,
      // After the end, the diamonds of all days come at once. What is paid for twice returns its price.
      {
        source: PaySource.directBuy,
        limit: 1,
        goodsOf: (_, row) => (run.isOn || isBought(run, row) ? undefined : allOf(row)),
      },
      (row) => Number(isBought(run, row)),
      (row) => {
        // Just the immediate reward is granted here. The recorded purchase lets sendReturns mail
        // the diamonds day by day, even when the activity is no longer running.
        buyReturns(run, row);
        grant(run.player, row.reward);
      },
    ),
  setLateGame: (run) => buyReturns(run, run.rows[1]!),
});

function sendReturns(player: Player): void {
  for (const purchase of purchasesOf(player)) {
    const passed = clock.daySince(purchase.buyTime) - 1;
    const steps = costs<Pair>(tables!.returnDiamonds!.find(({ id }) => id === purchase.id)?.returns);
    // Catches up on days the player was away: with paid at 1 and passed at 3, the steps for days 2
    // and 3 are mailed, one mail for each.
    for (const { key, value } of steps.filter((step) => step.key > purchase.paid && step.key <= passed))
      postMail(player, {
        title: '钻石返还',
        message: `这是你购买礼包后第${key}天的返还。`,
        rewards: [{ key: Currency.diamond, value }],
      });
    // Moves the mark forward, so a second call on the same day finds no step between paid and
    // passed.
    purchase.paid = passed;
  }
}

/**
 * Both steps remember what they have sent, which is why the same function can serve entering and a
 * new day.
 */
const newDay = (player: Player): void => {
  payBack(player);
  sendReturns(player);
};
export const entered: ServerModule['entered'] = newDay;
export const hears: ServerModule['hears'] = { newDay };

// ---- the first purchases once more ----

const resetOf = (run: Run): { reset: boolean } => run.part('reset', () => ({ reset: false }));
addRules('FirstChargeReset', {
  content: (run) => ({ ...resetOf(run), used: hasUsedFirstBonus(run.player) }),
  // The activity has no state of its own that a payment changes, so it must be sent explicitly.
  paid: (run) => run.send(),
  operate(run) {
    // The reset works once per run, and a player who hasn't used a first bonus can't waste it.
    if (resetOf(run).reset || !run.isPlayed || !hasUsedFirstBonus(run.player)) return;
    resetOf(run).reset = true;
    resetFirstBonuses(run.player);
  },
});

// ---- what runs ----

const plan = planner({ startDay: 10, duration: 8, rewardDuration: 1 });

/**
 * Ordered by value, as dayRows takes its rewards from the end of this list.
 */
const gifts = [
  '2:100000,1003:20',
  '1006:10,1007:5,2:100000',
  '1008:20,1009:5,1102:2',
  '1038:2,1010:10,1103:2',
  '3101:1,1038:5,1004:10',
] as const;
/** The summary above the rows adds these rewards up, so they consist of few kinds. */
const dayGifts = [
  '2:50000,1003:20',
  '2:50000,1003:20,1006:10',
  '1003:30,1006:10,1038:1',
  '1003:50,1006:20,1038:2',
  '3101:1,1006:30,1038:5',
] as const;
/**
 * Four goals starting at id 240101 get the ids up to 240104 and the last four gifts, so the final
 * goal brings the best one. More goals than gifts would leave the first rows without a reward.
 * Fields in last are added to the final row and override its own.
 */
const dayRows = (firstId: number, value: number, goals: readonly number[], last = {}): NodeCfg[] =>
  goals.map((reachDay, i) => ({
    id: firstId + i,
    value,
    reachDay,
    reward: gifts[i + gifts.length - goals.length]!,
    ...(i === goals.length - 1 ? last : {}),
  }));

/** The last two stages bring these goddesses, whom the page shows large. */
const STAGE_GODDESSES = [8, 12] as const;
/**
 * One entry for each of the four stages below, where they replace the rewards from dayRows.
 */
const stageGifts = [
  gifts[1],
  gifts[2],
  `${PACT + STAGE_GODDESSES[0]}:1,1038:2,1010:10`,
  `${PACT + STAGE_GODDESSES[1]}:1,1038:5,1004:10`,
] as const;
addPromotion(
  plan(2401, 'lianchongfanli', Module.bargains, '连续充值', 'lxcz', '连续充值达标，女神相伴左右'),
  {
    rechargeStage: dayRows(240_101, 30, [1, 3, 5, 7]).map((row, i) => ({
      ...row,
      reward: stageGifts[i]!,
      showGodness: STAGE_GODDESSES.join(','),
    })),
  },
);
// The rules read just the first row, so there is a single one: 6 yuan a day for the daily reward,
// and five such days in a row for the skill.
addPromotion(
  plan(
    2402,
    'ContinueCharge',
    Module.openingContests,
    '充值习技',
    'lcjn',
    '每日充值领取奖励，连续充值习得神技',
  ),
  {
    continueCharge: [
      {
        id: 240_201,
        value: 6,
        rechargeTimes: 5,
        dailyRewardKv: gifts[1],
        skillId: LIGHT_SKILL,
      } as ContinueRow,
    ],
  },
);
addPromotion(
  plan(
    2403,
    'RmbContinueCharge',
    Module.openingRanks,
    '连充返利',
    'lcfl',
    '每日充值达到指定金额，连续达标领取好礼',
  ),
  {
    rmbContinueCharge: dayRows(240_301, 30, [1, 2, 3, 5, 7], { showItem: '3101' }),
  },
);
addPromotion(
  plan(2404, 'leichongfanli', Module.activities, '累充大奖', 'lcdj', '活动期间累计充值达标，即可领取大奖'),
  {
    rechargeGoal: [{ id: 240_401, value: 328, reward: gifts[4], showItem: '3101' } as NodeCfg],
  },
);
// The value 0 makes the first payment of at least 1 yuan count the day.
addPromotion(
  plan(2405, 'dayfanli', Module.activities, '天天返利', 'ttfl', '每天充值任意金额，累计天数领取返利'),
  {
    rechargeDays: dayRows(240_501, 0, [1, 2, 3, 5, 7]).map((row, i) => ({ ...row, reward: dayGifts[i]! })),
  },
);
// Cap and percentage of the return come from the last row, so the rows must stay in ascending
// order.
addPromotion(
  plan(2406, 'Cornucopia', Module.spendingRanks, '聚宝盆', 'jbp', '活动期间消费钻石，结束后按比例返还'),
  {
    cornucopia: [500, 1000, 3000, 6000, 10_000].map((consume, i) => ({
      id: 240_601 + i,
      consume,
      scale: 20,
      reward: gifts[i]!,
    })),
  },
);
// After this activity's play nothing is left to claim.
addPromotion(
  plan(2407, 'FirstChargeReset', Module.mergedServers, '首充重置', 'sccz', '重置首充双倍奖励', {
    startDay: MERGE_DAY,
    rewardDuration: 0,
  }),
);
// Values are in cents, so 600 stands for 6 yuan. Each value forms a block of five rows, with ids
// starting at 240801, 240811 and 240821.
addPromotion(
  plan(
    2408,
    'ContinueRebate',
    Module.bargains,
    '连充豪礼',
    'lxfl',
    '每日充值达标累计天数，最后一天可补充此前缺少的天数',
  ),
  {
    continueRebate: [600, 3000, 9800].flatMap((value, tab) =>
      dayRows(240_801 + tab * 10, value, [1, 2, 3, 4, 5]).map((row, i) => ({
        ...row,
        desc: i < 4 ? `累计充值${row.reachDay}天` : '全勤大奖',
      })),
    ),
  },
);
