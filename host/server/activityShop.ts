/*
 * Registers the rules for the server's shop activities, puzzle tasks and packs with chosen
 * contents, then schedules the promotions that use them. Each addRules call ties behaviour to an
 * activity type, and a plan further down names the same type and brings the tables of rows that
 * the rules read. What a player has done lives in his run: purchases in progress.counts, claimed
 * rewards in progress.states, and the rest in parts that are created on first use. Shops lean on
 * the shared sells and paidRows helpers, while puzzle tasks count deeds and payments themselves
 * and pay out on a claim, by mail or through takeLeft.
 */
import { Module } from '#core/jumps/modules';
import { LimitShopRwdType, PaySource, PuzzleTaskType } from '#activity/ActivityType';
import type { NodeCfg } from '#activity/records/rows';
import type { GoodsCfg } from '#activity/parts/goods';
import { costs, type CostSource } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { PointsGoodsCfg } from '#module/activityShop/ActivityExchangeShopView';
import type { DiyPicks } from '#module/activityShop/DataDiyGift';
import { addPromotion, planner, timesOf } from './activity/plans.ts';
import { paidRows, purchaseOf, purchasesOf, sells } from './activity/rules.ts';
import { addRules, type Rules, type Run, runsOf } from './activity/Run.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, DAY, MERGE_DAY, SECOND } from '../world/clock.ts';
import type { Deed } from '../world/tasks.ts';
import { worthOf } from '../world/worth.ts';
import { grant, stock } from './bag.ts';
import { roleOf } from './login.ts';
import { mailLeftovers } from './mail.ts';
import { extraRefreshes } from './shop.ts';

// ---- shops ----

const dayShop = sells<NodeCfg>((run, { day = 1 }) => run.day >= day);
// Goods open on their day and stay open: on day 3 a row of day 1 still passes, one of day 4
// doesn't. A row without a day counts as day 1.
addRules('LimitShop', dayShop);
addRules('mergeBuy', dayShop);
addRules('discountShop', {
  ...sells<NodeCfg>(({ player }, { limitVip = 0 }) => roleOf(player).vipLv >= limitVip),
  setLateGame: ({ progress, rows: [first] }) => void (progress.counts[first!.id] = first!.count!),
});

const isBonus = ({ type }: GoodsCfg): boolean => type === LimitShopRwdType.GroupRwd;
/**
 * A row without a count has a limit of 0, so it is sold out from the start. For a bonus row, sold
 * out means claimed.
 */
const isSoldOut = ({ progress }: Run<GoodsCfg>, { id, count = 0 }: GoodsCfg): boolean =>
  (progress.counts[id] ?? 0) >= count;
const goodsOf = ({ rows }: Run<GoodsCfg>, group?: number): GoodsCfg[] =>
  rows.filter((row) => row.group === group && !isBonus(row));
const isBonusEarned = (run: Run<GoodsCfg>, { group }: GoodsCfg): boolean =>
  goodsOf(run, group).every((one) => isSoldOut(run, one));
/** A group opens when the reward of the group before it is claimed. */
const groups: Rules<GoodsCfg> = {
  ...sells<GoodsCfg>((run, row) => {
    // Goods of group 3 need the bonuses of groups 1 and 2, while those of group 1 find no earlier
    // bonus and are open at once.
    const before = run.rows.filter((one) => isBonus(one) && one.group! < row.group!);
    if (!before.every((one) => isSoldOut(run, one))) return false;
    return !isBonus(row) || isBonusEarned(run, row);
  }),
  // The list is complete before any count changes. Filling the counts marks the bonuses as
  // claimed, so a second call finds nothing to pay out.
  takeLeft(run) {
    const left = run.rows.filter((row) => isBonus(row) && !isSoldOut(run, row) && isBonusEarned(run, row));
    for (const { id, count = 0 } of left) run.progress.counts[id] = count;
    return left.map(({ reward }) => reward);
  },
  setLateGame(run) {
    for (const { id, count = 0 } of goodsOf(run, 1)) run.progress.counts[id] = count;
  },
};
addRules('cheapShop', groups);
// Shares the group rules, but the empty method replaces the spread one, so nothing is bought in
// advance.
addRules('InitialShop', { ...groups, setLateGame() {} });

const exchanges: Rules = {
  ...sells(),
  content: ({ progress }) => ({
    info: Object.entries(progress.counts).map(([id, count]) => ({ id: Number(id), count })),
  }),
};
addRules('ScoreTurntableShop', { ...exchanges, setLateGame: ({ player }) => stock(player, '41:260') });
addRules('ActivityLimitChange', exchanges);

/** How often the mystery shop can be refreshed in a day. */
const REFRESHES = 3;
const refreshesOf = (run: Run): { left: number } => run.part('refreshes', () => ({ left: REFRESHES }));
addRules('MysteryShopCount', { content: (run) => ({ remainNum: refreshesOf(run).left }) });
// Takes one refresh from the first run that is played and has some left. The result tells the
// caller whether one was used: with a single run, the fourth call before a reset returns false.
extraRefreshes.push((player) => {
  const run = runsOf(player, 'MysteryShopCount').find((one) => one.isPlayed && refreshesOf(one).left > 0);
  if (!run) return false;
  refreshesOf(run).left--;
  run.send();
  return true;
});

// ---- puzzle tasks ----

interface TaskRow extends NodeCfg {
  readonly type: number;
  /**
   * The number to reach for ordinary tasks, in yuan for Task_TotalRecharge. For Task_LimitTime it
   * is the number of days after the start in which the bonus can be earned.
   */
  readonly need: number;
  readonly moduleId?: number;
}
/** The deeds that ordinary tasks count, by type of task. */
export const PUZZLE_DEEDS: Readonly<Record<number, Deed>> = {
  1: 'stageKill',
  2: Module.shop,
  3: Module.skill,
  4: Module.goddess,
  5: Module.summon,
  6: Module.arena,
  7: Module.relic,
  8: Module.treasureHunt,
  9: Module.wing,
};
const { Task_TotalRecharge, Task_All, Task_LimitTime } = PuzzleTaskType;
const isNormal = ({ type }: TaskRow): boolean => type !== Task_All && type !== Task_LimitTime;
const doneOf = (run: Run<TaskRow>): Record<number, number> =>
  run.part('tasks', () => {
    // The record doesn't exist until this function returns, so planBonusMail may read doneOf only
    // in its take callback. A direct read would start this function again.
    planBonusMail(run);
    return {};
  });
/** A task and those that the player can do in its place. */
const alternativesTo = ({ rows }: Run<TaskRow>, row: TaskRow): TaskRow[] =>
  rows.filter(({ id, group }) => id === row.id || (!!group && group === row.group));
/**
 * One claimed alternative settles the whole group: whoever has claimed the purchase task of group
 * 1 can't also claim its recharge task.
 */
const isClaimed = (run: Run<TaskRow>, row: TaskRow): boolean =>
  alternativesTo(run, row).some(({ id }) => run.progress.states[id] === RewardState.claimed);
const allClaimed = (run: Run<TaskRow>): boolean =>
  run.rows.filter(isNormal).every((row) => isClaimed(run, row));
const endOfBonus = ({ plan }: Run<TaskRow>, { need }: TaskRow): number => timesOf(plan).start + need * DAY;

function isReached(run: Run<TaskRow>, row: TaskRow): boolean {
  // Both extra rewards depend on claimed tasks, not merely reached ones, so claims must be
  // recorded before these rows are tested.
  if (row.type === Task_All) return allClaimed(run);
  if (row.type === Task_LimitTime) return allClaimed(run) && clock.now < endOfBonus(run, row);
  // Tasks of the same type share one counter: a recharge of 98 reaches both the task for 6 and the
  // one for 98.
  return (doneOf(run)[row.type] ?? 0) >= row.need;
}
/**
 * Weaker than allClaimed: rewards may still be waiting, and one reached alternative is enough for
 * each group.
 */
const allReached = (run: Run<TaskRow>): boolean =>
  run.rows.filter(isNormal).every((row) => alternativesTo(run, row).some((one) => isReached(run, one)));

/** A task's reward, if the player has earned it and not claimed it yet. */
function takeTask(run: Run<TaskRow>, row: TaskRow): CostSource[] {
  // An empty list stands for no reward, so callers can flatten the results. The state changes
  // before the reward is handed back, so a later call can't pay it twice.
  if (isClaimed(run, row) || !isReached(run, row)) return [];
  run.progress.states[row.id] = RewardState.claimed;
  return [row.reward];
}
/** Makes the reward for all tasks claimable. The client knows this only from the row's state. */
function openFinalReward(run: Run<TaskRow>): void {
  const final = run.rows.find(({ type }) => type === Task_All);
  // The ??= keeps an existing state, so a reward that is already claimed doesn't become ready
  // again.
  if (final && allClaimed(run)) run.progress.states[final.id] ??= RewardState.ready;
}

/**
 * Plans the mail with the bonus, which comes if the player has done all tasks in time. Only claimed tasks count for the
 * bonus, so the mail also brings the rewards of those that he hasn't claimed by then.
 */
function planBonusMail(run: Run<TaskRow>): void {
  const bonus = run.rows.find(({ type }) => type === Task_LimitTime);
  if (!bonus || clock.now >= endOfBonus(run, bonus)) return;
  mailLeftovers(run.player, {
    title: run.plan.activityName,
    end: endOfBonus(run, bonus) - SECOND,
    // The end lies one second before the deadline because isReached demands a time strictly before
    // it; at the deadline itself the bonus would be refused.
    take() {
      if (!allReached(run)) return [];
      // The order matters: the ordinary tasks are taken first, and their claims make allClaimed
      // true by the time the bonus row is tested. Alternatives that aren't reached, or whose
      // partner was just taken, add nothing.
      const rewards = [...run.rows.filter(isNormal), bonus].flatMap((row) => takeTask(run, row));
      openFinalReward(run);
      run.send();
      return rewards;
    },
  });
}
function count(run: Run<TaskRow>, type: number, times: number): void {
  // Types without a row are ignored, so deeds that this puzzle doesn't ask for neither fill the
  // record nor create it.
  if (run.rows.some((row) => row.type === type)) doneOf(run)[type] = (doneOf(run)[type] ?? 0) + times;
}
addRules<TaskRow>('PuzzleTask', {
  content: (run) => ({
    info: Object.entries(doneOf(run)).map(([type, progress]) => ({ type: Number(type), progress })),
  }),
  operate(run, subId) {
    const row = run.row(subId);
    for (const reward of row ? takeTask(run, row) : []) grant(run.player, reward);
    openFinalReward(run);
  },
  // The rows for all tasks come last, so they see what was taken before them.
  takeLeft: (run) => run.rows.flatMap((row) => takeTask(run, row)),
  // The price is in cents: a payment of 600 adds 6 to the counter.
  paid: (run, { price }) => count(run, Task_TotalRecharge, price / 100),
  task(run, deed, times) {
    for (const [type, one] of Object.entries(PUZZLE_DEEDS)) if (one === deed) count(run, Number(type), times);
  },
  setLateGame(run) {
    const normal = run.rows.filter(isNormal);
    // In the table below, the first four rows are types 1 and 2, the recharge of 6 and type 3.
    // Claiming the first two also settles the recharge through group 1, so of these only the skill
    // task is left to claim.
    for (const { type, need } of normal.slice(0, 4)) doneOf(run)[type] = need;
    for (const { id } of normal.slice(0, 2)) run.progress.states[id] = RewardState.claimed;
  },
});

// ---- packs that the player fills ----

interface PackRow extends NodeCfg {
  readonly name: string;
  readonly pools: string;
}
const poolsOf = ({ pools }: PackRow) => pools.split(';').map((pool) => costs(pool));
const picksOf = (run: Run<PackRow>): Map<number, DiyPicks> => run.part('picks', () => new Map());

addRules<PackRow>('DiyGift', {
  ...paidRows<PackRow>({
    source: PaySource.diyGift,
    /** Slots without a choice bring the first reward of their pool. The client doesn't sell such packs. */
    goodsOf(run, row) {
      const picks = picksOf(run).get(row.id)?.picks ?? [];
      // With picks 1 and 0, the first pack below brings 2:100000, then 1006:20 from its first pool
      // and 1003:50 from its second.
      return [...costs(row.reward), ...poolsOf(row).map((pool, i) => pool[picks[i] ?? 0]!)];
    },
  }),
  content: (run) => ({ buyInfo: purchasesOf(run), info: [...picksOf(run).values()] }),
  setLateGame(run) {
    const [first] = run.rows;
    picksOf(run).set(first!.id, { id: first!.id, slots: [0, 1], picks: [1, 0] });
  },
});

/** Saves the choices for a pack, unless the player has paid for the pack and not claimed it yet. */
function savePicks(
  player: Player,
  activityId: number,
  id: number,
  slots: readonly number[],
  picks: readonly number[],
): void {
  const run = runsOf<PackRow>(player, 'DiyGift').find(({ plan }) => plan.id === activityId);
  const row = run?.row(id);
  if (!run || !row) return;
  const purchase = purchaseOf(run, id)!;
  const pools = poolsOf(row);
  // Slots must be 0, 1 and so on in order, one for each pool, and each pick must hit an entry of
  // its pool. A missing pick yields undefined and fails the same test.
  const fits = slots.length === pools.length && pools.every((pool, i) => slots[i] === i && !!pool[picks[i]!]);
  if (fits && purchase.buyCount === purchase.recCount) picksOf(run).set(id, { id, slots, picks });
  // Sent even if the choice was refused, so the client gets the stored picks back.
  run.send();
}
export const answers: ServerModule['answers'] = { c_5851: savePicks };

// ---- what runs ----

const plan = planner({ startDay: 10, duration: 7 });

/** Goods at a discount: `tenths` is the part of their usual price that the player pays. */
const offer = (reward: string, tenths: number): Partial<GoodsCfg> => {
  // Rounding up keeps the price whole: goods worth 25 diamonds at 7.5 tenths come to 18.75 and
  // cost 19.
  const diamonds = worthOf(reward);
  return {
    reward,
    originalCost: `1:${diamonds}`,
    discost: tenths,
    cost: `1:${Math.ceil((diamonds * tenths) / 10)}`,
  };
};
const goods = [
  offer('1003:50', 3),
  offer('1006:20', 5),
  offer('1007:20', 4),
  offer('1008:10', 5),
  offer('1009:10', 7),
  offer('1102:4', 5),
  offer('1103:2', 7.5),
  offer('1038:5', 3.5),
  offer('1010:10', 8),
] as const;

/**
 * Each day lists the nine offers in rotated order: day 1 starts at index 2, day 2 at index 4. An
 * id leaves one digit for the offer, so ids stay unique with up to ten offers a day; index 8 on
 * day 2 of the first shop is 250128.
 */
const dayGoods = (firstId: number, days: number): GoodsCfg[] =>
  Array.from({ length: days }, (_, i) => i + 1).flatMap((day) =>
    goods.map((_, i) => ({
      ...goods[(day * 2 + i) % goods.length],
      // The last offer of each day costs coins instead of diamonds.
      ...(i === 8 && { reward: '1003:10', cost: '2:10500', originalCost: '2:35000', discost: 3 }),
      id: firstId + day * 10 + i,
      day,
      count: (i % 5) + 1,
    })),
  );
addPromotion(
  plan(
    2501,
    'LimitShop',
    Module.activities,
    '每日特惠',
    'mrth',
    '每天上架新的特惠商品，已开售的商品活动期间均可购买',
  ),
  {
    activityDayShop: dayGoods(250_100, 7),
  },
);
addPromotion(
  plan(2502, 'mergeBuy', Module.mergedServers, '合服特卖', 'hftm', '合服庆典，全场特卖', {
    startDay: MERGE_DAY,
    duration: 5,
  }),
  {
    activityMergeShop: dayGoods(250_200, 5),
  },
);
// Indexes 5 to 8 need VIP levels 2, 4, 6 and 8, the others none.
addPromotion(
  plan(2503, 'discountShop', Module.bargains, '折扣商店', 'zksd', '海量商品限时折扣，VIP专享更多优惠'),
  {
    activityDiscountShop: goods.map((row, i) => ({
      ...row,
      id: 250_301 + i,
      count: i + 1,
      limitVip: i > 4 ? i * 2 - 8 : 0,
    })),
  },
);

/** A group of goods. `links` are the modules whose screens advertise them, `bonus` is the reward for buying all. */
const group = (firstId: number, id: number, links: readonly number[], bonus: string): GoodsCfg[] => [
  ...links.map((linkId, i) => ({
    ...goods[(id * 3 + i) % goods.length],
    id: firstId + id * 10 + i,
    group: id,
    type: LimitShopRwdType.Normal,
    linkId,
    count: 1,
  })),
  { id: firstId + id * 10 + 9, group: id, type: LimitShopRwdType.GroupRwd, count: 1, reward: bonus },
];
/**
 * The groups share no offers: they take indexes 3 to 5, 6 to 8 and 0 to 2. Their bonus rows need
 * the count of 1, or isSoldOut would treat them as claimed.
 */
const limitShop = (firstId: number): GoodsCfg[] => [
  ...group(firstId, 1, [Module.ring, Module.wing, Module.goddesses], '2:200000,1003:50'),
  ...group(firstId, 2, [Module.wing, Module.blessing, Module.ring], '1102:5,1103:5'),
  ...group(firstId, 3, [Module.goddesses, Module.ring, Module.wing], '3101:1,1038:5'),
];
addPromotion(
  plan(
    2504,
    'cheapShop',
    Module.openingRanks,
    '特惠商店',
    'thsd',
    '购买一组全部礼包，即可领取奖励并开启更高级的特惠',
  ),
  {
    activityCheapShop: limitShop(250_400),
  },
);
addPromotion(
  plan(2505, 'InitialShop', Module.openingContests, '新服特惠', 'xfth', '新服专享，每件礼包限购一次'),
  {
    activityInitialShop: limitShop(250_500),
  },
);

const points = [
  ['1102:1', 30, 5],
  ['1103:1', 30, 5],
  ['1003:20', 10, 20],
  ['1008:5', 20, 10],
  ['3101:1', 500, 1],
  ['1038:1', 40, 5],
  ['1010:2', 25, 10],
  ['1009:2', 15, 10],
] as const;
// Lasts a day longer than the related wheel, so that the points can still be spent.
addPromotion(
  plan(2506, 'ScoreTurntableShop', Module.bargains, '兑换商店', 'jfsd', '使用兑换积分兑换奖励', {
    sortId: 2308,
    startDay: 11,
    duration: 9,
  }),
  {
    activityIntegralShop: points.map(([itemKv, price, limit], i): PointsGoodsCfg => ({
      id: 250_601 + i,
      itemKv,
      reward: itemKv,
      cost: `41:${price}`,
      limit,
    })),
  },
);
// Without the swap, the third row would sell 20 of item 1003 for 10 of the same item.
addPromotion(
  plan(
    2507,
    'ActivityLimitChange',
    Module.activities,
    '限时兑换',
    'xsdh',
    '使用强化石兑换珍稀道具，数量有限',
  ),
  {
    // The price is in item 1003, so that item isn't among the goods.
    activityLimitChange: points.map(([reward, price, limit], i) => ({
      id: 250_701 + i,
      reward: reward.startsWith('1003:') ? '1006:5' : reward,
      cost: `1003:${price}`,
      limit,
    })),
  },
);
addPromotion(
  plan(2508, 'MysteryShopCount', Module.bargains, '神秘商店', 'smsd', '每天额外获得神秘商店免费刷新次数', {
    dailyReset: 1,
  }),
  {
    activityFunction: [{ id: 250_801, paramType: 1, operateStr: '+' } as NodeCfg],
  },
);

const task = (type: number, need: number, moduleId: number, desc: string, group = 0) => ({
  type,
  need,
  moduleId,
  desc,
  group,
});
/**
 * Types 1 to 9 need an entry in PUZZLE_DEEDS to be counted. Groups 1 and 2 each pair a deed with a
 * recharge that can replace it; group 0 is falsy, so such a task stands alone.
 */
const tasks = [
  task(1, 200, 0, '击败{0}个怪物'),
  task(2, 5, Module.shop, '商城购买{0}次', 1),
  task(Task_TotalRecharge, 6, Module.recharge, '', 1),
  task(3, 10, Module.skill, '升级技能{0}次'),
  task(4, 5, Module.goddess, '培养女神{0}次'),
  task(5, 10, Module.summon, '召唤女神{0}次', 2),
  task(Task_TotalRecharge, 98, Module.recharge, '累计充值{0}', 2),
  task(6, 5, Module.arena, '挑战竞技场{0}次'),
  task(7, 5, Module.relic, '提升圣物{0}次'),
  task(8, 10, Module.treasureHunt, '寻宝{0}次'),
  task(9, 5, Module.wing, '提升翅膀{0}级'),
];
/**
 * Matched to tasks by position, so both lists need the same length and order. The two tasks of a
 * pair bring the same reward: 1006:10 in group 1, 1102:1 in group 2.
 */
const rewards = [
  '1003:30',
  '1006:10',
  '1006:10',
  '1007:10',
  '1008:5',
  '1102:1',
  '1102:1',
  '1009:5',
  '1010:5',
  '1103:1',
  '1038:1',
];
/** An item that brings a goddess. */
const GODDESS = '3310:1';
/**
 * The two extra rows must follow the ordinary ones, on which takeLeft relies. Their ids start 50
 * after the first, which leaves room for fifty tasks.
 */
const puzzle = (firstId: number): TaskRow[] => [
  ...tasks.map((row, i) => ({ ...row, id: firstId + i, reward: rewards[i]! })),
  { id: firstId + 50, type: Task_All, need: 0, desc: '完成全部任务，领取女神', reward: GODDESS },
  { id: firstId + 51, type: Task_LimitTime, need: 5, desc: '限时完成全部任务的奖励', reward: '1:500' },
];
addPromotion(plan(2509, 'PuzzleTask', Module.activities, '女神拼图', 'nspt', '完成任务，点亮女神拼图'), {
  activityTimeTask: puzzle(250_901),
});
addPromotion(
  plan(2510, 'PuzzleTask', Module.puzzleTask, '拼图任务', 'ptrw', '完成任务，点亮女神拼图', { startDay: 11 }),
  {
    activityTimeTask: puzzle(251_001),
  },
);

const pack = (
  id: number,
  name: string,
  giftRecharge: number,
  times: number,
  reward: string,
  pools: string,
): PackRow => ({
  id,
  name,
  giftRecharge,
  times,
  reward,
  pools,
});
/**
 * Saved picks are indexes, so moving an entry changes what an earlier choice brings.
 */
const materials = '1003:50,1006:20,1007:20,1008:10,1009:10';
const treasures = '1102:3,1103:3,1038:2,1010:10,3101:1';
addPromotion(
  plan(2511, 'DiyGift', Module.activities, '定制礼包', 'dzlb', '自由搭配礼包内容，购买后即可领取'),
  {
    activityDiyGift: [
      pack(251_101, '{0}定制礼包', 1033, 3, '2:100000', `${materials};${materials}`),
      pack(251_102, '{0}珍品定制礼包', 1035, 2, '1:300', `${materials};${treasures}`),
      pack(251_103, '{0}至尊定制礼包', 1037, 1, '1:680', `${materials};${treasures};${treasures}`),
    ],
  },
);
