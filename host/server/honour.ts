/*
 * Runs a festival pass and the tasks that raise it, as two activities in each of four halls. Both
 * find the same pass through the hall's `moduleId`: a claimed task adds its pass points to `exp`,
 * and `exp` opens levels with up to three tiers of rewards. `count` gathers progress from deeds
 * and spent diamonds, `take` marks a task and splits its rewards, and `takeLeft` of each activity
 * returns what is still unclaimed. The tabs at the end supply the rows, and their order matters
 * because task points have to reach the pass first.
 */
import { Module } from '#core/jumps/modules';
import { costs, type CostSource } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { Pair } from '#core/tables/config';
import type { HonourCfg } from '#module/honour/DataActivityHonour';
import type { HonourTaskCfg } from '#module/honour/DataActivityHonourTask';
import { addFestivalTab } from './activity/festivals.ts';
import { mailLeftToday } from './activity/leftRewards.ts';
import { addRules, type Run, runsOf } from './activity/Run.ts';
import { ACTIVITY_OVER } from '../content/activity.ts';
import { PASS_POINTS } from '../content/honour.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { grant, spend, stock } from './bag.ts';
import { refuse } from './chat.ts';

const HALLS = [Module.monthHonour, Module.firstSnow, Module.springSun, Module.summerDays] as const;
const [BASE, MIDDLE, HIGH] = [1, 2, 3];

// ---- the pass ----

interface Pass {
  exp: number;
  /**
   * The tiers opened so far, MIDDLE or HIGH. BASE is free and isn't listed.
   */
  readonly tiers: number[];
  readonly taken: Record<number, number[]>;
}
/** The pass of a festival's hall: the tasks of that hall raise it. */
const passOf = (player: Player, moduleId: number): Pass =>
  player.part(`honour ${moduleId}`, () => ({ exp: 0, tiers: [], taken: {} }));
const passIn = ({ player, plan }: Run<HonourCfg>): Pass => passOf(player, plan.moduleId);

const rewardOf = ({ reward1, reward2, reward3 }: HonourCfg, tier: number): CostSource =>
  tier === HIGH ? reward3 : tier === MIDDLE ? reward2 : reward1;

addRules<HonourCfg>('Honour', {
  content: (run) => passIn(run),
  operate(run, subId, tier) {
    const row = run.row(subId);
    const { exp, tiers, taken } = passIn(run);
    const had = (taken[subId] ??= []);
    if (!row?.level || exp < row.need! || had.includes(tier)) return;
    if (tier !== BASE && !tiers.includes(tier)) return;
    had.push(tier);
    grant(run.player, rewardOf(row, tier));
  },
  /** The first row has the prices. A payment that arrives after the end brings the rewards of the reached levels. */
  offers(run) {
    const { id, giftRecharge } = run.rows[0]!;
    const { exp, tiers } = passIn(run);
    if (!giftRecharge) return [];
    const missed = run.rows.filter(({ level, need = 0 }) => level && exp >= need);
    return [
      {
        type: giftRecharge,
        param: id,
        order: giftRecharge,
        title: run.plan.activityName,
        isOpen: () => run.isOn && !tiers.includes(HIGH),
        give: () => void tiers.push(HIGH),
        goods:
          run.isOn || tiers.includes(HIGH)
            ? undefined
            : missed.flatMap(({ reward3 }) => costs<Pair>(reward3)),
      },
    ];
  },
  takeLeft(run) {
    const { exp, tiers, taken } = passIn(run);
    const left: CostSource[] = [];
    for (const row of run.rows) {
      const had = (taken[row.id] ??= []);
      const isReached = !!row.level && exp >= (row.need ?? 0);
      const open = isReached ? [BASE, ...tiers].filter((tier) => !had.includes(tier)) : [];
      // Marking them as taken makes a second call return nothing. With 80 points, MIDDLE bought
      // and nothing claimed, levels 1 and 2 (40 and 74 points) give four rewards.
      had.push(...open);
      left.push(...open.map((tier) => rewardOf(row, tier)));
    }
    return left;
  },
  setLateGame(run) {
    const pass = passIn(run);
    pass.exp = 460;
    pass.tiers.push(MIDDLE);
    // 460 points reach level 13, which needs 448. Levels 1 to 3 are claimed here, so levels 4 to
    // 13 can still be claimed.
    for (const { id, level = 0 } of run.rows) if (level > 0 && level < 4) pass.taken[id] = [BASE, MIDDLE];
  },
});

function buyTier(player: Player, activityId: number, tier: number): void {
  const run = runsOf<HonourCfg>(player, 'Honour').find(({ plan }) => plan.id === activityId);
  const [offer] = run?.rows ?? [];
  if (!run?.isOn || !offer) return refuse(player, ACTIVITY_OVER);
  const { tiers } = passIn(run);
  // The message numbers the tiers for sale from 1: 1 means MIDDLE and 2 means HIGH.
  const column = tier + 1;
  // If the first row names a recharge, HIGH comes through `offers` and can't be bought for
  // diamonds.
  const isForMoney = column === HIGH && !!offer.giftRecharge;
  const price = column === HIGH ? offer.costDiamond3 : offer.costDiamond2;
  const isKnown = column === MIDDLE || column === HIGH;
  // An unknown tier has the price of MIDDLE at this point, so `isKnown` has to stop it before
  // `spend`.
  if (isKnown && !isForMoney && !tiers.includes(column) && spend(player, price)) tiers.push(column);
  run.send();
}
export const answers: ServerModule['answers'] = { c_5853: buyTier };

// ---- its tasks ----

/** The values of a task's type if it counts no module: logins or diamonds spent. */
const Counts = { login: 1, spent: 2 } as const;
const DAILY = 1;
type TaskRun = Run<HonourTaskCfg>;
interface Done {
  readonly states: Record<number, number>;
  readonly counts: Record<number, number>;
}
/**
 * The day's record is made when it is first needed. That is also when `mailLeftToday` gets the
 * function that takes the day's finished but unclaimed tasks.
 */
const todayOf = (run: TaskRun): Done =>
  run.player.daily(`honour ${run.plan.id} tasks`, () => {
    // The reward for the login itself is only for those who claim it on that day.
    mailLeftToday(run, () => takeDone(run, ({ reset, type }) => reset === DAILY && type !== Counts.login));
    return { states: {}, counts: {} };
  });
/** The latest day of the festival on which the player was online. */
const lastVisitOf = (run: TaskRun) => run.part('lastVisit', () => ({ day: 0 }));
/**
 * `reset` decides where a task is kept: daily ones in the record of the day, the others in the
 * progress of the whole run.
 */
const doneOf = (run: TaskRun, { reset }: HonourTaskCfg): Done =>
  reset === DAILY ? todayOf(run) : run.progress;
const countOf = (run: TaskRun, row: HonourTaskCfg): number =>
  row.type === Counts.login ? 1 : (doneOf(run, row).counts[row.id] ?? 0);

function count(run: TaskRun, fits: (row: HonourTaskCfg) => boolean, times: number): void {
  for (const row of run.rows.filter(fits)) {
    const { counts } = doneOf(run, row);
    // Counting stops at the goal: with 15 of 20 done, 10 more give 20. A row that `fits` accepts
    // needs `condition1`, or the result would be NaN.
    counts[row.id] = Math.min(row.condition1!, (counts[row.id] ?? 0) + times);
  }
}
function canClaim(run: TaskRun, row: HonourTaskCfg): boolean {
  if (doneOf(run, row).states[row.id] === RewardState.claimed) return false;
  // A task with a `day` looks at the last visit, not at today. A player who last came on day 6
  // doesn't get the day 7 prize when unclaimed rewards are collected at the end.
  return row.day ? lastVisitOf(run).day >= row.day : countOf(run, row) >= row.condition1!;
}
/** Marks a task as claimed and adds its points to the pass. Returns its other rewards. */
function take(run: TaskRun, row: HonourTaskCfg): Pair[] {
  const { player, plan } = run;
  doneOf(run, row).states[row.id] = RewardState.claimed;
  const rewards = costs<Pair>(row.reward);
  // A reward made by `reward(40, '1:20')` adds 40 to `exp` and returns only `1:20`, so the caller
  // has no points to grant.
  for (const { key, value } of rewards) if (key === PASS_POINTS) passOf(player, plan.moduleId).exp += value;
  return rewards.filter(({ key }) => key !== PASS_POINTS);
}
/** Claims the finished ones of these tasks. */
const takeDone = (run: TaskRun, isMeant: (row: HonourTaskCfg) => boolean): Pair[] =>
  run.rows.filter((row) => isMeant(row) && canClaim(run, row)).flatMap((row) => take(run, row));
addRules<HonourTaskCfg>('HonourTask', {
  content(run) {
    const { player, progress, day } = run;
    // Content built while the player has no connection must not count as a visit, or the prize for
    // day 7 would open without him.
    if (player.connection) lastVisitOf(run).day = day;
    return {
      states: { ...progress.states, ...todayOf(run).states },
      counts: Object.fromEntries(run.rows.map((row) => [row.id, countOf(run, row)])),
    };
  },
  operate(run, subId) {
    const { player, plan } = run;
    const row = run.row(subId);
    if (!row || !canClaim(run, row)) return;
    grant(player, take(run, row));
    // The claim may have raised `exp`, which the client sees through the other activity, so the
    // pass of the same hall is sent again.
    for (const pass of runsOf(player, 'Honour')) if (pass.plan.moduleId === plan.moduleId) pass.send();
  },
  // Daily tasks are left to the function in `todayOf`. The day 7 prize has no `reset` and is
  // therefore included here.
  takeLeft: (run) => takeDone(run, ({ reset }) => reset !== DAILY),
  task: (run, deed, times) => count(run, ({ moduleID }) => moduleID === deed, times),
  spent: (run, diamonds) => count(run, ({ type }) => type === Counts.spent, diamonds),
  setLateGame(run) {
    const module = run.rows.find(({ moduleID }) => moduleID)!;
    // The first row with a module is the arena task; 99 is cut to its goal of 3, which makes it
    // ready to claim.
    count(run, (row) => row === module, 99);
    stock(run.player, '1:500');
  },
});

// ---- what runs ----

const daily = { reset: DAILY, resetName: '每日任务' };
const main = { reset: 0, resetName: '节日任务' };
const reward = (points: number, more: string): string => `${PASS_POINTS}:${points},${more}`;
// Before the pass: at the end, the points of unclaimed tasks still raise it.
addFestivalTab<HonourTaskCfg>({
  activityType: 'HonourTask',
  activityName: '荣耀任务',
  icon: 'activity_btn_ryrw',
  desc: '完成任务，获得荣耀值',
  rewardDuration: 1,
  sortId: 11,
  halls: HALLS,
  table: 'festivalPassTask',
  rows: (hall) => [
    { ...daily, type: Counts.login, des: '每日登录', condition1: 1, reward: reward(40, '1:20') },
    { ...daily, des: '挑战竞技场3次', condition1: 3, moduleID: Module.arena, reward: reward(20, '1003:10') },
    { ...daily, des: '商城购买2次', condition1: 2, moduleID: Module.shop, reward: reward(20, '1006:5') },
    {
      ...daily,
      des: '击败个人首领1次',
      condition1: 1,
      moduleID: Module.personalBoss,
      reward: reward(20, '1007:5'),
    },
    {
      ...daily,
      type: Counts.spent,
      des: "消费<font color='#ffd266'>100</font>钻石",
      condition1: 100,
      reward: reward(30, '1102:1'),
    },
    { ...main, des: '召唤女神20次', condition1: 20, moduleID: Module.summon, reward: reward(60, '1008:10') },
    { ...main, des: '寻宝20次', condition1: 20, moduleID: Module.treasureHunt, reward: reward(60, '1009:5') },
    { ...main, des: '提升圣物10次', condition1: 10, moduleID: Module.relic, reward: reward(60, '1010:3') },
    { ...main, type: Counts.spent, des: '累计消费2000钻石', condition1: 2000, reward: reward(100, '1103:2') },
    ...(hall === Module.monthHonour ? [{ day: 7, des: '终日大奖', reward: '1:300,1103:3' }] : []),
  ],
});

/**
 * Level 30 needs 29 × 34 + 40 = 1026 points. The daily tasks give 130 a day, so 910 in seven days,
 * and the festival tasks add 280 once: 1190 together.
 */
const LEVELS = 30;
/** Points from a level to the next. A player who does his tasks each day reaches the last level in a week. */
const STEP = 34;
const prizes = ['1003:20', '1006:10', '1007:10', '1008:5', '1102:1', '1009:5', '1103:1', '1010:3'];
/**
 * The list repeats after eight entries: `prize(8)` is the first one again.
 */
const prize = (n: number): string => prizes[n % prizes.length]!;
addFestivalTab<HonourCfg>({
  activityType: 'Honour',
  activityName: '荣耀等级',
  icon: 'activity_btn_rydj',
  desc: '提升荣耀等级，领取三档奖励',
  rewardDuration: 1,
  sortId: 10,
  halls: HALLS,
  table: 'festivalPass',
  // The price row must stay first and without a level: `offers` and `buyTier` read the prices from
  // it, and the claims skip rows that have no level.
  rows: (hall) => [
    {
      costDiamond2: '1:980',
      costDiamond3: '1:2980',
      ...(hall === Module.monthHonour ? { giftRecharge: 1038 } : {}),
    },
    ...Array.from({ length: LEVELS }, (_, i) => ({
      level: i + 1,
      need: i * STEP + 40,
      reward1: prize(i),
      reward2: `${prize(i + 3)},1:20`,
      reward3: (i + 1) % 10 ? `${prize(i + 5)},1:50` : '3101:1,1005:3',
    })),
  ],
});
