/*
 * Builds the data of the holy land from one list of twelve signs. Each sign becomes a chapter of
 * lands, and the same list gives the shop rows, star boxes, landscapes and titles, all numbered by
 * the sign's position. The star boxes count the finished lands, so `lands` must exist before
 * `tables` is built. Reordering the signs therefore renumbers lands, chapters, shop rows and
 * pictures together, and the land numbers written in the openings would then point elsewhere.
 */
import { Module } from '#core/jumps/modules';
import { type Condition, costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import type { GodSacShopRow, StarBoxRow, TokenZodiacRow, ZodiacRow } from '#module/holyLand/tables';
import type { PlaceName } from '#art/choices';
import type { Content } from '../Content.ts';
import { SHARD } from './goddess.ts';
import { BLUEPRINT, jewelryId } from './goddessGear.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';

/** The signs, each with its goddess, the level that unlocks it, and its landscape. */
const signs: readonly (readonly [name: string, goddess: number, open: string, place: PlaceName])[] = [
  ['白羊宫', 3, '', 'holyLand'],
  ['金牛宫', 2, 'LEVEL:36', 'meadow'],
  ['双子宫', 8, 'LEVEL:40', 'garden'],
  ['巨蟹宫', 4, 'LEVEL:45', 'island'],
  ['狮子宫', 9, 'LEVEL:50', 'desert'],
  ['处女宫', 7, 'LEVEL:55', 'temple'],
  ['天秤宫', 1, 'LEVEL:60', 'autumn'],
  ['天蝎宫', 12, 'LEVEL:66', 'ember'],
  ['射手宫', 5, 'LEVEL:72', 'moon'],
  ['摩羯宫', 6, 'LEVEL:78', 'snow'],
  ['水瓶宫', 11, 'LEVEL:84', 'sea'],
  ['双鱼宫', 10, 'LEVEL:90', 'stars'],
];
/**
 * Six lands make a route, the last of them a boss. A chapter has three routes, but the final
 * chapter only two.
 */
const [ROUTE, ROUTES, LAST_ROUTES] = [6, 3, 2];
/**
 * Land ids count in steps of this number, which works without gaps because only the final chapter
 * is shorter. Eleven chapters of 18 and one of 12 give ids 1 to 210.
 */
const LANDS = ROUTE * ROUTES;
export const HOLY_MAP = 1801;
/** The VIP level from which lands can be swept. */
export const SWEEP_VIP = 2;
/**
 * Ordinary lands take monsters 1 to 5 in turn, and bosses take 701 to 710.
 */
const [FIRST_MONSTER, FIRST_BOSS] = [1, 701];
/** How many levels a hero who is an even match for a land's defenders has gained, in all job stages. */
export const levelOfLand = (landId: number): number => 26 + 13 * landId;

const lands = signs.flatMap(([sign, goddessId, open], at) =>
  Array.from({ length: at < signs.length - 1 ? LANDS : ROUTE * LAST_ROUTES }, (_, i): ZodiacRow => {
    // Ids start at 1 and run on through the chapters: the sixth land of the fourth sign has `at` 3
    // and `i` 5, so its id is 3 * 18 + 5 + 1 = 60.
    const id = at * LANDS + i + 1;
    const isBoss = i % ROUTE === ROUTE - 1;
    // Counts routes from 0 across all chapters, so that bosses keep changing from one chapter to
    // the next. Land 60 gives floor(59 / 6) = 9, which is monster 710.
    const boss = Math.floor((id - 1) / ROUTE);
    // Power follows the level that matches the land, so the curve in `levelOfLand` sets the
    // difficulty here too. The exponent above 1 makes later lands harder by growing steps.
    const power = Math.round(1728 + 192 * levelOfLand(id) ** 1.4);
    // The last argument rises by one every four signs, from 3 to 5. The other two only vary the
    // piece from chapter to chapter and from boss to boss.
    const jewel = jewelryId(1 + (at % 2), 1 + (boss % 4), 3 + Math.floor(at / 4));
    // The condition and the goddess stand only on a chapter's first land (`i` is 0). Among
    // ordinary lands, those with an odd `i` add a random reward, the second and fourth of a route;
    // the sixth is odd as well, but the boss's own reward is chosen before that test.
    return {
      id,
      chapter: at + 1,
      elite: isBoss ? 1 : 0,
      pointName: `${sign}·${isBoss ? '守护者' : `第${i + 1}关`}`,
      monster: isBoss ? FIRST_BOSS + (boss % 10) : FIRST_MONSTER + (id % 5),
      rewardShow: costs(
        isBoss
          ? `1028:${2 + at},${jewel}:1,${BLUEPRINT + 3}:1,2:${20_000 + 1000 * id}`
          : `1008:${2 + at},2:${8000 + 500 * id}`,
      ),
      ...(isBoss ? { randomShow: costs('1102:1,1009:2') } : i % 2 ? { randomShow: costs('1014:2') } : {}),
      ...(i ? {} : { condition: costs<Condition>(open), goddessId }),
      power,
      powerShow: power,
    };
  }),
);
/**
 * A land gives at most three stars, so a full chapter is worth 54 and the final one 36.
 */
const starsOf = (chapter: number): number => 3 * lands.filter((land) => land.chapter === chapter).length;

/** The number of rows in each pass. There are two passes, which take turns. */
const PASS_ROWS = 20;
const PER_ROW = 5;
/**
 * Each pass numbers its rows from its type, 101 to 120 and 201 to 220, so the ids of the two never
 * meet. The last row of either asks for a `number` of 5 * 20 = 100.
 */
const tokenZodiac = [1, 2].flatMap((type) => {
  const [usual, rare] = type === 1 ? [1008, 1028] : [1014, 1004];
  // Rows repeat in groups of five: the third and fifth have a fixed `reward`, the others give a
  // growing amount of the usual item. Row 101 gives `1008:5` and `1028:2,2:50000`; row 105 gives
  // `1:50` and `1:200,1102:2`.
  return Array.from({ length: PASS_ROWS }, (_, i): TokenZodiacRow => ({
    id: type * 100 + i + 1,
    type,
    number: PER_ROW * (i + 1),
    reward: costs(i % 5 === 4 ? '1:50' : i % 5 === 2 ? '1031:1' : `${usual}:${5 + i}`),
    reward1: costs(i % 5 === 4 ? `1:200,1102:2` : `${rare}:${2 + Math.floor(i / 4)},2:${50_000 + 5000 * i}`),
  }));
});

/** Items that give challenge points. */
const [SMALL, LARGE, CRYSTAL] = [1031, 1032, 1028];
/** Row of `sysMSG`. */
export const HolyRefusal = { notReached: 50_201 } as const;

/**
 * Some rows depend on each other. The `useType` of the two point items, 31 and 32, is the id of
 * their `useItem` row, whose 10 and 30 points are repeated in the item texts. A chapter's boxes
 * open at one, two and three thirds of its stars, 18, 36 and 54, or 12, 24 and 36 in the final
 * chapter, so the third box needs three stars on every land.
 */
export const tables: Content['tables'] = {
  zodiac: lands,
  godSacShop: signs.map(([, goddessId], i): GodSacShopRow => ({
    id: i + 1,
    reward: costs(`${SHARD + goddessId}:2,1008:5`),
    price: costs('20:20'),
    number: 3,
  })),
  starBox: signs.flatMap((_, i) =>
    [1, 2, 3].map((box): StarBoxRow => ({
      id: (i + 1) * 10 + box,
      chapterId: i + 1,
      needStar: (starsOf(i + 1) / 3) * box,
      Reward: costs(
        [`1008:${10 + 2 * i},2:50000`, `1102:2,1028:${5 + i}`, `1:${100 + 20 * i},1009:10,${LARGE}:1`][
          box - 1
        ],
      ),
    })),
  ),
  tokenZodiac,
  map: [mapRow(HOLY_MAP, '女神圣境', Play.holyLand, { ground: 'holyLand' })],
  portGroup: [groupRow(HOLY_MAP, Play.holyLand, HOLY_MAP)],
  item: [
    item(SMALL, '圣境徽记', 'star', 4, '使用后获得10点女神圣境挑战点数', { useType: 31, access: '123' }),
    item(LARGE, '圣境圣印', 'sun', 5, '使用后获得30点女神圣境挑战点数', { useType: 32, access: '123' }),
  ],
  useItem: [
    { id: 31, useType: 0, getParam: '20:10' },
    { id: 32, useType: 0, getParam: '20:30' },
    { id: CRYSTAL, useType: 0, getParam: '20:2' },
  ],
  onetouch: [{ id: 7, openParam: `VIP:${SWEEP_VIP}`, desc: `VIP${SWEEP_VIP}级并三星通关可开启扫荡` }],
  common: [
    { id: 161, value: '1036' },
    { id: 1631, value: '5' },
    { id: 1632, value: '360' },
    { id: 1633, value: '60' },
    { id: 1634, value: '100' },
    { id: 1635, value: '10' },
    { id: 1636, value: '2' },
    { id: 1637, value: '10,20,30,40' },
    { id: 1638, value: '2' },
    { id: 1639, value: '1:30' },
    { id: 1640, value: '5' },
  ],
  sysMSG: [{ id: HolyRefusal.notReached, type: 6, des: '进度不足，继续挑战女神圣境可提升进度' }],
  rule: [
    {
      id: Module.holyLand,
      moduleId: Module.holyLand,
      desc: `1、消耗<font color='#fce09d'>挑战点数</font>挑战圣境中的关卡，越快获胜获得的星数越多。
2、挑战点数会随时间恢复，也可以使用钻石或道具补充。
3、累计星数可以开启宝箱，全部关卡获得3星可以赢得本章的女神。
4、首领关卡每日可挑战的次数有限；达到VIP${SWEEP_VIP}后，三星通关的关卡可以扫荡。`,
    },
  ],
};

export const texts = {
  k_298: "今日剩余兑换：<font color='{0}'>{1}</font>",
  k_492: '正在女神圣境副本中，请稍后',
  k_531: '今日挑战次数：',
  k_532: '{0}后恢复1点',
  k_534: '挑战点数最大累计不能超过{0}点',
  k_535: '现有挑战点数{0},挑战点购买上限{1}点',
  k_2134: '再次扫荡',
  holyLandBuyTry: "是否花费<font color='#ffb739'>{0}{1}</font>购买1次挑战次数？\n今日还可购买{2}次",
  holyLandLocked: '通关{0}后开启',
  holyLandNoTries: '今日挑战次数已用完',
  holyLandOver: "<font color='#fce09d'>{0}</font>的挑战时间已到，未能分出胜负\n途中的收获",
  holyLandPass: '星座令',
  holyLandPassCount: '已挑战圣境：{0}次',
  holyLandPassed: '已通关 {0}/{1}',
  holyLandSeconds: '{0}s',
  holyLandStars: '累计星数',
} as const;

/**
 * The landscapes are listed in the order of the signs, and titles are numbered from 1 in that same
 * order.
 */
export const pictures: Content['pictures'] = {
  itemIcon_20_png: { shows: ['sword', 'blue', 'azure'] },
  module_title_123_png: { text: '女神圣境' },
  'srsj_bg_*_jpg': { place: signs.map(([, , , place]) => place), veil: 0.2 },
  'srsj_top_*_png': { place: 'stars', veil: 0.3, w: 640, h: 72 },
  ...Object.fromEntries(
    signs.flatMap(([text], i) => [
      [`srsj_main_${i + 1}_png`, { text }],
      [`srsj_title_${i + 1}_png`, { text }],
    ]),
  ),
  srsj_title_xjjl_png: { text: '星级奖励' },
  srsj_txt_ktz_png: { text: '可挑战' },
  srsj_txt_wkq_png: { text: '未开启' },
  srsj_icn_gk_png: { building: 'altar', w: 90, h: 84 },
  srsj_icn_gw_png: { thing: 'boss', number: 503 },
  srsj_icn_bx_1_png: { shows: ['chest', 'amber', 'gold'] },
  srsj_icn_bx_2_png: { shows: ['chestOpen', 'amber', 'gold'] },
  srsj_btn_jl_png: { shows: ['scroll', 'violet', 'gold'] },
  srsj_bg_xzl_jpg: { place: 'stars', veil: 0.4 },
  srsj_banner_xzl_png: { motif: 'goddess' },
};

const won = { isWin: 1, isOver: 0, winStar: 3, landId: 8, rewardShow: null };
/**
 * The inner arrays are inferred as `number[]` rather than pairs, which is why `id` and `count`
 * need their assertions under strict index checks.
 */
const rewards = [
  [1008, 3],
  [2, 12_000],
].map(([id, count]) => ({ bType: 0, id: id!, count: count!, extraParam: 0 }));
/**
 * A key is a view's name, with a label after a space where one view has several openings. The land
 * numbers are chosen by kind: 63 is an ordinary land, while 60 and 54 are bosses, 54 being the
 * last land of the third sign.
 */
export const openings: Content['openings'] = {
  HolyLandMainView: { steps: [300] },
  'HolyLandMainView next': { steps: ['btnRight', 300] },
  'HolyLandMainView second': { steps: ['btnLeft', 300] },
  'HolyLandMainView pass': { steps: ['btnActivity', 300] },
  'BattleWinView holyLand': { params: [undefined, rewards, Play.holyLand, { ...won, operate: 1 }] },
  'BattleWinView holyLandSweep': {
    params: [null, rewards, Play.holyLand, { ...won, landId: 12, operate: 2 }, true],
  },
  HolyLandSectionView: [63],
  'HolyLandSectionView boss': { params: [60] },
  'HolyLandSectionView sweep': { params: [54] },
  'HolyLandSectionView fight': { params: [54], steps: ['btnChallenge', 4500] },
  HolyLandRewardShowView: [41],
  HolyLandStarRewardView: [3],
  HolyLandRandomResultView: [{ ...won, isWin: 0, isOver: 1, operate: 1, winStar: 0, rewardShow: rewards }],
};
