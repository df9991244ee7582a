/*
 * Registers the rules for the server's lucky wheels, diamond wheels, shared-pool wheel and points
 * wheel, then schedules them with their rows. A spin passes through operate, which checks that the
 * run is played, takes a payment or a free or earned spin, picks a slot, grants the rewards and
 * stores the outcome with recordDraw for content to show. Recharges reach the lucky and diamond
 * wheels through paid and become points or spins, and takeLeft turns what is left of them into
 * rewards. The logs and the diamond pool belong to the world, so players share them, whereas draws
 * and daily counts belong to one player.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import type { NodeCfg } from '#activity/records/rows';
import { costs } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { Pair } from '#core/tables/config';
import type { TurntableCfg } from '#module/activityWheel/DataGroupTurntable';
import type { WholeRangeCfg } from '#module/activityWheel/DataGroupWholeRange';
import type { DrawEntry } from '#module/activityWheel/DataScoreTurnTable';
import type { Draw } from '#module/activityWheel/draws';
import { ActivityTurntableRewardType, GoldStake, WheelOp } from '#module/activityWheel/wheelIds';
import { addPromotion, planner } from './activity/plans.ts';
import { claims } from './activity/rules.ts';
import { addRules, type Run } from './activity/Run.ts';
import { addToken } from './activity/tokens.ts';
import { WheelTicket } from '../content/activityWheel.ts';
import type { Player } from '../Player.ts';
import { pick } from '../world/chance.ts';
import { MERGE_DAY } from '../world/clock.ts';
import { give, grant, spend, stock } from './bag.ts';
import { roleOf } from './login.ts';
import { Reason } from './player.ts';

const { Random, Final } = ActivityTurntableRewardType;
/** The length of the logs. */
const LINES = 20;

// ---- what all wheels have ----

type Drawn = { -readonly [K in keyof Draw]: Draw[K] };
/** The player's last draw. `no` never starts again, not even in activities with a daily reset. */
const drawOf = ({ player, plan }: Run): Drawn =>
  player.part(`activity ${plan.id} draw`, () => ({ no: 0, slot: 0, rewards: [] }));

function recordDraw(run: Run, slot: number, rewards: readonly Pair[], prize?: Draw['prize']): void {
  const draw = drawOf(run);
  // Changes the stored object in place. The number rises even if slot and rewards repeat, so two
  // equal draws can be told apart, and an undefined prize clears the one from the draw before.
  Object.assign(draw, { no: draw.no + 1, slot, rewards, prize });
}

const spun = (run: Run): { count: number } => run.part('spun', () => ({ count: 0 }));
/** `price` is in cents, `rechargeNum` in yuan. */
const addRecharge = (run: Run, price: number): void =>
  void (run.progress.rechargeNum = (run.progress.rechargeNum ?? 0) + price / 100);

// ---- lucky wheels ----

type Lucky = Run<TurntableCfg>;
const isOpen = ({ progress }: Lucky, { id }: TurntableCfg): boolean =>
  progress.states[id] !== RewardState.claimed;
const slotsOf = ({ rows }: Lucky): TurntableCfg[] =>
  rows.filter(({ turntableType }) => turntableType === Random);

/**
 * Wins a random open slot of the present group, and returns its rewards. The last slot also brings the reward for
 * winning all of them.
 */
function winSlot(run: Lucky): Pair[] {
  // The first open slot decides the group, so groups are played in row order. Callers must make
  // sure that there is an open slot: without one, won is undefined and the loop that marks the
  // rows throws.
  const { group } = slotsOf(run).find((row) => isOpen(run, row)) ?? {};
  const slots = slotsOf(run).filter((row) => row.group === group);
  const open = slots.filter((row) => isOpen(run, row));
  const won = open[Math.floor(Math.random() * open.length)]!;
  // The open slots were listed before the winner is marked, so a length of 1 means that this spin
  // takes the last one, and the final reward with it.
  const all =
    open.length > 1 ? [] : run.rows.filter((row) => row.group === group && row.turntableType === Final);
  for (const { id } of [won, ...all]) run.progress.states[id] = RewardState.claimed;
  const rewards = [won, ...all].flatMap(({ reward }) => costs<Pair>(reward));
  // The index is the place within the group, not within all rows.
  recordDraw(run, slots.indexOf(won), rewards);
  return rewards;
}

/** The points for spins of the lucky wheel, and those that the wheel of points gives for its shop. */
const [POINTS, EXCHANGE_POINTS] = [24, 41];
/** Pays for a spin with points. The player has all rewards, or too few points, if it returns undefined. */
function spinForPoints(run: Lucky): Pair[] | undefined {
  // The price is that of the first open row, though the slot won is random. Testing next before
  // spend means that no points are taken once all slots are gone.
  const next = slotsOf(run).find((row) => isOpen(run, row));
  return next && spend(run.player, next.cost) ? winSlot(run) : undefined;
}
addRules<TurntableCfg>('LuckyTurntable', {
  content: (run) => ({ draw: drawOf(run) }),
  operate(run, _subId, op) {
    if (op === WheelOp.draw && run.isPlayed) grant(run.player, spinForPoints(run));
  },
  /** The player has paid for his points, so they are used for him. */
  takeLeft(run) {
    const won: Pair[] = [];
    // Ends when points or slots run out: 55 points at 10 each make five spins and leave 5 points
    // over.
    for (let rewards = spinForPoints(run); rewards; rewards = spinForPoints(run)) won.push(...rewards);
    return [won];
  },
  paid: ({ player }, { price }) => void give(player, POINTS, Math.floor(price / 100), Reason.buy),
  setLateGame({ player, rows: [first], progress }) {
    stock(player, `${POINTS}:55`);
    progress.states[first!.id] = RewardState.claimed;
  },
});

/** The spins left. Each slot has a sum of recharges that earns one spin. */
const spinsOf = (run: Lucky): number => {
  // Thresholds set how many spins there are, not which slot is won. With steps of 6, 36, 66 and so
  // on, a recharge of 128 reaches five; with one slot taken, four spins are left. The result can't
  // exceed the number of open slots, which is what winSlot needs.
  const earned = slotsOf(run).filter(({ value = 0 }) => value <= (run.progress.rechargeNum ?? 0));
  return earned.length - slotsOf(run).filter((row) => !isOpen(run, row)).length;
};
for (const type of ['LuckyTurntableGroup', 'ChargeLuckyTurn'] as const)
  addRules<TurntableCfg>(type, {
    content: (run) => ({ draw: drawOf(run), recharge: run.progress.rechargeNum ?? 0, count: spinsOf(run) }),
    operate(run, _subId, op) {
      if (op === WheelOp.draw && run.isPlayed && spinsOf(run) > 0) grant(run.player, winSlot(run));
    },
    /** The player has paid for these spins, so they are made for him. */
    takeLeft: (run) => Array.from({ length: spinsOf(run) }, () => winSlot(run)),
    paid: (run, { price }) => addRecharge(run, price),
    setLateGame: (run) => addRecharge(run, 12_800),
  });

// ---- diamond wheels ----

interface GoldRow extends NodeCfg {
  readonly costItem?: string;
  readonly costDiamonds: string;
  readonly weight: string;
  readonly posIndex: string;
}
type GoldEntry = readonly [name: string, itemId: number, rate: number, diamonds: number];
const STAKES = [100, 500, 1000];
/** The diamonds that a ticket stands for. */
const TICKET_WORTH = 100;
/**
 * Created on first use with entries for up to six robots. The third has a stake of 1000 at rate 2,
 * so it shows 2000 diamonds. New entries go to the end.
 */
const goldLog = ({ world }: Player): GoldEntry[] =>
  world.part('diamondWheel', () =>
    world.robots.slice(0, 6).map(({ name }, i): GoldEntry => {
      const [stake, rate] = [STAKES[i % STAKES.length]!, [1.2, 0.8, 2, 1.5, 5, 1][i]!];
      return [name, i % 2 ? WheelTicket.gold : Currency.diamond, rate, stake * rate];
    }),
  );
const sendLog = (player: Player): void =>
  player.send(5850, { logs: goldLog(player).map((entry) => JSON.stringify(entry)) });

/** The recharge, in yuan, that earns a spin. */
const SPIN_PRICE = 30;
const earnsSpins = ({ plan }: Run): boolean => plan.activityType === 'ChargeGoldTurn';
/** The spins left that the player has earned. On the other wheel he pays for each spin. */
const earnedSpins = (run: Run): number =>
  earnsSpins(run) ? Math.floor((run.progress.rechargeNum ?? 0) / SPIN_PRICE) - spun(run).count : 0;

/** Pays for a spin. Returns the item that has paid for it, or `undefined` if the player can't pay. */
function payStake(run: Run<GoldRow>, row: GoldRow, stake: number): number | undefined {
  // An earned spin isn't used up here but in spinGold, which raises spun, so a successful payStake
  // must be followed by one spinGold. Other stakes are refused on this wheel.
  if (earnsSpins(run))
    return stake === GoldStake.earned && earnedSpins(run) > 0 ? Currency.diamond : undefined;
  if (stake === GoldStake.item) return spend(run.player, row.costItem) ? WheelTicket.gold : undefined;
  return stake === GoldStake.diamonds && spend(run.player, row.costDiamonds) ? Currency.diamond : undefined;
}
/** Wins a multiple of the row's diamonds. */
function spinGold(run: Run<GoldRow>, row: GoldRow): { rate: number; diamonds: number } {
  // Counted here rather than at payment, so that the spins made by takeLeft count too.
  spun(run).count++;
  const fields = row.weight.split(',').map((pair) => pair.split(':').map(Number) as [number, number]);
  const [rate] = fields[pick(fields.map(([, weight]) => weight))]!;
  // A rate of 0.8 on a row of 300 diamonds gives 240. A spin paid with tickets uses the same base.
  return { rate, diamonds: Math.round(Number(row.costDiamonds.split(':')[1]) * rate) };
}
for (const type of ['GoldTurntable', 'ChargeGoldTurn'] as const)
  addRules<GoldRow>(type, {
    content: (run) => ({ draw: drawOf(run), remainNum: earnedSpins(run) }),
    operate(run, subId, op, kind) {
      const { player } = run;
      if (op === WheelOp.log) return sendLog(player);
      const row = run.row(subId);
      // The row and the run are tested before payStake, so a spin that can't take place costs
      // nothing.
      const paidWith = row && run.isPlayed ? payStake(run, row, kind) : undefined;
      if (!row || !paidWith) return;
      const { rate, diamonds } = spinGold(run, row);
      const places = new Map(
        row.posIndex.split(',').map((pair) => pair.split(':').map(Number) as [number, number]),
      );
      const rewards = [{ key: Currency.diamond, value: diamonds }];
      grant(player, rewards);
      // Each rate in weight needs a place in posIndex, or no slot would be found here.
      recordDraw(run, places.get(rate)!, rewards);
      const log = goldLog(player);
      log.push([roleOf(player).name, paidWith, rate, diamonds]);
      // Drops the oldest entries. With fewer than 20 the number is negative, which splice treats
      // as 0.
      log.splice(0, log.length - LINES);
      sendLog(player);
    },
    // The length is worked out once, before spinGold lowers the number of earned spins. On the
    // wheel where each spin is paid for, it is 0.
    takeLeft: (run) =>
      Array.from({ length: earnedSpins(run) }, () => [
        { key: Currency.diamond, value: spinGold(run, run.rows[0]!).diamonds },
      ]),
    paid: (run, { price }) => addRecharge(run, price),
    setLateGame(run) {
      // 9000 cents are 90 yuan, which make three spins at 30 each.
      if (earnsSpins(run)) addRecharge(run, 9000);
      else stock(run.player, `${WheelTicket.gold}:3`);
    },
  });

// ---- the whole server's wheel ----

/** Free draws each day. */
const FREE = 1;
/** The diamonds that each draw adds to the common pool. */
const SHARE = 20;
const poolOf = ({ world }: Player): { diamonds: number } =>
  world.part('wholeLottery', () => ({ diamonds: 88_888 }));
const today = (run: Run): { draws: number; free: number } => run.part('today', () => ({ draws: 0, free: 0 }));
const countRows = ({ plan }: Run): readonly NodeCfg[] => plan.promotion?.tables['wholeLotteryCount'] ?? [];

/**
 * The rewards for a number of draws have their own table, so countRows stands in for the run's
 * rows.
 */
const drawCounts = claims<WholeRangeCfg, NodeCfg>(
  (run, { count = 0 }) => today(run).draws >= count,
  countRows,
);
function payDraws({ player, rows: [first] }: Run, count: number, op: number): boolean {
  // The order in cost matters: tickets first, diamonds second. With the rows below, ten draws take
  // 10 tickets or 500 diamonds. Any other op leaves price undefined, and the payment fails.
  const [tickets, diamonds] = costs<Pair>(first!.cost);
  const price = op === WheelOp.ticketDraw ? tickets : op === WheelOp.draw ? diamonds : undefined;
  return !!price && spend(player, [{ key: price.key, value: price.value * count }]);
}

addRules<WholeRangeCfg>('WholeLottery', {
  ...drawCounts,
  content: (run) => ({
    draw: drawOf(run),
    num: poolOf(run.player).diamonds,
    todayNum: today(run).draws,
    freeNum: today(run).free,
    freeCount: FREE,
  }),
  operate(run, subId, op, kind) {
    // This method replaces the operate that is spread in from drawCounts, so claims must be passed
    // on explicitly.
    if (op === WheelOp.claim) return drawCounts.operate!(run, subId, op, kind);
    const count = kind === 10 ? 10 : 1;
    const isFree = count === 1 && today(run).free < FREE;
    // A free draw never reaches payDraws, so nothing is spent on it. A series of ten can't be
    // free.
    if (!run.isPlayed || !(isFree || payDraws(run, count, op))) return;
    if (isFree) today(run).free++;
    today(run).draws += count;
    const pool = poolOf(run.player);
    const rewards: Pair[] = [];
    let slot = 0;
    let prize: Draw['prize'];
    for (let i = 0; i < count; i++) {
      const row = run.rows[pick(run.rows.map(({ value = 1 }) => value))]!;
      // Each draw pays in before it can win. From 88,888 the pool grows to 88,908; a share of 20 %
      // is 17,781 after rounding down, and 71,127 stay for the next draw, even within the same
      // series.
      pool.diamonds += SHARE;
      // Overwritten by each draw, so a series records the place of its last one.
      slot = row.posIndex ?? 0;
      if (!row.share) {
        rewards.push(...costs<Pair>(row.reward));
        continue;
      }
      const diamonds = Math.floor((pool.diamonds * row.share) / 100);
      pool.diamonds -= diamonds;
      rewards.push({ key: Currency.diamond, value: diamonds });
      // Keeps only the largest win of a series; on a tie the earlier one stays.
      if (diamonds > (prize?.diamonds ?? 0)) prize = { rank: row.rank ?? 1, diamonds };
    }
    grant(run.player, rewards);
    recordDraw(run, slot, rewards, prize);
  },
  setLateGame({ player }) {
    stock(player, `${WheelTicket.whole}:12`);
  },
});

// ---- the wheel that gives points ----

interface ScoreRow extends NodeCfg {
  readonly reward: string;
  readonly costDiamond1: string;
  readonly costDiamond10: string;
  readonly convert: string;
  /**
   * The nth weight belongs to the nth reward, so both lists need the same length. The draw reads
   * this column, not showWeight.
   */
  readonly weight: string;
  readonly showWeight: string;
  readonly freeTime: number;
}
/**
 * The constant prizes is declared further down, so this may run only once the module has loaded.
 * Indexes 3 to 7 stay within its eight entries.
 */
const scoreLog = ({ world }: Player): DrawEntry[] =>
  world.part('scoreWheel', () =>
    world.robots.slice(0, 5).map(({ name }, i): DrawEntry => {
      const { key, value } = costs<Pair>(prizes[i + 3])[0]!;
      return [name, key, value];
    }),
  );

addRules<ScoreRow>('ScoreTurntable', {
  content: (run) => ({
    draw: drawOf(run),
    todayNum: today(run).draws,
    freeNum: today(run).free,
    logs: scoreLog(run.player),
  }),
  operate(run, subId, op, kind) {
    const { player } = run;
    const row = run.row(subId);
    if (!row || !run.isPlayed) return;
    const count = kind === 10 ? 10 : 1;
    const isFree = count === 1 && today(run).free < row.freeTime;
    const price = count === 1 ? row.costDiamond1 : row.costDiamond10;
    // A free draw goes ahead whatever op is; a paid one needs WheelOp.draw and enough diamonds.
    if (!isFree && !(op === WheelOp.draw && spend(player, price))) return;
    if (isFree) today(run).free++;
    today(run).draws += count;
    const [prizes, weights] = [costs<Pair>(row.reward), row.weight.split(',').map(Number)];
    const slots = Array.from({ length: count }, () => pick(weights));
    const rewards = slots.map((slot) => prizes[slot]!);
    // Points grow with the number of draws: with the row below, 10 for one and 100 for ten. They
    // are granted, but stay out of the recorded draw and the log.
    const points = costs<Pair>(row.convert).map(({ key, value }) => ({ key, value: value * count }));
    grant(player, [...rewards, ...points]);
    recordDraw(run, slots.at(-1)!, rewards);
    const log = scoreLog(player);
    log.unshift(...rewards.map(({ key, value }): DrawEntry => [roleOf(player).name, key, value]));
    // Setting a length of 20 on a shorter array would add empty places, hence the minimum. The
    // newest entries stand first, so the cut removes the oldest.
    log.length = Math.min(log.length, LINES);
  },
});

// ---- what runs ----

const plan = planner({ startDay: 11, duration: 8 });
addToken(WheelTicket.gold, TICKET_WORTH, ({ activityType }) => activityType === 'GoldTurntable');
// The 50 equals the diamond price of a single draw on this wheel, which one ticket replaces.
addToken(WheelTicket.whole, 50, ({ activityType }) => activityType === 'WholeLottery');
addToken(POINTS, 5, ({ activityType }) => activityType === 'LuckyTurntable');
// Tied to the shop rather than to the wheel that gives the points, because they are spent in the
// shop.
addToken(EXCHANGE_POINTS, 1, ({ activityType }) => activityType === 'ScoreTurntableShop');
/**
 * Other tables rely on these positions: the points wheel has one weight for each of the eight
 * entries, and the shared wheel takes the first five.
 */
const prizes = ['2:100000', '1003:10', '1006:5', '1007:5', '1008:20', '1009:5', '1102:2', '1103:2'] as const;

/** Groups of eight slots, each with a reward for winning all of them. `more` adds columns to the nth slot. */
const luckyRows = (
  firstId: number,
  finals: readonly string[],
  more: (nth: number) => object,
): TurntableCfg[] =>
  finals.flatMap((final, g) => [
    ...prizes.map((reward, i) => ({
      id: firstId + g * 10 + i,
      group: g + 1,
      turntableType: Random,
      reward,
      ...more(g * prizes.length + i),
    })),
    { id: firstId + g * 10 + 9, group: g + 1, turntableType: Final, reward: final },
  ]);

// At 10 points a spin, winning all eight slots and the final reward takes 80 points.
addPromotion(
  plan(
    2301,
    'LuckyTurntable',
    Module.activities,
    '幸运转盘',
    'xyzp',
    '充值获得幸运积分，转动转盘必得奖励，奖励不重复',
  ),
  { luckyTurntable: luckyRows(230_100, ['3101:1'], () => ({ cost: `${POINTS}:10` })) },
);
// The thresholds run on through both groups: 6 to 216 yuan for the first, 246 to 456 for the
// second.
addPromotion(
  plan(
    2302,
    'LuckyTurntableGroup',
    Module.bargains,
    '幸运连转',
    'fzzp',
    '抽中一轮的全部奖励，即可获得大奖并开启下一轮',
  ),
  { luckyTurntableGroup: luckyRows(230_200, ['3101:1', '3201:1'], (nth) => ({ value: 6 + nth * 30 })) },
);
addPromotion(
  plan(2303, 'ChargeLuckyTurn', Module.openingContests, '充值转盘', 'czxy', '累计充值获得抽奖次数，次次有奖'),
  {
    chargeLuckyTurn: luckyRows(230_300, ['1106:3'], (nth) => ({ value: 30 + nth * 50 })),
  },
);

const goldRow = (id: number, diamonds: number, costItem?: string): GoldRow => ({
  id,
  ...(costItem ? { costItem } : {}),
  costDiamonds: `${Currency.diamond}:${diamonds}`,
  // On average 94 % of the stake comes back.
  weight: '0.5:36,0.8:28,1:13,1.2:9,1.5:6,2:5,3:2,5:1',
  posIndex: '0.5:0,1.2:1,0.8:2,2:3,1:4,3:5,1.5:6,5:7',
});
addPromotion(
  plan(2304, 'GoldTurntable', Module.activities, '钻石转盘', 'zszp', '投入钻石转动转盘，最高可获得5倍返还'),
  {
    activityDiamondsTurntable: STAKES.map((diamonds, i) =>
      goldRow(230_401 + i, diamonds, `${WheelTicket.gold}:${diamonds / TICKET_WORTH}`),
    ),
  },
);
// A spin brings between 150 and 1500 diamonds, which is 0.5 to 5 times the 300 of its row.
addPromotion(
  plan(
    2305,
    'ChargeGoldTurn',
    Module.spendingRanks,
    '充值返钻',
    'czzs',
    `每累计充值${SPIN_PRICE}元可转动1次，返还钻石`,
  ),
  { activityDiamondsTurntable: [goldRow(230_501, 300)] },
);

// Five rewards of weight 100 and three shares of weights 1, 3 and 8 add up to 512, so the 20 %
// share comes up once in 512 draws on average. Steps of 3 around eight places give each row a
// place of its own, as 3 and 8 have no common factor.
addPromotion(
  plan(
    2306,
    'WholeLottery',
    Module.mergedServers,
    '全服转盘',
    'qmzp',
    '全服共享奖池，每次抽奖都会增加奖池钻石',
    {
      startDay: MERGE_DAY,
      dailyReset: 1,
    },
  ),
  {
    wholeLottery: [...prizes.slice(0, 5), undefined, undefined, undefined].map(
      (reward, i): WholeRangeCfg => ({
        id: 230_601 + i,
        rewardGroup: 1,
        posIndex: (i * 3) % 8,
        cost: `${WheelTicket.whole}:1,${Currency.diamond}:50`,
        value: reward ? 100 : [1, 3, 8][i - 5]!,
        ...(reward ? { reward } : { share: [20, 5, 1][i - 5]!, rank: i - 4 }),
      }),
    ),
    wholeLotteryCount: [1, 10, 30, 50].map((count, i) => ({
      id: 230_621 + i,
      count,
      reward: i % 2 ? `${WheelTicket.whole}:${i + 1}` : prizes[i + 2]!,
    })),
  },
);
// The weights add up to 100, so each is the chance of its prize in percent: 30 for 2:100000, 2 for
// 1103:2. Ten draws at once cost 900 diamonds, ten single ones 1000.
addPromotion(
  plan(2307, 'ScoreTurntable', Module.bargains, '积分转盘', 'jfzp', '每次抽奖可获得兑换积分', {
    dailyReset: 1,
  }),
  {
    activityIntegralDraw: [
      {
        id: 230_701,
        reward: prizes.join(','),
        costDiamond1: `${Currency.diamond}:100`,
        costDiamond10: `${Currency.diamond}:900`,
        convert: `${EXCHANGE_POINTS}:10`,
        weight: '30,20,15,12,10,8,3,2',
        showWeight: '30,20,15,12,10,8,3,2',
        freeTime: 1,
      } as ScoreRow,
    ],
  },
);
