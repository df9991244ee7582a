/*
 * Sets up goods priced in yuan and the offers that point at them, with their words, pictures and
 * sample parameters for views. `orderOf` searches the finished `recharge` list while the module
 * loads, and the first-recharge, pack and recommended rows take their order ids from it. So
 * `recharge` has to stay above them. Rewards are written as `id:count` strings, which `costs`
 * parses for the rows.
 */
import { costs } from '#core/items/costs';
import type { RechargeRow, VoucherRow } from '#core/pay/RechargeModel';
import type { BundleRow, FirstRechargeRow, PackRow } from '#module/recharge/tables';
import type { Content } from '../Content.ts';
import { cashRebateFor } from '../world/worth.ts';

/**
 * Makes a row of goods from the price in yuan. A dollar counts as seven yuan; other currencies are rounded to their
 * usual steps.
 */
const goods = (id: number, yuan: number, type = 0): RechargeRow => ({
  id,
  orderId: 1000 + id,
  price: yuan * 100,
  type,
  dollar: Math.max(0.99, Math.round(yuan / 7) - 0.01),
  price2: yuan * 5,
  price7: Math.max(0.99, Math.round(yuan / 7.5) - 0.01),
  currency: yuan * 200,
});

/**
 * The index drives `give`, so the first row gets no bonus and 30 yuan get 30 * 2 * 1 = 60. One
 * price can occur under several types: 6 yuan is id 1 and also id 33, whose order id is 1033.
 */
const recharge: RechargeRow[] = [
  ...[6, 30, 68, 128, 198, 328, 648, 998].map((yuan, i) => ({
    ...goods(i + 1, yuan),
    gold: yuan * 100,
    give: yuan * 2 * i,
    icon: i + 1,
  })),
  goods(21, 30, 1),
  goods(22, 98, 2),
  // Goods of the offers, which refer to them by their order id.
  ...[1, 3, 6, 12, 18, 30, 68, 98, 128, 198, 328, 648].map((yuan, i) => goods(31 + i, yuan, 3)),
];
const rechargeVouchers: VoucherRow[] = [{ id: 1, itemId: 1401 }];

/** The order id for an offer at this price; 0 for a free one. */
const orderOf = (yuan: number): number =>
  recharge.find(({ type, price }) => type === 3 && price === yuan * 100)?.orderId ?? 0;

/**
 * The last row names order 1022 directly, because those goods have `type` 2 and `orderOf` looks at
 * `type` 3 alone; `orderOf(98)` would give 1038.
 */
const firstRecharge: FirstRechargeRow[] = [
  {
    id: 3701,
    recharge: orderOf(6),
    reward: costs('3309:1,1014:30,1102:2,2:100000'),
    reward1: costs('3309:1,1014:30,1102:3,2:200000'),
    desc: '传说女神即刻加入你的队伍',
  },
  {
    id: 3702,
    recharge: orderOf(30),
    reward: costs('3105:1,1007:30,1009:10,2:300000'),
    desc: '展开烈阳凰羽，战力大幅提升',
  },
  {
    id: 3703,
    recharge: orderOf(68),
    reward: costs('3201:1,1004:5,1110:5,2:600000'),
    desc: '披上星海礼装，成为全场焦点',
  },
  {
    id: 3704,
    recharge: 1022,
    privilege: 1,
    reward: costs('1110:3,1009:20,1102:5,2:500000'),
    desc: '开通至尊卡，永久享受至尊特权',
  },
];

/** Price in yuan, limit, and contents. */
type Bundle = readonly [yuan: number, limit: number, reward: string];
/**
 * A price of 0 skips `cashRebateFor` and leaves `rebateShow` at 0. A price without `type` 3 goods
 * gets `rechargeId` 0 like a free bundle, so add new prices to `recharge` first.
 */
const bundle = (id: number, [yuan, limit, reward]: Bundle): BundleRow => ({
  id,
  rechargeId: orderOf(yuan),
  limit,
  rebateShow: yuan && cashRebateFor(yuan, reward),
  reward: costs(reward),
});
/**
 * The id is made of type, phase and position: the fourth bundle of type 4 in phase 2 gets 65,000 +
 * 400 + 20 + 3 = 65,423. An eleventh bundle would run into the next phase's ids.
 */
const packs = (type: number, phase: number, bundles: readonly Bundle[]): PackRow[] =>
  bundles.map((one, i) => ({
    ...bundle(65_000 + type * 100 + phase * 10 + i, one),
    type,
    phase,
    sort: i + 1,
  }));

/** Two groups of daily packs take turns, and two of weekly ones. */
const rechargeGift = [1, 2].flatMap((phase) => {
  // Prices and limits are the same in both phases; these two item ids make the difference. The
  // 1-yuan pack holds `1007:5` in phase 1 and `1012:5` in phase 2.
  const [common, rare] = phase === 1 ? [1007, 1004] : [1012, 1011];
  return [
    ...packs(4, phase, [
      [0, 1, '1:20,2:5000'],
      [1, 1, `${common}:5,1003:20`],
      [3, 2, `${common}:12,1006:8,2:30000`],
      [6, 2, `1110:1,${common}:20,1014:10,2:60000`],
      [18, 3, `${rare}:2,1009:8,1102:2`],
      [30, 3, `${rare}:4,1110:3,1103:1`],
    ]),
    ...packs(5, phase, [
      [0, 2, '1:50,1102:1'],
      [12, 1, `1110:3,${common}:30`],
      [68, 2, `${rare}:8,1008:15,1103:2`],
      [128, 2, '1005:3,1038:5,1009:30,2:1000000'],
      [328, 3, `1005:8,${rare}:20,1038:12`],
    ]),
  ];
});

/**
 * These ids, 65,901 to 65,906, stay clear of the packs, whose highest is 65,524.
 */
const rechargeRecommend = (
  [
    [6, 1, '1014:30,1008:3'],
    [30, 2, '1008:15,1110:3,2:200000'],
    [68, 2, '1004:8,1009:20,1003:300'],
    [12, 1, '1012:100,1013:1'],
    [98, 2, '1011:10,1017:200,1015:10'],
    [198, 3, '1005:5,1028:5,1103:5'],
  ] as const
).map((one, i) => bundle(65_901 + i, one));

export const tables: Content['tables'] = {
  recharge,
  rechargeVouchers,
  firstRecharge,
  rechargeGift,
  rechargeRecommend,
  sysMSG: [
    {
      id: 20_009,
      type: 1,
      des: "<font color='#ffb739'>至尊卡特权，永久有效</font>\n1. 每日试炼的材料奖励+50%，开启至尊副本\n2. 世界Boss挑战次数与跨服竞技券上限+2\n3. 神秘商店钻石刷新享7.5折",
    },
  ],
};

export const texts = {
  k_1104: '元',
  k_1393: '活动已结束',
  k_1383: '每日限购：{0}/{1}',
  k_1384: '每周限购：{0}/{1}',
  k_2343: '新的推荐即将到来',
  k_2481: '首充礼包',
  k_2482: '支付{0}即可获得',
  rechargeDailyPacks: '每日礼包',
  rechargeWeeklyPacks: '每周礼包',
  rechargeRecommended: '热门推荐',
  rechargeSupreme: '至尊卡',
  rechargeOrdered: '订单正在处理中，请稍候再试',
} as const;

/**
 * The index becomes the number in the picture's name, so a glyph inserted in the middle shifts
 * those after it. Index 0 is falsy, which gives the first picture ruby instead of azure.
 */
const GOODS = ['gift', 'diamond', 'gem', 'crystal', 'bag', 'chest', 'chestOpen', 'trophy', 'crown'];
const tab = { w: 84, h: 84 };
const smallTab = { w: 68, h: 68 };
const head = { w: 616, h: 150 };

export const pictures: Content['pictures'] = {
  xslb_bg_03_png: { shows: ['gift', 'violet', 'ruby'] },
  xslb_bg_04_png: { shows: ['chest', 'amber', 'ruby'] },
  ...Object.fromEntries(
    GOODS.map((glyph, i) => [
      `czsc_z${i}_png`,
      { shows: [glyph, 'blue', i ? 'azure' : 'ruby'], w: 120, h: 120 },
    ]),
  ),
  xslb_btn_xhfqg_png: { ...tab, shows: ['gift', 'red', 'ruby'] },
  xslb_btn_xzktq_png: { ...tab, shows: ['card', 'violet', 'amber'] },
  xslb_btn_xzssd_png: { ...tab, shows: ['diamond', 'blue', 'azure'] },
  vip_btn_vip_png: { ...tab, shows: ['crown', 'amber', 'amber'] },
  vip_icn_VIP_png: { text: 'VIP特权' },
  vip_icn_lzgz_png: { text: '蓝钻贵族', h: 28 },
  rmlb_btn_mr_png: { ...smallTab, shows: ['gift', 'blue', 'azure'] },
  rmlb_btn_mz_png: { ...smallTab, shows: ['calendar', 'violet', 'violet'] },
  rmlb_btn_tj_png: { ...smallTab, shows: ['star', 'red', 'gold'] },
  xslb_bg_mrlb_jpg: { motif: 'gift' },
  xslb_bg_mzlb_jpg: { motif: 'signIn' },
  rmtj_bg_1_jpg: { motif: 'luck' },
  xslb_bg_mrlb_1_jpg: { ...head, motif: 'gift' },
  xslb_bg_mzlb_1_jpg: { ...head, motif: 'signIn' },
  rmtj_bg_1_1_jpg: { ...head, motif: 'luck' },
  sc_bg_schl_jpg: { place: 'treasury', veil: 0.5 },
  sc_title_schl_png: { text: '首充豪礼' },
  sc_txt_ry_png: { text: '仅需' },
  sc_txt_zzl_png: { text: '战力飙升' },
  sc_txt_yjbz_png: { text: '一生一次  超值回馈' },
  sc_txt_wjb_png: { text: '绝版豪礼' },
  vip_bq_scsb_png: { text: '首充双倍' },
  btn_fun_37_png: { shows: ['chestOpen', 'red', 'ruby'] },
  btn_fun_93_png: { shows: ['gift', 'amber', 'ruby'] },
  djq_title_png: { text: '代金券' },
};

/**
 * Pairs an offer with its goods by order id: `tier(3)` joins row 3704 with order 1022. An index
 * above 3 throws, as there is no row to read `recharge` from.
 */
const tier = (at: number) => [
  { cfg1: firstRecharge[at], cfg2: recharge.find(({ orderId }) => orderId === firstRecharge[at]!.recharge) },
];

/**
 * Index 3 is the 6-yuan pack of type 4 in phase 1, which agrees with the 4 before it. A pack added
 * ahead of it would change the choice.
 */
export const openings: Content['openings'] = {
  KimsVolumeView: [recharge[0]],
  FirstRmbPopBuyView: tier(0),
  'FirstRmbPopBuyView card': { params: tier(3) },
  DayWeekBuyView: [4, rechargeGift[3]],
};
