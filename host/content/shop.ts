/*
 * Builds the goods, shop types and vouchers of the game's shops as table rows, along with their
 * texts, pictures and sample openings. Each shop is a list of short offers that `shelf` turns into
 * full rows. The shop's type number ties the parts together: it starts the row ids, picks the row
 * in `shopType` and appears in the name of the header picture. `openings` takes rows out of the
 * finished `shop` array, so it depends on the order of the offers.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { ShopRow, ShopTypeRow, ShopVolumeRow } from '#module/shop/tables';
import type { Content } from '../Content.ts';
import { CARD_CHEST } from './codex.ts';
import { item } from './item.ts';
import { relicGoods } from './relicTables.ts';

/**
 * Both strings hold an id, a colon and an amount: `'1003:10'` at `'1:50'` is ten of item 1003 for
 * 50 of currency 1. The fields of `more` are spread last in `shelf`, so they replace defaults such
 * as the limit of 0.
 */
type Offer = readonly [item: string, price: string, more?: Partial<ShopRow>];

/** The rows of a shop, in order. Their ids start at its type times 1000. Features also use this for their own shops. */
export const shelf = (type: number, offers: readonly Offer[]): ShopRow[] =>
  offers.map(([goods, price, more], i) => ({
    id: type * 1000 + i + 1,
    type,
    item: goods,
    price: costs(price),
    limit: 0,
    dealType: 0,
    sort: i + 1,
    ...more,
  }));

/**
 * The first call fixes the kind of limit and the second its size, so `daily(5)` gives `{ dealType:
 * 1, limit: 5 }`. An offer takes the result alone or spreads it beside other fields.
 */
const limited = (dealType: number) => (limit: number) => ({ dealType, limit });
/**
 * These numbers follow the order of the names in `shopLimitNames`, so a change in one list needs
 * the same change in the other.
 */
const [daily, weekly, server, guild, ever] = [limited(1), limited(2), limited(3), limited(4), limited(5)];

/**
 * A row's id comes from its place on the shelf, so an offer put in the middle shifts the ids of
 * those after it. On shelf 6 the price runs through 40, 60, 80 and 100 and then starts again, so
 * the fifth offer, `1012:30`, costs 40.
 */
const shop: ShopRow[] = [
  ...shelf(1, [
    ['1003:10', '1:50'],
    ['1006:5', '1:50', daily(5)],
    ['1007:5', '1:75', weekly(20)],
    ['1110:1', '1:100', server(100)],
    ['1103:1', '1:120', ever(1)],
    ['1009:2', '1:60', weekly(10)],
    ['1001:5', '2:5000', daily(10)],
    ['1014:5', '1:40'],
    ['1039:1', '1:200'],
    ['1011:1', '1:300', { vipLevel: 4, ...daily(2) }],
    ['1004:5', '1:240', { level: 60, ...weekly(5) }],
    ['1005:1', '1:500', { jobDecide: '2', ...weekly(3) }],
    ['1102:1', '1:30', { day: 3, off: 30, ...daily(1) }],
  ]),
  ...shelf(2, [
    ['1001:2', '1:0', { appear: 1 }],
    ['1003:30', '1:150'],
    ['1006:10', '1:100'],
    ['1007:8', '1:120'],
    ['1009:5', '1:150'],
    ['1012:20', '1:60'],
    ['1014:10', '1:80'],
    ['1008:5', '1:200'],
    ['1015:3', '1:240'],
    ['1017:20', '1:90'],
    ['1110:3', '1:300'],
    ['1102:2', '1:45'],
  ]),
  ...shelf(3, [
    ['1003:20', '16:100'],
    ['1012:10', '16:50', daily(5)],
    ['16001:1', '16:80', daily(3)],
    ['16002:1', '16:120', weekly(5)],
    ['1008:2', '16:300', weekly(5)],
  ]),
  ...shelf(
    4,
    relicGoods.map(([goods, price]) => [goods, `1010:${price}`]),
  ),
  ...shelf(5, [
    ['1029:5', '17:100', daily(10)],
    ['1104:1', '17:550', guild(30)],
    ['1006:10', '17:150', { guildLevel: 2, ...daily(3) }],
    ['1005:1', '17:2000', { guildLevel: 10, ...weekly(1) }],
    ['1234:1', '17:500', weekly(1)],
    ['1235:1', '17:150', daily(3)],
    ['3105:1', '17:3000', weekly(1)],
    ['3501:1', '17:1000', ever(1)],
    ['3504:1', '17:1500', ever(1)],
  ]),
  ...shelf(
    6,
    ['1004:1', '1009:3', '1300:10', '1007:6', '1012:30', '1015:2', '1025:2', '1102:1'].map((goods, i) => [
      goods,
      `33:${40 + 20 * (i % 4)}`,
    ]),
  ),
  ...shelf(10, [
    ['1007:5', '5:100', daily(5)],
    ['1025:1', '5:60'],
    ['3401:1', '5:3000', ever(1)],
    ['1011:1', '5:800', weekly(2)],
    ['3102:1', '5:1500', weekly(1)],
    ['3202:1', '5:2500', weekly(1)],
    ['3203:1', '5:800', weekly(2)],
    ['3207:1', '5:800', weekly(2)],
    ['3204:1', '5:1200', weekly(2)],
    ['3208:1', '5:1200', weekly(2)],
    ['3209:1', '5:1800', weekly(2)],
    ['3503:1', '5:1200', ever(1)],
    ['3506:1', '5:1200', ever(1)],
    [`${CARD_CHEST}:1`, '5:100', daily(3)],
  ]),
  ...shelf(17, [
    ['1014:10', '1210:5', daily(5)],
    ['1209:100', '1210:10', weekly(10)],
    ['3502:1', '1210:99', ever(1)],
    ['3508:1', '1210:52', ever(1)],
    ['1508:1', '1210:60', ever(1)],
  ]),
];

/**
 * Shelf 3 sells this item under the literal `16001:1`, so a new id has to be entered there too.
 */
const TOKEN = 16_001;
/**
 * Each id must equal the type given to `shelf`. `money` is the currency of that shelf's prices,
 * except for one offer of type 1 that is priced in currency 2.
 */
const shopType: ShopTypeRow[] = [
  { id: 1, moduleId: Module.itemShop, menu: Module.recharge, money: 1 },
  {
    id: 2,
    moduleId: Module.mysteryShop,
    menu: Module.recharge,
    money: 1,
    freeTimes: 3,
    freeCD: 600,
    refreshItem: TOKEN,
    refreshGold: 20,
  },
  { id: 3, moduleId: Module.scoreShop, menu: Module.activities, money: 16 },
  { id: 4, moduleId: Module.relicShop, menu: Module.relic, money: 1010, refreshItem: TOKEN, refreshGold: 30 },
  { id: 5, moduleId: Module.guild, menu: Module.guild, money: 17 },
  { id: 6, moduleId: Module.bounty, menu: Module.bounty, money: 33, refreshGold: 20 },
  { id: 10, moduleId: Module.arena, menu: Module.arena, money: 5 },
  { id: 17, moduleId: Module.marriage, menu: Module.marriage, money: 1210 },
];

/**
 * `least` is the original price from which a voucher counts and `value` is what it takes off.
 * Goods at 150 diamonds accept the first voucher but not the second. The item descriptions repeat
 * these numbers in words and must be changed with them.
 */
const shopVolume: ShopVolumeRow[] = [
  { id: 16_002, least: 50, value: 20 },
  { id: 16_003, least: 200, value: 50 },
];

export const tables: Content['tables'] = {
  shop,
  shopType,
  shopVolume,
  item: [
    item(TOKEN, '商店刷新令', 'hourglass', 3, '可代替钻石刷新一次商店', {
      access: '118',
      useMenu: Module.mysteryShop,
    }),
    item(16_002, '20钻抵用券', 'ticket', 3, '在神秘商店购买原价满50钻石的商品时抵用', {
      useMenu: Module.mysteryShop,
    }),
    item(16_003, '50钻抵用券', 'ticket', 5, '在神秘商店购买原价满200钻石的商品时抵用', {
      useMenu: Module.mysteryShop,
    }),
  ],
};

/**
 * `shopLimitNames` starts with a comma so that, split at the commas, entry 0 is empty and entries
 * 1 to 5 match the `dealType` values set by `limited`.
 */
export const texts = {
  k_771: '需要公会',
  k_1333: "使用<font color='{3}'>{0}</font><font color='{4}'>({1}/{2})</font>",
  k_1629: "<font color='#00ff00'>{0}</font>后可免费刷新",
  k_1695: "免费刷新：<font color='#00ff00'>{0}</font>",
  k_2244: '公会商店',
  k_2245: '赏金商店',
  k_2246: '竞技商店',
  k_2281: '心意商店',
  k_2513: "本期限购:<font color='{2}'>{0}/{1}</font>",
  k_2674: '（每日0点）',
  shopLimitNames: ',每日限购,每周限购,全服限购,公会限购,永久限购,本期限购',
  shopGiftOfCouples: '结婚后每日可领',
  shopDiscount: '{0}折',
} as const;

const head = { w: 616, h: 120 };
/**
 * The number in `sd_bg_1_jpg` to `sd_bg_17_jpg` is a shop type, so a new type needs a header here
 * under its own number.
 */
export const pictures: Content['pictures'] = {
  sd_bg_1_jpg: { ...head, motif: 'shop' },
  sd_bg_2_jpg: { ...head, motif: 'magic' },
  sd_bg_3_jpg: { ...head, motif: 'luck' },
  sd_bg_4_jpg: { ...head, motif: 'fund' },
  sd_bg_5_jpg: { ...head, motif: 'guild' },
  sd_bg_6_jpg: { ...head, motif: 'boss' },
  sd_bg_10_jpg: { ...head, motif: 'war' },
  sd_bg_17_jpg: { ...head, motif: 'love' },
  sd_bg_zk01_png: { w: 64, h: 28 },
  sd_bg_zk02_png: { w: 64, h: 28 },
  sd_txt_zk_png: { text: '尊卡7.5折' },
  btn_fun_117_png: { shows: ['orb', 'violet', 'violet'] },
  btn_fun_118_png: { shows: ['star', 'teal', 'gold'] },
  btn_fun_119_png: { shows: ['bag', 'blue', 'azure'] },
  sd_btn_wfsd_png: { shows: ['swords', 'red', 'steel'], w: 84, h: 84 },
  sd_icn_dyq_png: { shows: ['ticket', 'amber', 'amber'] },
};

/**
 * Id 2002 is the second offer of shelf 2, `1003:30` for 150 diamonds. Moving that offer makes the
 * voucher opening show other goods.
 */
const slot = { id: 2002, index: 1, discount: 80, buyCount: 0, famiyBuyCount: 0, serverBuyCount: 0 };

export const openings: Content['openings'] = {
  ShopGetWayView: [shop[0]],
  'ShopGetWayView voucher': { params: [shop.find(({ id }) => id === slot.id), slot] },
  'ShopView sold': {
    steps: [{ n_3503: { type: 2, info: { ...slot, buyCount: 1 } } }],
  },
};
