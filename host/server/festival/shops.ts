/*
 * Puts the festivals' shops into their halls: an exchange for the hall's token, rewards for
 * accumulated recharge, things to wear, and packs for money. Each part builds its rows from a list
 * or function and registers them for the halls that have it. EXCHANGES ties two parts together:
 * its halls get the exchange, and also direct purchase packs containing the token which the
 * exchange takes. Only the direct purchases have rules here; they take over those of paidRows and
 * add free packs, whose state lives in the run's progress.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { PaySource } from '#activity/ActivityType';
import { HOLIDAYS } from '#activity/hall/festivals';
import type { NodeCfg } from '#activity/records/rows';
import type { SaleCfg } from '#module/festival/sale/saleRows';
import { addFestivalTab, type FestivalHallId, MID_AUTUMN } from '../activity/festivals.ts';
import { paidRows, purchasesOf } from '../activity/rules.ts';
import { addRules } from '../activity/Run.ts';
import { addToken } from '../activity/tokens.ts';
import { festivalToken } from '../../content/festival.ts';
import { tierRewards } from '../../content/activityParts.ts';
import { grant } from '../bag.ts';

// What festivals sell: for their own item, for money, and for having recharged so much.

const EXCHANGES = [
  Module.monthHonour,
  Module.firstSnow,
  Module.springSun,
  Module.summerDays,
  Module.christmas,
  Module.springFestival,
  Module.lanternFestival,
  Module.whiteDay,
  Module.cherryBlossom,
  Module.labourDay,
  Module.dragonBoat,
  Module.carnival,
  Module.summerFestival,
] as const;

// ---- exchange ----

/** Reward, price in the festival's item, limit. */
const goods: readonly (readonly [string, number, number])[] = [
  ['3106:1', 120, 1],
  ['3204:1', 80, 1],
  ['1103:1', 15, 10],
  ['1102:1', 15, 10],
  ['1038:1', 30, 3],
  ['1010:1', 8, 20],
  ['1009:1', 5, 20],
  ['1008:2', 4, 50],
  ['1003:10', 2, 99],
  ['2:10000', 1, 99],
];
// Module.festival is added by hand: its exchange is a separate tab with its own start day, but it
// needs its token as well.
for (const hall of [...EXCHANGES, Module.festival])
  addToken(festivalToken(hall), 1, ({ moduleId }) => moduleId === hall);
const exchange = {
  activityType: 'ActivityLimitChange',
  activityName: '限时兑换',
  icon: 'activity_btn_xsdh',
  desc: '使用节日信物兑换珍稀道具，数量有限',
  table: 'activityLimitChange',
  // Goods, prices and limits are the same in each hall; only the currency differs. The third row,
  // for example, costs 15 of the hall's token and has a limit of 10.
  rows: (hall: FestivalHallId) =>
    goods.map(([reward, price, limit]) => ({ reward, cost: `${festivalToken(hall)}:${price}`, limit })),
} as const;
addFestivalTab({ ...exchange, sortId: 3, halls: EXCHANGES });
addFestivalTab({
  ...exchange,
  uiType: 'LimitChangeMid',
  activityName: '中秋兑换',
  startDay: MID_AUTUMN,
  sortId: 16,
  halls: [Module.festival],
});

// ---- accumulated recharge ----

const recharge = {
  activityType: 'ManyCharge',
  activityName: '累充大奖',
  icon: 'activity_btn_ljcz',
  desc: '活动期间累计充值达到指定金额，即可领取丰厚奖励',
  table: 'activityDiamonds',
  // Amounts and tierRewards are paired by position, so a seventh amount needs a seventh reward
  // there; the `!` would hide its absence.
  rows: () =>
    [30, 98, 198, 328, 648, 998].map((diamondNumber, i) => ({ diamondNumber, reward: tierRewards[i]! })),
} as const;
addFestivalTab({
  ...recharge,
  sortId: 4,
  halls: HOLIDAYS,
});
addFestivalTab({
  ...recharge,
  uiType: 'ManyChargeNation',
  activityName: '国庆累充',
  sortId: 17,
  halls: [Module.festival],
});

// ---- things to wear ----

addFestivalTab<SaleCfg>({
  activityType: 'GoldOrChargeGift',
  activityName: '节日时装',
  icon: 'activity_btn_jrsz',
  desc: '节日限定装扮',
  sortId: 5,
  halls: [
    Module.christmas,
    Module.springFestival,
    Module.lanternFestival,
    Module.whiteDay,
    Module.springOuting,
    Module.cherryBlossom,
    Module.labourDay,
    Module.summerFestival,
  ],
  table: 'goldOrChargeGift',
  // The first two are bought with a payment order, the third with 680 diamonds.
  rows: () => [
    { giftReward: '3103:1,1:300', giftRecharge: 1037, limit: 1 },
    { giftReward: '3206:1,1:680', giftRecharge: 1038, limit: 1 },
    { giftReward: '3208:1', cost: '1:680', limit: 1 },
  ],
});

// ---- packs ----

const isFree = ({ giftRecharge }: NodeCfg): boolean => !giftRecharge;
/**
 * Kept in a constant because `operate` below overrides the spread one and still passes paid packs
 * on to it.
 */
const sold = paidRows({ source: PaySource.giftShop });

/** Packs for money; those without a price are given away once. */
addRules('DirectBuyGift', {
  ...sold,
  // Paid packs go out as purchase records, free ones as states, so no row appears in both.
  content: (run) => ({
    info: purchasesOf(run).filter(({ id }) => !isFree(run.row(id)!)),
    states: Object.fromEntries(
      run.rows.filter(isFree).map(({ id }) => [id, run.progress.states[id] ?? RewardState.ready]),
    ),
  }),
  operate(run, subId, op, kind) {
    const row = run.row(subId);
    if (!row) return;
    if (!isFree(row)) return sold.operate!(run, subId, op, kind);
    const { states, counts } = run.progress;
    if (states[subId] === RewardState.claimed) return;
    // Set before the grant, so a second request for the same free pack stops at the check above.
    states[subId] = RewardState.claimed;
    counts[subId] = 1;
    grant(run.player, row.reward);
  },
  setLateGame(run) {
    const [first, second] = purchasesOf(run).filter(({ id }) => !isFree(run.row(id)!));
    // Sells out the first paid pack; the second gets one purchase, with recCount left alone. This
    // needs at least two paid packs in the hall, and the rows below give five.
    first!.buyCount = first!.recCount = Number(run.row(first!.id)!.limit);
    second!.buyCount = 1;
  },
});

/** Halls whose rows can show a free pack. */
const WITH_FREE_PACK: readonly number[] = [
  Module.lanternFestival,
  Module.whiteDay,
  Module.springOuting,
  Module.cherryBlossom,
  Module.labourDay,
  Module.godsDay,
  Module.dragonBoat,
  Module.carnival,
  Module.summerFestival,
];
const isExchanged = (hall: number): boolean => (EXCHANGES as readonly number[]).includes(hall);
addFestivalTab<NodeCfg>({
  activityType: 'DirectBuyGift',
  activityName: '直购礼包',
  icon: 'activity_btn_jrzg',
  desc: '超值礼包，限量直购',
  sortId: 6,
  halls: [...EXCHANGES, Module.springOuting, Module.godsDay],
  table: 'activityDirectBuy',
  rows(hall) {
    // The comma belongs to the token, so a hall without an exchange, such as springOuting, gets
    // `1:30,1003:20` with nothing in front.
    const token = (count: number) => (isExchanged(hall) ? `${festivalToken(hall)}:${count},` : '');
    // Has no giftRecharge, which is what makes isFree treat the row as free.
    const free = { reward: `${token(2)}1003:10`, limit: 1 };
    const packs = [
      { giftRecharge: 1032, reward: `${token(10)}1:30,1003:20`, limit: 5 },
      { giftRecharge: 1033, reward: `${token(20)}1:60,1102:1`, limit: 5 },
      { giftRecharge: 1036, reward: `${token(100)}1:300,1103:3,1009:5`, limit: 3 },
      { giftRecharge: 1039, reward: `${token(350)}1:980,1103:10,1038:1`, limit: 2 },
      { giftRecharge: 1042, reward: `${token(2500)}1:6480,3101:1,1103:50`, limit: 1 },
    ];
    return WITH_FREE_PACK.includes(hall) ? [free, ...packs] : packs;
  },
});
