/*
 * Registers the rules of four activities with paid or levelled rewards, then schedules a promotion
 * with its rows for each. A purchase is kept as a positive `rechargeNum` in the run's progress,
 * and both the offer and the paid claims read it from there. The offer's `give` calls `buy`, which
 * mails the bonus row at once, while the other rows wait for their level or server day. Each list
 * of rows that is sold must begin with the one that has the order id.
 */
import { Module } from '#core/jumps/modules';
import { PaySource } from '#activity/ActivityType';
import type { NodeCfg } from '#activity/records/rows';
import { costs, type CostSource, firstCost, type KVData } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { Pair } from '#core/tables/config';
import { type InvestCfg, InvestRow } from '#module/invest/rows';
import { addPromotion, planner } from './activity/plans.ts';
import { claims } from './activity/rules.ts';
import { addRules, type Rules, type Run } from './activity/Run.ts';
import { clock } from '../world/clock.ts';
import { worthOf } from '../world/worth.ts';
import { grant } from './bag.ts';
import { totalLevelOf } from './login.ts';
import { postMail } from './mail.ts';

type InvestRun = Run<InvestCfg>;
const isBought = ({ progress }: InvestRun): boolean => (progress.rechargeNum ?? 0) > 0;
/** The goal is a level, or a day of the server. */
function isReached({ player }: InvestRun, row: InvestCfg): boolean {
  // A row whose condition yields no goal counts as reached. With `DAY:12` the server's day has to
  // be 12 or later; a goal with another key, such as `LEVEL:30`, is compared with the player's
  // total level.
  const goal = firstCost<KVData>(row.condition);
  return !goal || (goal.key === 'DAY' ? clock.day : totalLevelOf(player)) >= Number(goal.value);
}
function buy(run: InvestRun, price: number): void {
  // Any positive number marks the run as bought, so a price of 9800 is kept as 98 and closes the
  // offer.
  run.progress.rechargeNum = price / 100;
  const bonus = run.rows.find(({ type }) => type === InvestRow.bonus);
  // The bonus goes out by mail here and nowhere else during a run. That's why the claims below
  // leave out rows of this type; otherwise it could be had twice.
  if (bonus)
    postMail(run.player, {
      title: run.plan.promotion!.record.activityName,
      message: '感谢你的投资，这是立即到账的奖励。',
      rewards: costs(bonus.reward),
    });
}
/** What a purchase would have brought by now, for a payment that arrives after the end. */
const missedRewards = (run: InvestRun): Pair[] =>
  run.rows
    .filter((row) => row.type === InvestRow.bonus || isReached(run, row))
    .flatMap(({ reward }) => costs<Pair>(reward));
/** The first row has the order id, and payments name the activity's id. */
const sold: Rules<InvestCfg> = {
  // `goods` is set only if the run is off and nothing was bought. Such a payment brings the bonus
  // and the rows reached by now, since they can't be claimed one by one any more.
  offers(run) {
    const order = run.rows[0]!.rechargeId!;
    return [
      {
        type: PaySource.invest,
        param: run.plan.id,
        order,
        title: run.plan.activityName,
        // Evaluated when asked, so a run can be bought only once and only while it is on.
        isOpen: () => run.isOn && !isBought(run),
        give: ({ price }) => buy(run, price),
        goods: run.isOn || isBought(run) ? undefined : missedRewards(run),
      },
    ];
  },
};

const fund: Rules<InvestCfg> = {
  ...claims<InvestCfg>((run, row) => row.type !== InvestRow.bonus && isBought(run) && isReached(run, row)),
  ...sold,
};
addRules('growFund', {
  ...fund,
  // Goes through `buy`, so the bonus mail is sent as well, and the first row appears as claimed
  // already.
  setLateGame(run) {
    buy(run, 9800);
    run.progress.states[run.rows[0]!.id] = RewardState.claimed;
  },
});
addRules('investPlan', fund);

/** Takes what a row has left to claim. The state of its free track is stored under its negative id. */
function takeTracks(run: InvestRun, row: InvestCfg): CostSource[] {
  const { states } = run.progress;
  // The bonus row has no tracks, because `buy` has mailed it.
  if (row.type === InvestRow.bonus || !isReached(run, row)) return [];
  const tracks = [
    { id: -row.id, reward: row.freeReward, isOpen: true },
    { id: row.id, reward: row.reward, isOpen: isBought(run) },
  ];
  // Each track has its own state. A player who took the free reward of row 291301 has -291301
  // marked, and after investing still finds 291301 open.
  const left = tracks.filter(({ id, isOpen }) => isOpen && states[id] !== RewardState.claimed);
  // Marked before the rewards are handed back, so a second call returns nothing for these tracks.
  for (const { id } of left) states[id] = RewardState.claimed;
  return left.map(({ reward }) => reward);
}
/** One request claims both tracks as far as possible. */
addRules<InvestCfg>('levelInvest', {
  ...sold,
  // An unknown `subId` finds no row and grants nothing.
  operate(run, subId) {
    const row = run.row(subId);
    for (const reward of row ? takeTracks(run, row) : []) grant(run.player, reward);
  },
  // Uses the same states as `operate`, so what was claimed by hand isn't given again at the end.
  takeLeft: (run) => run.rows.flatMap((row) => takeTracks(run, row)),
  setLateGame: ({ progress, rows: [first] }) => void (progress.states[-first!.id] = RewardState.claimed),
});

// Nothing is sold here: the level alone decides, and a row without `need` is open to everyone.
addRules('levelReward', {
  ...claims<NodeCfg>(({ player }, { need = 0 }) => totalLevelOf(player) >= need),
  setLateGame: ({ progress, rows: [first] }) => void (progress.states[first!.id] = RewardState.claimed),
});

// ---- what runs ----

const plan = planner({ startDay: 8, duration: 21 });
/** Levels that a newcomer reaches before the activities end. */
const FUND_LEVELS = [30, 35, 40, 50, 60, 70, 80];
const INVEST_LEVELS = [20, 30, 35, 40, 45, 50, 55, 60, 70, 80];
const GIFT_LEVELS = [20, 30, 35, 40, 50, 60, 70, 80];
/**
 * Bonus ids end in 90, which keeps them clear of the step rows that count up from 01.
 */
const bonusRow = (id: number, diamonds: number): InvestCfg => ({
  id,
  type: InvestRow.bonus,
  reward: `1:${diamonds}`,
});

// Rewards grow by 300 a step, from 600 at level 30 to 2400 at level 80.
addPromotion(
  plan(2911, 'growFund', Module.openingContests, '成长基金', 'czjj', '一次购买，等级达标领取海量钻石'),
  {
    growFund: [
      ...FUND_LEVELS.map((level, i) => ({
        id: 291_101 + i,
        type: InvestRow.step,
        condition: `LEVEL:${level}`,
        reward: `1:${(i + 2) * 300}`,
        ...(i ? {} : { rechargeId: 1038, showTimes: 14 }),
      })),
      bonusRow(291_190, 980),
    ],
  },
);
// The seven steps open one a day, on server days 12 to 18.
addPromotion(plan(2912, 'investPlan', Module.openingContests, '投资计划', 'tzjh', '一次投资，每日领取回报'), {
  investPlan: [
    ...[
      '1:300,1003:50',
      '1:400,1006:20',
      '1:500,1007:20',
      '1:600,1008:20',
      '1:700,1009:10',
      '1:800,1102:2',
      '1:1000,1038:5',
    ].map((reward, i) => ({
      id: 291_201 + i,
      type: InvestRow.step,
      condition: `DAY:${12 + i}`,
      giftValue: worthOf(reward),
      reward,
      ...(i ? {} : { rechargeId: 1037, showTimes: 10 }),
    })),
    bonusRow(291_290, 680),
  ],
});
// The second item of the paid track repeats every three rows. Level 40 is the fourth row, so it
// brings 200,000 on the free track, and 400 with `1003:50` on the paid one.
addPromotion(
  plan(2913, 'levelInvest', Module.openingContests, '等级投资', 'djtz', '等级达标免费领取，投资再得豪礼'),
  {
    levelInvest: [
      ...INVEST_LEVELS.map((level, i) => ({
        id: 291_301 + i,
        type: InvestRow.step,
        condition: `LEVEL:${level}`,
        freeReward: `2:${(i + 1) * 50_000}`,
        reward: `1:${(i + 1) * 100},${['1003:50', '1006:20', '1007:20'][i % 3]}`,
        ...(i ? {} : { rechargeId: 1036, showTimes: 14 }),
      })),
      bonusRow(291_390, 300),
    ],
  },
);
addPromotion(
  plan(2914, 'levelReward', Module.openingContests, '等级礼包', 'djjl', '角色等级达标，即可领取礼包'),
  {
    levelReward: GIFT_LEVELS.map((need, i) => ({
      id: 291_401 + i,
      need,
      reward: `2:${(i + 1) * 80_000},${['1003:30', '1006:10', '1007:10', '1008:10'][i % 4]}`,
    })),
  },
);
