import { Module } from '#core/jumps/modules';
import type { LevelGoodsCfg } from '#activity/parts/levelShop';
import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { OutfitCfg } from '#module/festivalSpecial/giftShop';
import type { WishCfg } from '#module/wish/tables';
import { crossSources } from './activity/crossActivities.ts';
import { addFestivalTab, type FestivalHallId, MID_AUTUMN } from './activity/festivals.ts';
import { dateText, timesOf } from './activity/plans.ts';
import { addRules, runsOf } from './activity/Run.ts';
import { CROSS_GROUP } from '../content/activityRank.ts';
import { festivalToken } from '../content/festival.ts';
import { wishRules } from './wish.ts';

// ---- the wishes of the full moon ----

/** Yuan, what is free then, what can be bought then, and its price in diamonds, which is below that of other shops. */
const wishes: readonly (readonly [yuan: number, free: string, paid: string, diamonds: number])[] = [
  [6, '1003:20', '1102:4', 60],
  [30, '1006:10', '1102:8', 120],
  [68, '1007:10', '1103:2', 180],
  [128, '1008:10', '1103:4', 280],
  [198, '1009:10', '1038:2', 400],
  [328, '1010:10', '1038:5', 600],
  [648, '1038:5', '3206:1', 1000],
];
const pair = (text: string) => costs<Pair>(text);
addFestivalTab<WishCfg>({
  activityType: 'HolidayWish',
  uiType: 'HolidayWishMid',
  activityName: '中秋心愿',
  startDay: MID_AUTUMN,
  icon: 'activity_btn_zqxy',
  desc: '累计充值达到指定金额，免费领取奖励，还可优惠购买另一件',
  sortId: 18,
  halls: [Module.festival],
  table: 'holidayWish',
  rows: () =>
    wishes.flatMap(([yuan, free, paid, diamonds]) => [
      { rechargeId: yuan * 100, itemKVData: pair(free) },
      { rechargeId: yuan * 100, itemKVData: pair(paid), priceKVData: [{ key: 1, value: diamonds }] },
    ]),
});
addRules(
  'HolidayWish',
  wishRules(({ priceKVData }) => !priceKVData),
  Module.festival,
);

// ---- the national day ----

addFestivalTab<OutfitCfg>({
  activityType: 'DirectBuyGift',
  uiType: 'DirectBuyGiftNation',
  activityName: '国庆礼包',
  icon: 'activity_btn_gqlb',
  desc: '国庆限定装扮，限量直购',
  sortId: 19,
  halls: [Module.festival],
  table: 'activityDirectBuy',
  rows: () => [
    { giftRecharge: 1036, reward: '3204:1,1:300', limit: 1, res: '4,8,3' },
    { giftRecharge: 1037, reward: '3208:1,1:680', limit: 1 },
    { giftRecharge: 1038, reward: '3103:1,1:980', limit: 1 },
    { giftRecharge: 1033, reward: `${festivalToken(700)}:20,1:60`, limit: 5 },
    { giftRecharge: 1034, reward: `${festivalToken(700)}:50,1:120`, limit: 5 },
  ],
});

const goods = ['1003:20', '1006:10', '1008:10', '1102:1', '1009:10', '1103:1', '1010:10', '1038:1'];
const FLOORS = ['第一层', '第二层', '第三层', '第四层'];
const PER_FLOOR = 4;
/** What opens the next floor. All goods of the floors before it cost more. */
const FLOOR_COST = 80;
const floors = (hall: FestivalHallId): Omit<LevelGoodsCfg, 'id'>[] =>
  FLOORS.flatMap((name, floor) =>
    Array.from({ length: PER_FLOOR }, (_, i) => ({
      level: floor + 1,
      name,
      need: floor * FLOOR_COST,
      limit: 1 + (i % 3),
      itemId: goods[(floor * 2 + i) % goods.length]!,
      price: `${festivalToken(hall)}:${(floor + 1) * 5 + 5 * i}`,
      ...(i ? {} : { sweepReward: `1103:${floor + 1},1:${100 * (floor + 1)}` }),
    })),
  );
addFestivalTab<LevelGoodsCfg>({
  activityType: 'TreasureTargetTaskShop',
  activityName: '节日秘宝',
  icon: 'activity_btn_jrmb',
  desc: '消耗节日信物，逐层开启秘宝商店',
  sortId: 20,
  halls: [Module.festival, Module.christmas, Module.springFestival],
  table: 'themeShop',
  rows: floors,
});

// ---- the new year's ranking between servers ----

crossSources.push((player) => {
  const festival = runsOf(player).find(({ plan }) => plan.moduleId === Module.newYear)?.plan;
  if (!festival) return [];
  const { start, end } = timesOf(festival);
  return [
    {
      id: 90_703,
      moduleId: Module.newYear,
      activityType: 1,
      activityGroup: CROSS_GROUP,
      activityName: '元旦消费榜',
      des: '与各服勇者比拼消费，迎接新年',
      icon: 'activity_btn_ydxf',
      activityStartTime: dateText(start),
      activityEndTime: dateText(end),
    },
  ];
});
