/*
 * Builds the tables of five activities while the module loads and registers each of them with
 * `addPromotion`: a board of 26 cells, a mall, a card shop, a ranking and gift packs. They share
 * one planner, and the mall and card shop point to the board through `relationId`. Row ids are the
 * plan's id times 1000 plus an offset, so the rows of two plans can't collide. The board and the
 * mall give cards that the card shop takes as its price, and the tokens added near the end name
 * the activity that takes each item.
 */
import { Module } from '#core/jumps/modules';
import type { ActivityKey } from '#activity/ActivityType';
import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import {
  type BoardCfg,
  CARD_GOODS,
  type CardShopCfg,
  type MallCfg,
  type SpeedRankCfg,
} from '#module/speedTurn/tables';
import { addPromotion, planner, type Promotion } from './plans.ts';
import { CARDS, SpeedItem } from '../../content/speedTurn.ts';
import { addToken } from './tokens.ts';

/** The activities of the speed turntable's hall. */
export const PlanId = { board: 50_101, mall: 50_102, cards: 50_103, rank: 50_104, packs: 50_105 } as const;

const promotion = planner({ startDay: 10, duration: 14 });
const plan = (
  id: number,
  type: ActivityKey,
  name: string,
  icon: string,
  more?: Partial<Promotion>,
): Promotion => promotion(id, type, Module.speedTurn, name, icon, '', more);

/** The cells from the first on; a card stands on every fifth of them. */
const cells = ['1003:10', '2:50000', '', '1006:3', '16:10'];
const others = ['1007:2', '2:80000', '', '1008:5', '1009:2'];
const lands = ['风铃谷', '露珠湖', '古树林', '篝火原', '晨曦峰'];
/**
 * The third cell of each five takes a card: `i` 12 gives `CARDS[2]`. The rest switch between the
 * two lists every five cells, so `i` 8 reads `others[3]`, which is '1008:5'. The 26th cell starts
 * the lands over, because 25 / 5 is 5 and 5 % 5 is 0.
 */
const board = Array.from({ length: 26 }, (_, i): BoardCfg => {
  const card = i % 5 === 2 ? CARDS[Math.floor(i / 5)] : undefined;
  const [goods] = card
    ? [{ key: card, value: 1 }]
    : costs<Pair>((i % 10 < 5 ? cells : others)[i % 5] || '1003:10');
  const { key, value } = goods!;
  return {
    id: PlanId.board * 1000 + i + 1,
    pos: i + 1,
    itemName: lands[Math.floor(i / 5) % 5]!,
    rewardKv: [{ key, value }],
    ...(!card && { improveList: [value * 2, value * 3], qualityList: [5, 6] }),
  };
});
addPromotion(plan(PlanId.board, 'SpeedTurntable', '极速转盘', 'jszp'), { speedTurntable: board });

/** What each cell of the mall opens. */
const ways = ['2,3,4', '5,6', '7', '8,9', '10', '11', '12', '13', '14', '15', '16', '17', '18', '19'];
/** The popup with the speed items names the mall as a way to get them. */
const gears = `${SpeedItem.gear}:2`;
const goods = ['1003:20', '1006:10', '', '1007:5', '1008:10', '', '1102:1', gears, '1103:1', ''];
/**
 * Both tabs walk through the same goods, the second one entry ahead. Prices rise by 20 every four
 * rows and double on the second tab: `i` 5 costs 40 there on tab 1 and 80 on tab 2.
 */
const mall = [1, 2].flatMap((tab) =>
  Array.from({ length: 19 }, (_, i): MallCfg => {
    const reward = goods[(i + tab - 1) % goods.length];
    const card = CARDS[(i + tab) % CARDS.length]!;
    return {
      id: PlanId.mall * 1000 + tab * 100 + i + 1,
      tab,
      grid: i + 1,
      pos: ways[i] ?? '',
      limit: i < 9 ? 5 : 2,
      priceKv: [{ key: 16, value: (20 + Math.floor(i / 4) * 20) * tab }],
      ...(reward ? { reward } : { type: CARD_GOODS, condition: card, reward: `${card}:2` }),
    };
  }),
);
addPromotion(plan(PlanId.mall, 'SpeedTurntableStore', '积分商城', 'jfsc', { relationId: PlanId.board }), {
  speedTurntableStore: mall,
});

const shelf = ['1003:10', '1006:10', '1102:1', '1103:2', '3101:1'];
const shop = CARDS.flatMap((card, t): CardShopCfg[] => {
  // `own` is the price in the tab's own card and `other` the price in the card before it. The
  // first tab has no card before it, so its third row asks for its own card alone.
  const row = (
    n: number,
    own: number,
    more: Pick<CardShopCfg, 'limit' | 'item' | 'unlockItem'>,
    other = 0,
  ): CardShopCfg => {
    // `price` is written from these pairs, so the two forms of the price can't differ.
    const priceKv = [
      { key: card, value: own },
      ...(other && t ? [{ key: CARDS[t - 1]!, value: other }] : []),
    ];
    return {
      id: PlanId.cards * 1000 + (t + 1) * 100 + n,
      tab: t + 1,
      price: priceKv.map(({ key, value }) => `${key}:${value}`).join(','),
      priceKv,
      ...more,
    };
  };
  // The last card has no next one, so its tab ends after three rows. The fifth row unlocks a card
  // instead of giving an item, and starts with the third tab.
  const next = CARDS[t + 1];
  return [
    row(1, 2, { limit: 10, item: shelf[t]! }),
    row(2, 1, { limit: 20, item: `${SpeedItem.gear}:${t + 1}` }),
    row(3, 2, { limit: 3, item: shelf[(t + 1) % 5]! }, 1),
    ...(next ? [row(4, 3, { limit: 5, item: `${next}:1` })] : []),
    ...(next && t >= 2 ? [row(5, 3, { limit: 1, unlockItem: next })] : []),
  ];
});
addPromotion(plan(PlanId.cards, 'SpeedTurntableCardShop', '卡片商店', 'kpsd', { relationId: PlanId.board }), {
  speedTurntableCardShop: shop,
});

const prizes = ['3101:1,1103:5', '1103:5,1102:5', '1103:3,1102:3', '1102:3,1006:20', '1006:20,1003:50'];
const bands = ['1,1', '2,2', '3,3', '4,10', '11,20'];
const limits = [3000, 2500, 2000, 1000, 300];
/**
 * `bands`, `limits` and `prizes` belong together by index. The extra rows repeat the first three
 * bands in `extraOf`, and their ids start at 11 to stay clear of the five above.
 */
const rank: SpeedRankCfg[] = [
  ...bands.map((score, i) => ({
    id: PlanId.rank * 1000 + i + 1,
    score,
    limit: limits[i]!,
    num: 20,
    desc: '积分达到{0}',
    rankReward: prizes[i]!,
  })),
  ...bands.slice(0, 3).map((extraOf, i) => ({
    id: PlanId.rank * 1000 + i + 11,
    extraOf,
    limit: 5000,
    desc: '积分达到{0}',
    rankReward: `1:${500 - 100 * i}`,
  })),
];
addPromotion(plan(PlanId.rank, 'SpeedTurntableRank', '积分排行', 'jfph'), { speedTurntableRank: rank });

for (const [itemId, diamonds] of [
  [SpeedItem.dice, 20],
  [SpeedItem.gear, 20],
  [SpeedItem.core, 100],
] as const)
  addToken(itemId, diamonds, ({ id }) => id === PlanId.board);
// Each card is worth 10 diamonds more than the one before: 10, 20, 30 and so on.
for (const [i, card] of CARDS.entries()) addToken(card, 10 * (i + 1), ({ id }) => id === PlanId.cards);
// The first pack has no order: its 0 is falsy, so the spread leaves `giftRecharge` out. It also
// has a limit of 1 instead of 3.
addPromotion(plan(PlanId.packs, 'DirectBuyGift', '直购礼包', 'zglb'), {
  directBuyGift: [0, 1032, 1033, 1034, 1035, 1036].map((giftRecharge, i) => ({
    id: PlanId.packs * 1000 + i + 1,
    limit: i ? 3 : 1,
    reward: `${SpeedItem.core}:${i + 1},${SpeedItem.dice}:${i + 1},1003:${10 * (i + 1)}`,
    ...(giftRecharge && { giftRecharge }),
  })),
});
