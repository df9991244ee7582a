/*
 * Builds the tables, texts, pictures and sample screens for summoning goddesses from two pools.
 * The goddess list is the source of the pool rows, the wishes and the wish board, and the chances
 * are worked out in turn from the finished pool rows. This happens once, while the module loads,
 * so each list has to stand below the lists and constants it reads. The openings reuse the pool
 * numbers as parameters of the views.
 */
import { Currency } from '#core/items/currencies';
import type { GoddessRateRow, WishGoddessRow, WishListRow } from '#module/summon/tables';
import type { PlaceName } from '#art/choices';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { PACT, SHARD, tables as goddesses } from './goddess.ts';

/**
 * Pool numbers: ids in `goddessLottery`, `type` in the rate rows and a factor in their ids, so
 * changing one also moves the ids of that pool's rows.
 */
const [COMMON, HIGH] = [1, 2];
/**
 * The common pool costs the first ticket and has the second as its reward, which in turn pays for
 * the high pool.
 */
const [STAR_TICKET, GOD_TICKET] = [3351, 3352];
const TICKET = 7;
/**
 * A cost or reward is a list even for a single item; `rewardRate` relies on this when it takes the
 * first element.
 */
const pair = (key: number, value: number) => [{ key, value }];

const { goddess = [] } = goddesses!;

/**
 * Both pools give shards of all goddesses. Whole goddesses up to quality 4 come from the common pool, those from
 * quality 4 on from the high one, the best of them from day 3 on.
 */
const goddessRate = [COMMON, HIGH].flatMap((type): GoddessRateRow[] => {
  const rows = goddess.flatMap(({ id, quality }): Omit<GoddessRateRow, 'id'>[] => {
    const openDay = quality === 6 ? 3 : undefined;
    const shard = { type, preview: 2, openDay, reward: pair(SHARD + id, type === HIGH ? 5 : 2) };
    const whole = { type, preview: 1, openDay, reward: pair(PACT + id, 1) };
    // Quality 4 passes both tests, so such a goddess is whole in either pool. One of quality 5 has
    // two rows in the high pool, but only her shards in the common one.
    const isGiven = type === HIGH ? quality >= 4 : quality <= 4;
    return isGiven ? [whole, shard] : [shard];
  });
  const others = [
    [1014, 10],
    [2, 20_000],
    [1003, 10],
    [1006, 2],
  ].map(([key = 0, value = 0]) => ({ type, preview: 2, reward: pair(key, value) }));
  // Ids follow the position, from 1000 in the common pool and from 2000 in the high one, so they
  // stay apart up to 1000 rows a pool. A goddess added in the middle shifts the ids after her.
  return [...rows, ...others].map((row, i) => ({ id: type * 1000 + i, ...row }));
});

/**
 * Spreading `false` adds nothing, so `openDay` is absent, not undefined, for goddesses below
 * quality 6.
 */
const wishGoddess = goddess
  .filter(({ quality }) => quality >= 4)
  .map(({ id, quality }): WishGoddessRow => ({
    id,
    type: HIGH,
    goddess: id,
    ...(quality === 6 && { openDay: 3 }),
  }));

/** The goddesses of the wish board, the best first. The last two can be selected from the second round on. */
const wishList = goddess
  .filter(({ quality }) => quality >= 4)
  .map(({ id, quality }): WishListRow => ({
    id,
    goddess: id,
    quality,
    rank: 100 * (7 - quality) + id,
    leastround: id > 10 ? 2 : 1,
  }));

/** On average, one of this many summons gives a whole goddess. */
export const WHOLE_IN = 8;
/** The chances of a pool, under the id of its module. */
const rewardRate = goddessRate.map(({ id, type, preview, reward }) => {
  const peers = goddessRate.filter((row) => row.type === type && row.preview === preview);
  // Within a pool, whole goddesses share a weight of 1 and the other rows a weight of 7, which
  // makes 8 in total. With 4 whole and 14 other rows, a whole one weighs 0.25 and another row 0.5.
  // The peers include the row itself, so the divisor is at least 1.
  const weight = (preview === 1 ? 1 : WHOLE_IN - 1) / peers.length;
  // The common pool gets rate id 160 and the high one 161; row 2003 becomes 162003.
  return { id: 160_000 + id, rateId: 159 + type, reward: reward[0]!, weight };
});

/** The row of `sysMSG` for a player who can't pay: after a late answer he may have less than his client shows. */
export const NO_MEANS = 99_521;

export const tables: Content['tables'] = {
  sysMSG: [{ id: NO_MEANS, type: 6, des: '召唤所需的道具已变化，请重新确认' }],
  goddessLottery: [
    {
      id: COMMON,
      costItem: pair(STAR_TICKET, 1),
      costItem10: pair(STAR_TICKET, 10),
      freeCd: 600,
      reward: pair(GOD_TICKET, 1),
      rewardEvery: 20,
      goddess: 4,
    },
    {
      id: HIGH,
      costItem: pair(GOD_TICKET, 1),
      costItem10: pair(GOD_TICKET, 10),
      costDiamond1: pair(Currency.diamond, 160),
      costDiamond10: pair(Currency.diamond, 1500),
      extra: pair(1014, 2),
      reward: pair(3355, 10),
      rewardEvery: 30,
      goddess: 10,
    },
  ],
  goddessRate,
  wishGoddess,
  wishList,
  rewardRate,
  wishOpen: [
    { id: 4, count: 0, most: 6 },
    { id: 5, count: 20, most: 2 },
    { id: 6, count: 60, most: 1 },
  ],
  common: [
    { id: 7010, value: '100' },
    { id: 7011, value: '200' },
    { id: 7012, value: '200' },
  ],
  item: [
    item(STAR_TICKET, '星语召唤券', 'ticket', 3, '在普通召唤中呼唤一位女神', {
      itemType: TICKET,
      access: '10',
      price: pair(Currency.diamond, 20),
    }),
    item(GOD_TICKET, '神谕召唤券', 'ticket', 5, '在高级召唤中呼唤一位女神', {
      itemType: TICKET,
      access: '160',
      price: pair(Currency.diamond, 160),
    }),
  ],
};

export const texts = {
  k_794: '抽取{0}次',
  k_1581: '本轮心愿女神全部获得后才能更换',
  k_1582: '请选满{0}位心愿女神',
  k_1583: '心愿女神不能超过{0}位',
  k_1584: '本轮还有心愿女神尚未获得',
  k_1597: "神话女神：<font color='{0}'>{1}/{2}</font>　　传说女神：<font color='{3}'>{4}/{5}</font>",
  k_1615: '{0}后自动关闭',
  k_1956: "<u><a href='event:shareSummon,20262'>分享到公会</a></u>",
  k_2003: "<u><a href='event:shareSummon,20263'>分享到公会</a></u>",
  k_1986: '召唤{0}/{1}次',
  k_1987: '召唤次数不足，心愿尚未开启',
  k_2959: "<font color='{0}'>{1}</font>不足，是否花费{2}{3}\n购买<font color='{4}'>{5}x{6}</font>并召唤？",
  summonColours: '白,绿,蓝,紫,橙,红',
  summonFree: '免费',
  summonFreeIn: '{0}后免费',
  summonNextWish: "再召唤<font color='#9cf05a'>{0}</font>次必得一位心愿女神",
  summonPickWishes: '点击上方女神，选出下一轮的心愿',
  summonRoundOver: '本轮心愿已全部达成，请更换心愿',
  summonRewardDue: "<font color='#9cf05a'>点击领取累计召唤奖励</font>",
  summonRewardEvery: '每累计召唤{0}次可领取',
  summonRecord: "<font color='#ffb739'>{0}</font>召唤获得<font color='{1}'>{2}x{3}</font>",
  summonScore: '本次获得积分：{0}',
} as const;

/** The background of a goddess by her quality. */
const BEHIND = ['meadow', 'garden', 'moon', 'temple', 'holyLand', 'stars'] as const;
/** One background that is split into two pictures. */
const ground = (upper: string, lower: string, place: PlaceName, veil = 0): Content['pictures'] => ({
  [upper]: { place, veil, half: 'upper' },
  [lower]: { place, veil, half: 'lower' },
});

export const pictures: Content['pictures'] = {
  ns_zp_02ptzh_png: { text: '普通召唤', motif: 'magic' },
  ns_zp_03gjzh_png: { text: '高级召唤', motif: 'goddess' },
  gjzh_bg03_jpg: { place: 'temple', veil: 0.25 },
  ptzh_bg_1_jpg: { place: 'stars' },
  // The backgrounds of goddesses by quality.
  ...Object.fromEntries(BEHIND.map((place, i) => [`zhhd_bg_${i + 1}_png`, { place, veil: 0.4 }])),
  zh_txt_pool_1_png: { text: '星语召唤' },
  zh_txt_pool_2_png: { text: '神谕召唤' },
  ns_btn_xyd_png: { shows: ['star', 'violet', 'rose'] },
  main_btn_nszh_png: { shows: ['orb', 'violet', 'violet'] },
  btn_fun_410_0_png: { shows: ['orb', 'violet', 'violet'] },
  btn_fun_410_1_png: { shows: ['gift', 'red', 'ruby'] },
  nszh_banner_czlb_png: { motif: 'goddess' },
  ...ground('gjzh_bg03_jpg', 'gjzh_bg02_jpg', 'temple', 0.5),
  ...ground('ptzh_bg_1_1_jpg', 'ptzh_bg_1_jpg', 'moon'),
  ...ground('zhhd_bg_0_1_jpg', 'zhhd_bg_0_jpg', 'temple', 0.3),
  ...ground('zh_bg_2_1_jpg', 'zh_bg_2_jpg', 'stars', 0.3),
  ...ground('zhhd_bg_1_1_jpg', 'zhhd_bg_1_jpg', 'stars', 0.2),
  gjzh_bg_01_png: { w: 640, h: 105 },
  gjzh_bg_02_png: { w: 640, h: 105 },
  zh_txt_gxhd_png: { text: '恭喜获得' },
};

/**
 * The count grows with the position, so the first item comes once and the tenth ten times, and
 * each cell of a result can be told from the next.
 */
const bonus = (ids: number[]) => ids.map((id, i) => ({ bType: 0, id, count: i + 1, extraParam: 0 }));
const results = bonus([3326, 3327, 1014, 3321, 3330, 2, 1003, 3323, 1006, 3309]);
/**
 * `takeIndex` names the positions 0 to 5 of all six wishes, so none is left to win in this round.
 */
const roundOver = {
  n_9959: { group: 2, wishes: [10, 5, 6, 1, 4, 7], takeIndex: [0, 1, 2, 3, 4, 5], callsLeft: 0 },
};

/**
 * A key starts with the name of its view; the words after it keep the keys distinct when a view is
 * opened in several states. A plain list gives just the parameters, while the object form can add
 * messages and steps.
 */
export const openings: Content['openings'] = {
  GodCallRewardPreView: [HIGH],
  GodCallRecodeView: [HIGH],
  GodCommonWishView: [HIGH],
  'GodCommonWishView chosen': { steps: ['list_god.1'] },
  'GodCallWishView picked': { before: roundOver, steps: ['list_god.0', 'list_god.2', 'list_god.7'] },
  GodCallSureView: [COMMON, 10, results, 0],
  GodHeightCallSuccessView: [HIGH, 10, results.slice(0, 9), 0],
  'GodHeightCallSuccessView stars': { steps: [1500] },
  'GodHeightCallSuccessView ten': { steps: [9000] },
  'GodHeightCallSuccessView one': { params: [HIGH, 1, bonus([3326]), 0], steps: [9000] },
  'GodHeightCallSuccessView a goddess': {
    params: [HIGH, 1, bonus([3305]), 0],
    steps: [7000, 'imgName', 1500],
  },
  GodCallSuccesView: [5, false],
};
