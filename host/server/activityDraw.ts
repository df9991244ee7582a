/*
 * Runs the rules of five activity kinds and registers the plans that use them: treasure boards,
 * draw targets, a coin shop, lucky boxes and a summon. A draw on a board pays prizes and coins,
 * adds to the player's total for the targets and puts lines into a log that the whole world
 * shares. Targets give keys that open the rune board, and the coins are spent in the shop, whose
 * levels open by the amount spent. The summon has its own counters and adds milestones through
 * `claims`. State that belongs to one activity is kept on its run, while totals that outlast it
 * are kept on the player.
 */
import { Module } from '#core/jumps/modules';
import type { LevelGoodsCfg } from '#activity/parts/levelShop';
import type { NodeCfg } from '#activity/records/rows';
import { costs, type CostSource } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { Pair } from '#core/tables/config';
import type { PoolCfg } from '#module/activityDraw/DataDUZSummon';
import type { TreasureCfg } from '#module/activityDraw/ThemeTreasure';
import type { TreasureLog } from '#protocol/activityDraw';
import { addPromotion, planner } from './activity/plans.ts';
import { claims } from './activity/rules.ts';
import { addRules, type Run, runsOf } from './activity/Run.ts';
import { addToken } from './activity/tokens.ts';
import { DrawItem, Treasure, treasurePrizes } from '../content/activityDraw.ts';
import { WheelTicket } from '../content/activityWheel.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { pick } from '../world/chance.ts';
import { clock, SECOND } from '../world/clock.ts';
import { constant, constantNumber } from '../world/tables.ts';
import type { World } from '../world/World.ts';
import { grant, spend, stock } from './bag.ts';
import { roleOf } from './login.ts';

/**
 * Serves as a number of draws, as the `op` that asks a board for ten, and as the `subId` that asks
 * for ten summons.
 */
const TEN = 10;
/** A percentage of rewards, rounded up: one and a half items are two. */
const shareOf = (rewards: readonly Pair[], percent: number): Pair[] =>
  rewards.map(({ key, value }) => ({ key, value: Math.ceil((value * percent) / 100) }));

// ---- theme treasures ----

interface PrizeRow extends TreasureCfg {
  readonly weight: number;
}
/** The length of the log, and how often a robot draws. */
const LINES = 20;
const ROBOT_DRAWS_EVERY = 30 * SECOND;
/** The coins for each draw. */
const COINS = 10;

/**
 * The log is made when it is first needed, and the robots' timer starts with it, so there is one
 * timer for each world.
 */
function logOf(world: World): { lines: TreasureLog[] } {
  return world.part('themeTreasure', () => {
    const prizes = Object.values(treasurePrizes).flat();
    // Steps of five through the prizes keep neighbouring lines from looking alike: with 12 prizes
    // the order is 0, 5, 10, 3. Just the first item of a prize is shown.
    const robotDraws = (nth: number): TreasureLog => {
      const { key, value } = costs<Pair>(prizes[(nth * 5) % prizes.length]![0])[0]!;
      return { name: world.robots[nth % world.robots.length]!.name, itemId: key, count: value };
    };
    const log = { lines: Array.from({ length: 8 }, (_, i) => robotDraws(i)) };
    // Counts on from the eight starting lines, so the robots' sequence isn't repeated.
    let drawn = log.lines.length;
    clock.every(ROBOT_DRAWS_EVERY, () => addLines(world, [robotDraws(drawn++)]));
    return log;
  });
}
/**
 * New lines go to the front and the oldest fall off the end. `Math.min` matters while the log is
 * short: setting the length to 20 outright would add holes to a log of 9.
 */
function addLines(world: World, lines: readonly TreasureLog[]): void {
  const log = logOf(world);
  log.lines.unshift(...lines);
  log.lines.length = Math.min(log.lines.length, LINES);
  world.send(5883, { logs: log.lines });
}

/** The number of draws from all boards, which the targets count. */
const drawsOf = (player: Player): { all: number } => player.part('themeDraws', () => ({ all: 0 }));
const madeOf = (run: Run): { num: number } => run.part('draws', () => ({ num: 0 }));
/**
 * The key holds the plan's id, so each board has its own free draw.
 */
const todayOf = ({ player, plan }: Run): { num: number; single: number } =>
  player.daily(`activity ${plan.id} draws`, () => ({ num: 0, single: 0 }));

addRules<PrizeRow>('LimitTreasure', {
  content: (run) => ({
    num: madeOf(run).num,
    todayNum: todayOf(run).num,
    todaySingleNum: todayOf(run).single,
  }),
  operate(run, _subId, op) {
    const { player, rows } = run;
    // The first row alone carries the prices of its board.
    const [first] = rows;
    const count = op === TEN ? TEN : 1;
    const today = todayOf(run);
    // A ten-draw neither uses the free draw nor is blocked by it. A paid single draw raises
    // `single` as well, which changes nothing more.
    const isFree = count === 1 && !today.single;
    // `spend` comes last because it takes the price: a closed run or a free draw must not reach
    // it.
    if (!run.isPlayed || !(isFree || spend(player, count === 1 ? first!.costDiamond1 : first!.costDiamond10)))
      return;
    if (count === 1) today.single++;
    today.num += count;
    madeOf(run).num += count;
    drawsOf(player).all += count;
    const weights = rows.map(({ weight }) => weight);
    // Each draw picks from all rows anew, so one row can come up several times.
    const won = Array.from({ length: count }, () => rows[pick(weights)]!);
    const rewards = won.flatMap(({ item }) => costs<Pair>(item));
    grant(player, [...rewards, { key: DrawItem.coin, value: COINS * count }]);
    // The ids keep the order of the draws, with repeats.
    player.send(5881, { activityId: run.plan.id, ids: won.map(({ id }) => id) });
    const { name } = roleOf(player);
    addLines(
      player.world,
      rewards.map(({ key, value }) => ({ name, itemId: key, count: value })),
    );
    // The targets show the total that has just grown, so their activities are sent again.
    for (const target of runsOf(player, 'TreasureTargetTask')) target.send();
  },
  setLateGame(run) {
    madeOf(run).num = 26;
    // Set rather than added, so the total is 26 even when both boards prepare a late-game player.
    drawsOf(run.player).all = 26;
    stock(run.player, `${DrawItem.key}:25`);
  },
});

interface TargetRow extends NodeCfg {
  readonly num: number;
}
// Counts draws from both boards. With the late game's 26 draws, the targets of 10 and 20 can be
// claimed, the one of 1 is already claimed and the one of 50 is still open.
addRules<TargetRow>('TreasureTargetTask', {
  ...claims(({ player }, { num }) => drawsOf(player).all >= num),
  content: ({ player }) => ({ treasureCount: drawsOf(player).all }),
  setLateGame: ({ progress, rows: [first] }) => void (progress.states[first!.id] = RewardState.claimed),
});

// ---- their shop ----

const Op = { buy: 2, sweep: 3 };
interface Shop {
  /**
   * All coins spent here so far, not a balance. It never goes down, so an opened level stays open.
   */
  spent: number;
  readonly bought: Record<number, number>;
  readonly swept: number[];
}
type ShopRun = Run<LevelGoodsCfg>;
const shopOf = (run: ShopRun): Shop => run.part('shop', () => ({ spent: 0, bought: {}, swept: [] }));
const leftOf = (run: ShopRun, { id, limit }: LevelGoodsCfg): number =>
  Number(limit) - (shopOf(run).bought[id] ?? 0);

/**
 * Level 3 needs 400 coins spent, whatever was bought for them. `spend` is the last test, so a
 * refused purchase costs nothing.
 */
function buy(run: ShopRun, row: LevelGoodsCfg): void {
  const shop = shopOf(run);
  if (shop.spent < row.need! || leftOf(run, row) <= 0 || !spend(run.player, row.price)) return;
  shop.bought[row.id] = (shop.bought[row.id] ?? 0) + 1;
  // Counts the first pair of the price, so a price has to be a single amount of coins.
  shop.spent += costs<Pair>(row.price)[0]!.value;
  grant(run.player, row.itemId);
}
/** The reward for buying all goods of a level, if the player has done so and not claimed it yet. */
function takeSweep(run: ShopRun, level: number): CostSource[] {
  const { swept } = shopOf(run);
  // `level` has to come from an existing row, or `goods[0]` below would be undefined.
  const goods = run.rows.filter((row) => row.level === level);
  if (swept.includes(level) || goods.some((row) => leftOf(run, row) > 0)) return [];
  swept.push(level);
  // The first row of each level holds the level's reward, so the order of the rows matters.
  return [goods[0]!.sweepReward];
}
addRules<LevelGoodsCfg>('TreasureTargetTaskShop', {
  content(run) {
    const { spent, bought, swept } = shopOf(run);
    const shopBuyInfo = Object.entries(bought).map(([id, buyCount]) => ({ goodId: Number(id), buyCount }));
    return { costCoin: spent, shopBuyInfo, rewardSweepLvs: swept };
  },
  // Buying stops when the activity is over, but a finished level can still be claimed. Any row of
  // the level will do as `subId` for that.
  operate(run, subId, _op, kind) {
    const row = run.row(subId);
    if (row && run.isPlayed && kind === Op.buy) buy(run, row);
    else if (row && kind === Op.sweep)
      for (const reward of takeSweep(run, row.level)) grant(run.player, reward);
  },
  // Goes through each level once; `takeSweep` returns nothing for levels that are unfinished or
  // already claimed.
  takeLeft: (run) =>
    [...new Set(run.rows.map(({ level }) => level))].flatMap((level) => takeSweep(run, level)),
  // All goods of the first level are bought, so that its reward can be claimed.
  setLateGame(run) {
    const shop = shopOf(run);
    // Enough for level 2, which needs 200, but not for level 3, which needs 400.
    shop.spent = 350;
    for (const { id, level, limit } of run.rows) if (level === 1) shop.bought[id] = Number(limit);
    for (const { key } of costs<Pair>(run.rows[0]?.price)) stock(run.player, `${key}:600`);
  },
});

// ---- lucky boxes ----

const FREE_BOXES = 1;
/** The percentage of the reward, and its weight. The screen shows up to three digits. */
const MULTIPLES = [
  [100, 30],
  [120, 25],
  [150, 20],
  [200, 14],
  [300, 7],
  [500, 3],
  [900, 1],
] as const;
const boxesOf = (run: Run): { turns: { id: number; multi: number }[] } =>
  run.part('boxes', () => ({ turns: [] }));

/**
 * Leaves the tests and the payment to its callers. A reward of 3 at 150 percent is 4.5 and becomes
 * 5. The weights add up to 100, so each is also a chance in percent.
 */
function openBox(run: Run, id: number): void {
  const [multi] = MULTIPLES[pick(MULTIPLES.map(([, weight]) => weight))]!;
  run.progress.states[id] = RewardState.claimed;
  boxesOf(run).turns.push({ id, multi });
  grant(run.player, shareOf(costs<Pair>(run.row(id)!.reward), multi));
}
/**
 * Paid boxes are in `turns` too: after three, 1 - 3 would be -2, hence the `Math.max`.
 */
const freeBoxes = (run: Run): number => Math.max(0, FREE_BOXES - boxesOf(run).turns.length);
addRules('LuckyBox', {
  content: (run) => ({ remainNum: freeBoxes(run), turns: boxesOf(run).turns }),
  operate(run, subId) {
    const row = run.row(subId);
    if (!row || !run.isPlayed || run.progress.states[subId] === RewardState.claimed) return;
    // The free box is used up before anything is spent.
    if (freeBoxes(run) > 0 || spend(run.player, row.cost)) openBox(run, subId);
  },
  setLateGame: (run) => openBox(run, run.rows[0]!.id),
});

// ---- the summon for a goddess ----

const LIMIT = 7012;
const SUMMON_COSTS = { 1: 7031, [TEN]: 7032 };

const summonsOf = (run: Run): { num: number } => run.part('summons', () => ({ num: 0 }));
/**
 * Kept on the player, so it goes on from one run to the next. It counts summons by kind: a
 * ten-summon adds 1 to `ten`, but 10 to the run's `num`.
 */
const everOf = ({ player }: Run): { single: number; ten: number } =>
  player.part('duzSummons', () => ({ single: 0, ten: 0 }));
/**
 * The run's own rows are the pool, so the milestones are read from the plan's second table.
 * Without that table there are none.
 */
const milestonesOf = ({ plan }: Run): readonly NodeCfg[] => plan.promotion?.tables['duzSummonCount'] ?? [];

function summon(run: Run<PoolCfg>, count: 1 | 10): void {
  const { player, rows, plan } = run;
  const summons = summonsOf(run);
  // Both tests come before `spend`, so a refused summon costs nothing.
  if (!run.isPlayed || summons.num >= constantNumber(LIMIT)) return;
  if (!spend(player, constant(SUMMON_COSTS[count]))) return;
  summons.num += count;
  const ever = everOf(run);
  ever[count === 1 ? 'single' : 'ten']++;
  const weights = rows.map(({ weight }) => weight);
  const won = Array.from({ length: count }, () => rows[pick(weights)]!);
  grant(
    player,
    won.flatMap(({ item }) => costs<Pair>(item)),
  );
  const results = won.map(({ id }) => id);
  player.send(5830, {
    type: count,
    results,
    activityId: plan.id,
    singleNum: ever.single,
    tenNum: ever.ten,
  });
}
/**
 * `milestonesOf` replaces the default rows; otherwise `claims` would look for its goals in the
 * pool.
 */
const milestones = claims<PoolCfg, NodeCfg>(
  (run, { count = 0 }) => summonsOf(run).num >= count,
  milestonesOf,
);
addRules<PoolCfg>('DUZSummon', {
  ...milestones,
  // Each key counts as claimed whatever its value, so nothing but claimed milestones may be put
  // into this run's states.
  content: (run) => ({ todayNum: summonsOf(run).num, recList: Object.keys(run.progress.states).map(Number) }),
  operate(run, subId, op, kind) {
    // 1 and 10 ask for summons and everything else is a milestone's id, so no milestone may have
    // either as its id.
    if (subId === 1 || subId === TEN) summon(run, subId);
    else milestones.operate!(run, subId, op, kind);
  },
  setLateGame(run) {
    // Past the milestones of 10 and 50: the first is marked claimed, the second can be claimed,
    // and 100 is still ahead.
    summonsOf(run).num = 52;
    run.progress.states[milestonesOf(run)[0]!.id] = RewardState.claimed;
    stock(run.player, `${DrawItem.stone}:35`);
  },
});

// ---- what the server does ----

export const entered: ServerModule['entered'] = (player) =>
  player.send(5883, { logs: logOf(player.world).lines });

// ---- what runs ----

const plan = planner({ startDay: 10, duration: 8 });
const THEME = { mainTitle: 'hddt_txt_ztxb' };

/**
 * `operate` reads the prices from the first row, so they are put there and nowhere else.
 */
const board = (id: number, one: string, ten: string): { limitTreasure: PrizeRow[] } => ({
  limitTreasure: treasurePrizes[id]!.map((prize, i) => ({
    id: id * 100 + i,
    item: prize[0],
    weight: prize[1],
    allReward: prize[2] ? 1 : 2,
    ...(i ? {} : { costDiamond1: one, costDiamond10: ten }),
  })),
});
addPromotion(
  plan(Treasure.theme, 'LimitTreasure', Module.themeTreasure, '秘宝盘', 'ztxb', '每天首次寻宝免费', THEME),
  board(Treasure.theme, '1:100', '1:900'),
);
// Ten draws cost ten keys here; on the board above ten cost as much as nine single ones.
addPromotion(
  plan(Treasure.rune, 'LimitTreasure', Module.themeTreasure, '符文宝藏', 'fwbz', '用符文之钥开启宝藏', {
    ...THEME,
    uiType: 'LimitTreasureRune',
  }),
  board(Treasure.rune, `${DrawItem.key}:1`, `${DrawItem.key}:10`),
);
addPromotion(
  // Ends with the boards: the keys that it gives open one of them.
  plan(2803, 'TreasureTargetTask', Module.themeTreasure, '寻宝目标', 'xbmb', '累计寻宝，领取奖励', THEME),
  {
    treasureTarget: [1, 10, 20, 50, 100, 200, 500, 1000].map((num, i): TargetRow => ({
      id: 280_301 + i,
      num,
      reward: `${DrawItem.key}:${i + 1},1003:${20 * (i + 1)},1006:${5 * (i + 1)}`,
    })),
  },
);

// Keys are tied to one plan, since the other board takes no keys. The two items below are tied to
// a kind of activity, so a further plan of that kind would take them too.
addToken(DrawItem.key, 80, ({ id }) => id === Treasure.rune);
addToken(DrawItem.stone, 100, ({ activityType }) => activityType === 'DUZSummon');
addToken(DrawItem.coin, 1, ({ activityType }) => activityType === 'TreasureTargetTaskShop');

/**
 * Used twice: as the goods of every shop level, and from the third to the sixth as the summon's
 * milestone rewards. A change of order changes both.
 */
const goods = ['1003:20', '1006:10', '1007:10', '1008:5', '1102:1', '1009:5', '1103:1', '1010:3'];
// The fifth item of level 3 has id 280_434, needs 400 coins spent, can be bought twice and costs
// 10 * 3 + 5 * 4 = 50 coins. Ids leave room for ten items in a level.
addPromotion(
  plan(2804, 'TreasureTargetTaskShop', Module.themeTreasure, '秘宝商店', 'mbsd', '消耗秘宝币逐层开启', {
    ...THEME,
    rewardDuration: 1,
  }),
  {
    themeShop: [1, 2, 3, 4, 5].flatMap((level) =>
      goods.map((itemId, i): LevelGoodsCfg => ({
        id: 280_400 + level * 10 + i,
        level,
        name: `第${'一二三四五'[level - 1]}层`,
        need: (level - 1) * 200,
        limit: (i % 3) + 1,
        itemId,
        price: `${DrawItem.coin}:${10 * level + 5 * i}`,
        ...(i ? {} : { sweepReward: `1103:${level},1:${100 * level}` }),
      })),
    ),
  },
);

addPromotion(
  plan(2805, 'LuckyBox', Module.activities, '幸运宝盒', 'xyxh', '每天免费开启一个宝盒，奖励最高可翻9倍', {
    dailyReset: 1,
  }),
  {
    luckyBox: [
      '1:20',
      '1003:20',
      '2:30000',
      '1006:10',
      '1008:5',
      `${WheelTicket.gold}:1`,
      '1007:10',
      '1009:3',
      '1102:1',
    ].map((reward, i) => ({ id: 280_501 + i, reward, cost: '1:50' })),
  },
);

/**
 * The weights add up to 1000, so a weight of 5 is a chance of 0.5 percent.
 */
const pool: readonly (readonly [item: string, weight: number])[] = [
  ['3310:1', 5],
  ['3311:1', 5],
  ['3309:1', 20],
  ['1005:2', 40],
  ['1103:2', 80],
  ['1009:5', 100],
  ['1102:2', 125],
  ['1008:5', 125],
  ['1007:5', 125],
  ['1006:5', 125],
  ['1003:20', 125],
  ['2:20000', 125],
];
const SUMMON = { mainTitle: 'hddt_txt_xdzh' };
addPromotion(
  plan(2806, 'DUZSummon', Module.summonHall, '限定召唤', 'xdzh', '限定女神降临', {
    ...SUMMON,
    dailyReset: 1,
  }),
  {
    duzSummon: pool.map(([item, weight], i): PoolCfg => ({ id: 280_601 + i, item, weight })),
    duzSummonCount: [10, 50, 100, 200].map((count, i) => ({
      id: 280_621 + i,
      count,
      reward: goods[i + 2]!,
    })),
  },
);
// The tuples mix numbers and text, so `giftRecharge` is typed as either; `Number` settles it.
addPromotion(plan(2807, 'DirectBuyGift', Module.summonHall, '召唤礼包', 'zhlb', '为召唤备好召唤石', SUMMON), {
  duzGift: [
    [1033, 5, '2:50000'],
    [1035, 12, '1003:50'],
    [1037, 35, '1102:3'],
    [1039, 80, '1103:5'],
    [1042, 260, '3309:1'],
  ].map(([giftRecharge, stones, more], i) => ({
    id: 280_701 + i,
    giftRecharge: Number(giftRecharge),
    limit: 3,
    reward: `${DrawItem.stone}:${stones},${more}`,
  })),
});
