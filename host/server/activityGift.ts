/*
 * Defines how several kinds of gift activity are sold, claimed and handed out, then adds the
 * promotions that use them. addRules ties a set of rules to a type name, and the plans further
 * down carry the same name along with their table rows. Packs handed out at once are counted in
 * progress.counts under the row's id, while gifts that are claimed after the payment are kept as
 * purchases with a bought and a claimed count. The bag with a chosen reward stands apart: its
 * state belongs to the player, and it works through entered, offers and answers instead of a run.
 */
import { Module } from '#core/jumps/modules';
import { PaySource } from '#activity/ActivityType';
import type { NodeCfg } from '#activity/records/rows';
import { type CostSource, costs } from '#core/items/costs';
import {
  type ChoiceRow,
  ChoiceType,
  type DirectGiftCfg,
  type LimitGiftCfg,
  type PackCfg,
  type RebateCfg,
  type RookieCfg,
  type TimeGiftCfg,
} from '#module/activityGift/tables';
import { addPromotion, planner } from './activity/plans.ts';
import { paidRows, type Purchase, purchasesOf, rowOffers } from './activity/rules.ts';
import { addRules, type Rules, type Run } from './activity/Run.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { rowsById } from '../world/tables.ts';
import { cashRebateFor, rebateFor, worthOf } from '../world/worth.ts';
import { award, grant, spend } from './bag.ts';

const [READY, CLAIMED] = [1, 2];

// ---- packs that are free, cost an item or cost money ----

const timesHad = ({ progress }: Run, id: number): number => progress.counts[id] ?? 0;
/**
 * A row without a limit has no room, because Number(undefined) is NaN and the comparison is then
 * false.
 */
const hasRoom = (run: Run, { id, limit }: NodeCfg): boolean => timesHad(run, id) < Number(limit);
const goodsOf = ({ giftReward, reward }: PackCfg): CostSource => giftReward ?? reward;
/**
 * Counts and grants without checking the limit, so callers must do that first: operate asks
 * hasRoom, and offers passes the count on to rowOffers.
 */
function hand(run: Run, row: PackCfg): void {
  run.progress.counts[row.id] = timesHad(run, row.id) + 1;
  grant(run.player, goodsOf(row));
}
/** "0" also means that there is no cost. */
const costIn = (cost: CostSource): CostSource => (cost === '0' ? '' : cost);
/**
 * The two activity types differ just in the names of their table fields, so those names are
 * parameters: one for the price in items and one for the order that is paid with money.
 */
const packs = (
  cost: 'cost' | 'price',
  order: 'giftRecharge' | 'rechargeId',
): Rules<PackCfg> & { setLateGame(run: Run<PackCfg>): void } => ({
  operate(run, subId) {
    const row = run.row(subId);
    // The order of the checks matters. spend comes last because it takes the cost, so a refused
    // row must have failed before it. A row with an order can't be taken here, or a pack sold for
    // money would be free.
    if (row && !row[order] && run.isPlayed && hasRoom(run, row) && spend(run.player, costIn(row[cost])))
      hand(run, row);
  },
  offers: (run) =>
    rowOffers(
      run,
      { order, goodsOf: (_, row) => goodsOf(row) },
      ({ id }) => timesHad(run, id),
      (row) => hand(run, row),
    ),
  // Uses up the second row, so the table needs at least two rows.
  setLateGame: (run) => void (run.progress.counts[run.rows[1]!.id] = Number(run.rows[1]!.limit)),
});
addRules('GoldOrChargeGift', packs('cost', 'giftRecharge'));
addRules('openServiceGift', packs('price', 'rechargeId'));

// ---- gifts that are claimed after the payment ----

const direct: Rules = {
  ...paidRows({ source: PaySource.directBuy }),
  // Leaves the first gift bought and claimed up to its limit, and the second one paid for but
  // still unclaimed. Both purchases must exist.
  setLateGame(run) {
    const [first, second] = purchasesOf(run);
    first!.buyCount = first!.recCount = Number(run.rows[0]!.limit);
    second!.buyCount = 1;
  },
};
// Both modules show the same type of activity, so the rules are registered once for each module.
for (const moduleId of [Module.directGifts, Module.limitedGifts]) addRules('DirectBuyGift', direct, moduleId);

/**
 * With a limit of 3, two bought and one claimed is READY. Two bought and two claimed gives 0, as
 * another can still be bought. Three of each is CLAIMED. An unclaimed purchase comes first, even
 * when the limit is reached.
 */
const stateOf = ({ buyCount, recCount }: Purchase, limit: number): number => {
  if (buyCount > recCount) return READY;
  return buyCount < limit ? 0 : CLAIMED;
};
/** The client finds what was bought under the negated id, and what was claimed of that under the id. */
addRules<LimitGiftCfg>('limitGift', {
  ...paidRows<LimitGiftCfg>({ order: 'rechargeId' }),
  // For row 330301 bought twice and claimed once, counts holds 2 under -330301 and 1 under 330301,
  // and its state is READY.
  content: (run) => ({
    counts: Object.fromEntries(
      purchasesOf(run).flatMap(({ id, buyCount, recCount }) => [
        [-id, buyCount],
        [id, recCount],
      ]),
    ),
    states: Object.fromEntries(
      purchasesOf(run).map((purchase) => [purchase.id, stateOf(purchase, run.row(purchase.id)!.count!)]),
    ),
  }),
});

// ---- offers for newcomers ----

const DAILY_GIFT = '1:50,2:20000,1003:10';
/**
 * Storing the day instead of a flag makes the gift available again on the next day without a
 * reset. The initial 0 matches no day of the table, whose days start at 1.
 */
const giftsOf = (run: Run): { takenOn: number } => run.part('gift', () => ({ takenOn: 0 }));
const rookieGifts = paidRows<RookieCfg>({ source: PaySource.rookieBuy, order: 'rechargeId', limit: 1 });
addRules<RookieCfg>('rookiesBuy', {
  ...rookieGifts,
  content: (run) => ({
    giftTaken: giftsOf(run).takenOn === run.day,
    states: Object.fromEntries(purchasesOf(run).map((purchase) => [purchase.id, stateOf(purchase, 1)])),
  }),
  /** The free gift is named by its day. */
  operate(run, id, op, kind) {
    // One message serves both kinds of gift. An id found in the table is a paid gift and goes to
    // the shared rules. Otherwise it must be today's number, so gifts of past or future days are
    // refused. The two can't collide, as the row ids start at 330610.
    if (run.row(id)) return rookieGifts.operate!(run, id, op, kind);
    if (id !== run.day || !run.isPlayed || giftsOf(run).takenOn === id) return;
    giftsOf(run).takenOn = id;
    award(run.player, DAILY_GIFT);
  },
  setLateGame(run) {
    const [first, second] = purchasesOf(run);
    first!.buyCount = first!.recCount = second!.buyCount = 1;
  },
});

// ---- points for purchases ----

const pointsOf = (run: Run): { point: number } => run.part('points', () => ({ point: 0 }));
/**
 * The count stops at the limit, but points and reward are given regardless. With a limit of 2, a
 * third payment leaves the count at 2 and still brings its points.
 */
function handRebate(run: Run<RebateCfg>, { id, limit, pointReward = 0, giftReward }: RebateCfg): void {
  run.progress.counts[id] = Math.min(Number(limit), timesHad(run, id) + 1);
  pointsOf(run).point += pointReward;
  grant(run.player, giftReward);
  run.player.send(5855, { id });
}
addRules<RebateCfg>('PointReward', {
  content: (run) => ({
    ...pointsOf(run),
    buyInfo: Object.entries(run.progress.counts).map(([key, value]) => ({ key: Number(key), value })),
  }),
  operate(run, subId) {
    const row = run.row(subId);
    if (!row || row.giftRecharge || !run.isPlayed || !hasRoom(run, row)) return;
    // Points are a threshold and not a currency: they are compared here but not deducted. A cost
    // of 100 becomes "1:100", and a row without a cost passes undefined to spend.
    if (pointsOf(run).point < (row.point ?? 0) || !spend(run.player, row.cost && `1:${row.cost}`)) return;
    handRebate(run, row);
  },
  offers: (run) =>
    rowOffers(
      run,
      { goodsOf: (_, { giftReward }) => giftReward },
      // A mail can't bring points, so purchases beyond the limit are handled here, too.
      () => 0,
      (row) => handRebate(run, row),
    ),
  /** The rewards that only need points. */
  takeLeft(run) {
    // Rows without a point threshold are left out, even free ones. The list is complete before the
    // counts change.
    const left = run.rows.filter(
      (row) =>
        row.point && !row.giftRecharge && !row.cost && pointsOf(run).point >= row.point && hasRoom(run, row),
    );
    // Marks the rewards as taken before returning them, so a second call finds nothing more. The
    // caller has to deliver what is returned.
    for (const { id } of left) run.progress.counts[id] = timesHad(run, id) + 1;
    return left.map(({ giftReward }) => giftReward);
  },
  // 350 points reach the rewards for 100 and 300, but not the one for 600.
  setLateGame: (run) => void (pointsOf(run).point = 350),
});

// ---- a bag with a reward of the player's choice ----

const choices = rowsById('rechargeChoise');
/**
 * A round's number is its position in this list plus 1, so the order of the table's rows decides
 * the order of the rounds.
 */
const rounds: readonly ChoiceRow[] = [...choices.values()].filter(({ type }) => type === ChoiceType.round);
/**
 * Used as both type and order of the offers, so the rounds are told apart by param alone. It
 * equals order(30) below.
 */
const BAG_ORDER = 1036;
/**
 * select is the id of a choice row, or 0 while nothing is chosen.
 */
const bagOf = (player: Player) =>
  player.part('selectGift', (isLateGame) => ({
    round: 1,
    select: isLateGame ? 101 : 0,
    nextTime: 0,
    /** What the player had chosen in the rounds that are paid for. */
    chosen: new Map<number, number>(),
  }));
function sendBag(player: Player): void {
  const { round, select, nextTime } = bagOf(player);
  player.send(8906, { round, select, nextTime });
}

export const entered: ServerModule['entered'] = sendBag;
/** A round is sold once. The next one begins at midnight. */
export const offers: ServerModule['offers'] = (player) => {
  const bag = bagOf(player);
  return rounds.map(({ reward }, i) => {
    const round = i + 1;
    // A function, because the bag's round can move on after the offers were built. The goods, in
    // contrast, are fixed when they are built.
    const isOpen = (): boolean => round === bag.round;
    // A round that isn't open shows what was chosen when it was paid for. Without such a choice
    // the id falls back to 0.
    const select = isOpen() ? bag.select : bag.chosen.get(round);
    const goods = [...costs(reward), ...costs(choices.get(select ?? 0)?.reward)];
    return {
      type: BAG_ORDER,
      param: round,
      order: BAG_ORDER,
      title: '自选礼包',
      isOpen,
      give() {
        // The choice must be stored before the bag is reset, since the reset clears select. The
        // round wraps around: with three rounds, 1 leads to 2 and 3 leads back to 1.
        bag.chosen.set(round, bag.select);
        award(player, goods);
        Object.assign(bag, { round: (round % rounds.length) + 1, select: 0, nextTime: clock.midnight(1) });
        sendBag(player);
      },
      goods,
    };
  });
};
export const answers: ServerModule['answers'] = {
  c_6712(player, id) {
    const row = choices.get(id);
    // Rows of type round and choices whose day hasn't come are ignored. The bag is sent in either
    // case, so the client shows the choice that really counts.
    if (row?.type === ChoiceType.choice && clock.day >= row.day!) bagOf(player).select = id;
    sendBag(player);
  },
};

// ---- what runs ----

const plan = planner({ startDay: 10, duration: 7 });
/**
 * The position in the list gives the order: 1 yuan is 1031, 6 yuan is 1033 and 648 yuan is 1042. A
 * price that isn't listed would silently give 1030, so new wares must use one of these prices.
 */
const order = (yuan: number): number =>
  1031 + [1, 3, 6, 12, 18, 30, 68, 98, 128, 198, 328, 648].indexOf(yuan);

/** Name, price in diamonds, price in yuan, limit and contents. */
const wares = [
  ['每日补给', 0, 0, 1, '1:50,2:20000'],
  ['强化礼包', 100, 0, 3, '1003:50'],
  ['女神礼包', 0, 6, 2, '1008:15,1014:10'],
  ['宝石礼包', 200, 0, 3, '1300:30'],
  ['符文礼包', 0, 12, 2, '1017:60,1231:10'],
  ['召唤礼包', 0, 30, 2, '3352:10,1:300'],
  ['神装礼包', 500, 0, 1, '1004:3,1009:20'],
  ['至尊礼包', 0, 68, 1, '1004:5,1005:2,1110:3'],
  ['传世礼包', 0, 198, 1, '3101:1,1005:5,1110:10'],
] as const;
/**
 * A price in yuan takes precedence over one in diamonds. A free ware gives 0.
 */
const rebateOf = (diamonds: number, yuan: number, goods: string): number =>
  yuan ? cashRebateFor(yuan, goods) : diamonds && rebateFor(diamonds, goods);
// Spreading 0 adds nothing, so the free ware has neither cost nor giftRecharge and operate hands
// it out directly. Ids follow from the position in the list, and progress is counted under them,
// so inserting a ware in the middle shifts the ids of those after it.
addPromotion(
  plan(3301, 'GoldOrChargeGift', Module.bargains, '超值礼包', 'czli', '每日超值礼包', { dailyReset: 1 }),
  {
    goldOrChargeGift: wares.map(([name, diamonds, yuan, limit, reward], i): PackCfg => ({
      id: 330_101 + i,
      name,
      limit,
      reward,
      gifValue: rebateOf(diamonds, yuan, reward),
      ...(diamonds && { cost: `1:${diamonds}` }),
      ...(yuan && { giftRecharge: order(yuan) }),
    })),
  },
);
// The same wares under the field names of the other type. Here a free ware has the price "0",
// which costIn turns into no cost, and wares without a price in yuan get a rechargeId of 0, which
// operate treats as no order.
addPromotion(
  plan(3302, 'openServiceGift', Module.openingContests, '开服超值', 'kfcz', '开服超值礼包', {
    dailyReset: 1,
  }),
  {
    openServiceGift: wares.map(([, diamonds, yuan, limit, reward], i): PackCfg => ({
      id: 330_201 + i,
      price: diamonds ? `1:${diamonds}` : '0',
      rechargeId: yuan && order(yuan),
      limit,
      reward,
      rebateShow: rebateOf(diamonds, yuan, reward),
    })),
  },
);

/**
 * Name, price in yuan, limit and contents.
 */
const limited = [
  ['初阶特惠礼包', 6, 3, '1003:50,1006:10,1007:10'],
  ['进阶特惠礼包', 18, 2, '1008:20,1014:10,1:180'],
  ['高阶特惠礼包', 30, 2, '1102:5,1103:5,1009:10'],
  ['豪华特惠礼包', 68, 1, '1038:10,1004:5,1:680'],
  ['至尊特惠礼包', 128, 1, '3101:1,1005:3,1110:5'],
] as const;
// originalCost adds a hundredth of the contents' worth to the price: 18 yuan and a worth of 3000
// would give "48:1".
addPromotion(plan(3303, 'limitGift', Module.openingContests, '限购礼包', 'kfxl', '开服限购礼包'), {
  limitGift: limited.map(([name, yuan, count, reward], i): LimitGiftCfg => ({
    id: 330_301 + i,
    name,
    count,
    reward,
    rechargeId: order(yuan),
    originalCost: `${Math.round(yuan + worthOf(reward) / 100)}:1`,
  })),
});

const boxes = [
  ['青铜礼盒', 3, '1003:30,1006:10,2:50000'],
  ['白银礼盒', 6, '1007:20,1008:10,2:100000'],
  ['黄金礼盒', 18, '1009:20,1010:10,1102:2'],
  ['钻石礼盒', 30, '1038:5,1103:3,1004:3'],
  ['至尊礼盒', 68, '3201:1,1005:3,1110:5'],
] as const;
addPromotion(
  plan(3304, 'DirectBuyGift', Module.directGifts, '直购礼包', 'zglb', '每款礼盒限时直购，买到就是赚到'),
  {
    directBuyGift: boxes.map(([name, yuan, reward], i): DirectGiftCfg => ({
      id: 330_401 + i,
      name,
      gifValue: worthOf(reward),
      reward,
      giftRecharge: order(yuan),
      limit: 1,
    })),
  },
);

/**
 * Price in yuan, limit and contents. The position also picks the picture, from xslb_show_1 to
 * xslb_show_4.
 */
const shows = [
  [12, 2, '1007:20,1008:10,1014:5'],
  [30, 2, '1102:5,1103:5,1:300'],
  [68, 1, '1038:10,1009:30,1004:5'],
  [128, 1, '3101:1,1005:3,1110:5'],
] as const;
addPromotion(plan(3305, 'DirectBuyGift', Module.limitedGifts, '限时礼包', 'xslb', '限时特卖'), {
  limitTimeGift: shows.map(([yuan, limit, reward], i): TimeGiftCfg => ({
    id: 330_501 + i,
    reward,
    limit,
    giftRecharge: order(yuan),
    res: `xslb_show_${i + 1}`,
  })),
});

/**
 * Price in yuan, contents on odd days and contents on even days.
 */
const rookie = [
  [1, '1003:20,2:50000', '1:60,1014:5'],
  [6, '1006:20,1007:20', '1008:10,1009:10'],
  [30, '1102:5,1103:2', '1038:5,1010:10'],
] as const;
addPromotion(plan(3306, 'rookiesBuy', Module.activities, '新手特惠', 'xsth', '新手专享特惠'), {
  rookiesBuy: Array.from({ length: 7 }, (_, i) => i + 1).flatMap((day) =>
    rookie.map(([yuan, odd, even], i): RookieCfg => {
      const reward = day % 2 ? odd : even;
      // The second gift of day 3 gets the id 330631. Its picture number is (3 + 1) % 6 + 1 = 5, so
      // the pictures rotate from day to day.
      return {
        id: 330_600 + day * 10 + i,
        day,
        rebate: cashRebateFor(yuan, reward),
        reward,
        rechargeId: order(yuan),
        showItem: `xslb_show_${((day + i) % 6) + 1}`,
        title: `czxg_txt_lb${i + 1}`,
      };
    }),
  ),
});

const free = (pointReward: number, giftReward: string): Partial<RebateCfg> => ({
  limit: 1,
  pointReward,
  giftReward,
});
/**
 * Bought up to their limits, the first six rows bring 20 + 150 + 300 + 200 + 800 + 900 = 2370
 * points, enough for the last reward at 2000. Without paying money 470 can be reached, which
 * covers the rewards at 100 and 300.
 */
const rebates: Partial<RebateCfg>[] = [
  free(20, '2:50000,1003:10'),
  { cost: 100, limit: 3, pointReward: 50, giftReward: '1003:30,1006:5' },
  { cost: 300, limit: 2, pointReward: 150, giftReward: '1007:20,1008:10' },
  { giftRecharge: order(6), limit: 2, pointReward: 100, giftReward: '1102:1,1014:5' },
  { giftRecharge: order(30), limit: 2, pointReward: 400, giftReward: '1103:5,1:300' },
  { giftRecharge: order(68), limit: 1, pointReward: 900, giftReward: '1038:10,1004:3', point: 500 },
  ...(
    [
      [100, '1006:20'],
      [300, '1102:3'],
      [600, '1103:5'],
      [1200, '1038:10'],
      [2000, '3101:1'],
    ] as const
  ).map(([point, giftReward]) => ({ ...free(0, giftReward), point })),
];
addPromotion(
  plan(3307, 'PointReward', Module.bargains, '积分返利', 'jffl', '购买礼包获得积分，积分达标即可领取好礼'),
  {
    integralRebate: rebates.map((row, i) => ({ ...row, id: 330_701 + i }) as RebateCfg),
  },
);
