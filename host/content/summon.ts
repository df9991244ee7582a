import type { GoddessRateRow, WishGoddessRow } from '#module/summon/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { tables as goddesses } from './goddess.ts';

const [COMMON, HIGH] = [1, 2];
const [STAR_TICKET, GOD_TICKET] = [3351, 3352];
const [PACT, SHARD] = [3300, 3320];
const DIAMONDS = 1;
const TICKET = 7;
const pair = (key: number, value: number) => [{ key, value }];

const { goddess = [] } = goddesses!;

/** Shards of all; whole goddesses of the high pool alone, the best of them from the third day on. */
const goddessRate = [COMMON, HIGH].flatMap((type): GoddessRateRow[] => {
  const rows = goddess.flatMap(({ id, quality }): Omit<GoddessRateRow, 'id'>[] => {
    const openDay = quality === 6 ? 3 : undefined;
    const shard = { type, preview: 2, openDay, reward: pair(SHARD + id, type === HIGH ? 5 : 2) };
    const whole = { type, preview: 1, openDay, reward: pair(PACT + id, 1) };
    const isGiven = type === HIGH ? quality >= 4 : quality <= 4;
    return isGiven ? [whole, shard] : [shard];
  });
  const others = [
    [1014, 10],
    [2, 20_000],
    [1003, 10],
    [1006, 2],
  ].map(([key = 0, value = 0]) => ({ type, preview: 2, reward: pair(key, value) }));
  return [...rows, ...others].map((row, i) => ({ id: type * 1000 + i, ...row }));
});

const wishGoddess = goddess
  .filter(({ quality }) => quality >= 4)
  .map(({ id, quality }): WishGoddessRow => ({
    id,
    type: HIGH,
    goddess: id,
    ...(quality === 6 && { openDay: 3 }),
  }));

export const tables: Content['tables'] = {
  goddessLottery: [
    {
      id: COMMON,
      costItem: pair(STAR_TICKET, 1),
      costItem10: pair(STAR_TICKET, 10),
      freeCd: 600,
    },
    {
      id: HIGH,
      costItem: pair(GOD_TICKET, 1),
      costItem10: pair(GOD_TICKET, 10),
      costDiamond1: pair(DIAMONDS, 160),
      costDiamond10: pair(DIAMONDS, 1500),
      extra: pair(1014, 2),
    },
  ],
  goddessRate,
  wishGoddess,
  wishOpen: [
    { id: 4, count: 0 },
    { id: 5, count: 20 },
    { id: 6, count: 60 },
  ],
  common: [
    { id: 7010, value: '100' },
    { id: 7011, value: '200' },
    { id: 7012, value: '200' },
  ],
  item: [
    item(STAR_TICKET, '星语召唤券', 'ticket', 3, '在普通召唤中呼唤一位女神', {
      itemType: TICKET,
      access: '160',
      price: pair(DIAMONDS, 20),
    }),
    item(GOD_TICKET, '神谕召唤券', 'ticket', 5, '在高级召唤中呼唤一位女神', {
      itemType: TICKET,
      access: '161',
      price: pair(DIAMONDS, 160),
    }),
  ],
};

export const texts = {
  k_794: '抽取{0}次',
  k_1615: '{0}后自动关闭',
  k_1956: "<u><a href='event:21'>分享到公会</a></u>",
  k_1986: '召唤{0}/{1}次',
  k_1987: '召唤次数不足，心愿尚未开启',
  k_2959: "<font color='{0}'>{1}</font>不足，是否花费{2}{3}\n购买<font color='{4}'>{5}x{6}</font>并召唤？",
  summonsToday: '今日召唤次数',
  summonFree: '免费',
  summonFreeIn: '{0}后免费',
  summonsLeft: '今日剩余{0}次',
  summonRecord: "<font color='#ffb739'>{0}</font>召唤获得<font color='{1}'>{2}x{3}</font>",
  summonScore: '本次获得积分：{0}',
  summonTenSure: '十次召唤必得史诗或更高品质的女神',
} as const;

export const pictures: Content['pictures'] = {
  module_title_160_png: { text: '女神召唤' },
  module_title_161_png: { text: '女神召唤' },
  ns_zp_02ptzh_png: { text: '普通召唤', motif: 'magic' },
  ns_zp_03gjzh_png: { text: '高级召唤', motif: 'goddess' },
  gjzh_bg03_jpg: { place: 'temple', veil: 0.25 },
  ptzh_bg_1_jpg: { place: 'stars' },
  // Behind a goddess, by her quality.
  'zhhd_bg_*_png': { place: ['meadow', 'garden', 'moon', 'temple', 'holyLand', 'stars'], veil: 0.4 },
  zhhd_bg_0_jpg: { place: 'stars' },
  zhhd_bg_1_jpg: { place: 'holyLand', veil: 0.3 },
  zh_txt_pool_1_png: { text: '星语召唤' },
  zh_txt_pool_2_png: { text: '神谕召唤' },
  ns_btn_xyd_png: { shows: ['star', 'violet', 'rose'] },
  main_btn_nszh_png: { shows: ['orb', 'violet', 'violet'] },
  ...Object.fromEntries(
    ['white', 'green', 'azure', 'violet', 'gold', 'ruby'].map((tint, i) => [
      `zh_icn_star_${i + 1}_png`,
      { shows: ['star', tint, tint], w: 64, h: 64 },
    ]),
  ),
  zh_txt_gxhd_png: { text: '恭喜获得' },
};

const results = [3304, 3327, 1014, 3321, 3309].map((id, i) => ({
  bType: 0,
  id,
  count: i + 1,
  extraParam: 0,
}));

export const openings: Content['openings'] = {
  GodCallRewardPreView: [HIGH],
  GodCallRecodeView: [HIGH],
  GodCommonWishView: [HIGH],
  GodCallSureView: [COMMON, 10, results, 100],
  GodHeightCallSuccessView: [HIGH, 10, results, 100],
  GodCallSuccesView: [5, false],
};
