/*
 * Supplies the data of the treasure hunt: the prize draw, its shop, its wording, its pictures and
 * sample states of its views. One prize list becomes both the lottery rows for the board and the
 * weighted rows that hold the chances, paired by position. Ids and resource names tie the tables
 * to the pictures and openings, so a renumbering or rename has to reach both sides.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { LotteryRow } from '#module/treasureHunt/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { tables as relics } from './relicTables.ts';
import { shelf } from './shop.ts';

/** The message that refuses a hunt with a full warehouse. */
export const WAREHOUSE_FULL = 99_523;

/**
 * Joins the prize rows to their cost row in `lotteryType` and is also the argument that opens
 * ItemHouseView, so these uses must share one number.
 */
const HUNT = 2;
/**
 * The prize list spells this item out as '1110:1', and host/content/vip.ts also writes 1110, so a
 * new number must be carried there by hand.
 */
const TICKET = 1110;
/**
 * Shared by the shelf and its `shopType` row, which must agree for the goods to belong to this
 * shop.
 */
const SHOP = 8;
/**
 * Values of `itemShow`. The BEST rows weigh 110 or less and add up to 440, a 4.4% chance, while
 * the OTHERS rows weigh 700 or more and add up to 9560.
 */
const [BEST, OTHERS] = [1, 2];

/**
 * The prize list and the shop read these by index with `!`, so the relic table must hold at least
 * two rows with a truthy `relicType`. Their order there decides which relic becomes which prize.
 */
const rare = relics.relic.filter(({ relicType }) => relicType).map(({ itemId }) => `${itemId}:1`);
/** Everybody can win these. On merged servers the board shows the book and the sword in their own places. */
const [BOOK, HEART, SWORD, CROWN] = ['14201:1', '14202:1', '14203:1', '14204:1'];

/** `weight` is the chance in parts of 10,000. */
const rewards: readonly (Omit<LotteryRow, 'id' | 'type'> & { readonly weight: number })[] = [
  { itemId: rare[0]!, show: 1, itemShow: BEST, weight: 5 },
  { itemId: rare[1]!, show: 2, itemShow: BEST, bqShow: 'bq_xy', weight: 5 },
  { itemId: '1005:1', show: 2, itemShow: BEST, level: '60,9999', weight: 20 },
  { itemId: '1004:2', show: 2, itemShow: BEST, weight: 60 },
  { itemId: '1011:1', show: 3, itemShow: BEST, weight: 100 },
  { itemId: '1007:10', show: 4, itemShow: OTHERS, weight: 900 },
  { itemId: '1009:3', show: 5, itemShow: OTHERS, weight: 900 },
  { itemId: '1008:3', show: 6, itemShow: OTHERS, weight: 900 },
  { itemId: '1103:2', show: 7, itemShow: BEST, bqShow: 'bq_xy', weight: 100 },
  { itemId: '1010:5', show: 7, itemShow: BEST, level: '40,9999', weight: 110 },
  { itemId: '1102:2', show: 8, itemShow: OTHERS, weight: 900 },
  { itemId: '1015:3', show: 9, itemShow: OTHERS, weight: 900 },
  { itemId: '1110:1', show: 10, itemShow: OTHERS, weight: 700 },
  { itemId: '1028:5', show: 11, itemShow: OTHERS, weight: 700 },
  { itemId: '1003:20', itemShow: OTHERS, weight: 1360 },
  { itemId: '1006:5', itemShow: OTHERS, weight: 1300 },
  { itemId: '1012:20', itemShow: OTHERS, weight: 1000 },
  { itemId: SWORD, show: 2, itemShow: BEST, mergeSiphon: '0,1,2,3', weight: 10 },
  { itemId: BOOK, show: 7, itemShow: BEST, mergeSiphon: '0,1,2,3', weight: 10 },
  { itemId: HEART, itemShow: BEST, weight: 10 },
  { itemId: CROWN, itemShow: BEST, weight: 10 },
];

/**
 * Both prize tables number their rows from the same index: the first prize gets 2001 and 110001,
 * the last of the 21 gets 2021 and 110021. A row inserted in the middle renumbers those after it.
 * The weights add up to exactly 10,000, so raising one means lowering another. Ten hunts cost 950
 * instead of 10 times 100. At 100 points a hunt, as the rule text states, the 20000 price takes
 * 200 hunts.
 */
export const tables: Content['tables'] = {
  lottery: rewards.map((row, i) => ({ id: 2001 + i, type: HUNT, ...row })),
  lotteryType: [
    {
      id: HUNT,
      costItem: `${TICKET}:1`,
      costItem10: `${TICKET}:10`,
      costDiamond1: '1:100',
      costDiamond10: '1:950',
      lucky: costs('1005:100,1011:100,1103:250'),
    },
  ],
  rewardRate: rewards.map(({ itemId, weight }, i) => ({
    id: 110_001 + i,
    rateId: Module.treasureHunt,
    reward: costs(itemId)[0]!,
    weight,
  })),
  common: [
    { id: 1401, value: '200' },
    { id: 1404, value: 'hfxb_bg_01,hfxb_bg_02' },
  ],
  item: [
    item(TICKET, '寻宝钥匙', 'key', 4, '打开一次宝藏的钥匙', {
      access: '110,205',
      useMenu: Module.treasureHunt,
      price: [{ key: 1, value: 100 }],
    }),
  ],
  shop: shelf(SHOP, [
    [rare[0]!, '27:20000', { limit: 1, dealType: 5 }],
    ['1005:1', '27:6000', { limit: 2, dealType: 2 }],
    ['1011:1', '27:2500', { limit: 5, dealType: 2 }],
    ['3101:1', '27:6000', { limit: 1, dealType: 2 }],
    ['3205:1', '27:2000', { limit: 1, dealType: 2 }],
    ['3505:1', '27:500', { limit: 1, dealType: 2 }],
    ['1103:1', '27:1500', { limit: 3, dealType: 1 }],
    ['1004:1', '27:1200'],
    ['1009:1', '27:500'],
    ['1007:5', '27:800'],
    ['1006:5', '27:400'],
    ['1003:10', '27:200'],
    ['1012:10', '27:150'],
  ]),
  shopType: [{ id: SHOP, moduleId: Module.treasureHunt, menu: Module.treasureHunt, money: 27 }],
  rule: [
    {
      id: Module.treasureHunt,
      moduleId: Module.treasureHunt,
      desc: [
        '1. 消耗寻宝钥匙即可寻宝，钥匙不足时可使用钻石',
        '2. 寻得的宝物存放在仓库中，请及时领取',
        '3. 每次寻宝都会积累幸运值，幸运值满后额外获得一件幸运奖励',
        '4. 每次寻宝获得100点寻宝积分，可在寻宝商店兑换宝物',
      ].join('\n'),
    },
  ],
  sysMSG: [
    { id: WAREHOUSE_FULL, type: 6, des: '仓库容量已达上限，请先去领取' },
    {
      id: 20_261,
      type: 1,
      des: "我在寻宝中满载而归，快来沾沾好运！<font color='#9cf05a'><u><a href='event:sharedHunt,{0}'>查看收获</a></u></font>",
    },
  ],
};

/**
 * Numbers in braces are places for values, and in k_1076 the third one is a colour inside the tag,
 * so an edit must keep it within the quotes.
 */
export const texts = {
  k_178: '寻宝一次',
  k_179: '寻宝十次',
  k_1071: '概率公示',
  k_1073: '仓库中还有未领取的宝物，记得领取哦',
  k_1076: "永久限购:<font color='{2}'>{0}/{1}</font>",
  k_1946: '是否将本次寻宝的好运分享到公会聊天？',
  k_1957: '是否将本次召唤的好运分享到公会聊天？',
  k_1958: '分享寻宝',
  k_1959: '分享召唤',
  huntOfFriend: '好友分享的寻宝收获',
  huntShare: '聊天分享',
  huntShop: '寻宝商店',
  huntToday: "今日寻宝：<font color='#ffb739'>{0}</font>次",
  huntWarehouse: "仓库：<font color='#ffb739'>{0}</font>/{1}",
  requiteInfo: "战力达到<font color='#ffb739'>{0}</font>，即可超值购买",
  requitePower: '当前战力：{0}',
  requiteTitle: '战力回馈',
  requiteTooWeak: '战力不足，继续提升吧',
} as const;

/**
 * Some names are referred to in `tables` without the `_png` ending: bq_xy by `bqShow`, and
 * hfxb_bg_01 and hfxb_bg_02 by common row 1404.
 */
export const pictures: Content['pictures'] = {
  btn_fun_110_png: { shows: ['compass', 'amber', 'gold'] },
  btn_fun_110_0_png: { shows: ['compass', 'amber', 'gold'] },
  btn_fun_110_1_png: { shows: ['gift', 'red', 'ruby'] },
  main_btn_hfxb_png: { shows: ['compass', 'teal', 'amber'] },
  module_title_110_png: { text: '寻 宝' },
  xb_txt_xyz_png: { place: 'treasury', veil: 0.45, w: 640, h: 1280 },
  xb_txt_xyz2_png: { place: 'temple', veil: 0.45, w: 640, h: 1280 },
  hfxb_bg_01_png: { place: 'throne', veil: 0.5, w: 640, h: 1280 },
  hfxb_bg_02_png: { place: 'stars', veil: 0.4, w: 640, h: 1280 },
  xb_icn_dtq_png: { shows: ['chestOpen', 'amber', 'gold'] },
  xb_icn_cb_png: { shows: ['feather', 'amber', 'gold'] },
  xb_icn_bi_png: { shows: ['sword', 'amber', 'steel'] },
  xb_btn_xbck_png: { shows: ['chest', 'amber', 'amber'] },
  xb_btn_xbsd_png: { shows: ['bag', 'violet', 'violet'] },
  xb_txt_slbd_png: { text: '十连必得' },
  xb_title_xyjl_png: { text: '幸运奖励' },
  xb_title_xbck_png: { text: '寻宝仓库' },
  xbsd_txt_wdjf_png: { text: '我的积分' },
  activity_btn_hklb_png: { shows: ['gift', 'red', 'ruby'] },
  bq_xy_png: { text: '稀有' },
};

/**
 * Reshapes parsed goods into the entries that the reward views take: '1004:2' gives id 1004 with
 * count 2.
 */
const found = (goods: string) =>
  costs(goods).map(({ key: id, value: count }) => ({ bType: 0, id, count, extraParam: 0 }));
/**
 * Ten draws, each matching an item and count in the prize list. 1003:20 is there twice on purpose
 * of a realistic pull, and 1004:2 is the one BEST prize.
 */
const ten = '1003:20,1006:5,1012:20,1009:3,1007:10,1102:2,1003:20,1008:3,1015:3,1004:2';

/** Ends the hunt of merged servers. */
const merged = {
  id: 4,
  startTime: 0,
  endTime: 1,
  rewardTime: 1,
  recordTime: 0,
  content: '{"closed":true}',
};

/**
 * The ten draws come with 1000 and the single draw with 100, in line with 100 points a hunt.
 * LotterySharpView gets 20_261, the id of the share message in `sysMSG`. LotterySharpRwdView takes
 * the plain pairs from `costs`, not the entries that `found` builds.
 */
export const openings: Content['openings'] = {
  LotteryMainView: [],
  'LotteryMainView settled': { steps: [6000] },
  'LotteryMainView usual': {
    steps: [{ n_4204: { activities: [merged] } }, 3000],
  },
  LotteryEquipTipsView: [rare[1], 2],
  LotterySharpView: [20_261],
  ItemRwdView: [found(ten), 1000],
  'ItemRwdView one': { params: [found('1004:2'), 100] },
  LotteryLuckRwdView: [found('1005:2')[0]],
  ItemHouseView: [HUNT],
  LotterySharpRwdView: [costs(ten), 1000],
};
