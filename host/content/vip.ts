/*
 * Supplies the data of the VIP levels, their gift packs, the two privilege cards and the month
 * card's shop, with wording, pictures and sample states. The payment list and the showcase list
 * are both read by position, and that position is the VIP level, which also sets amounts, prices
 * and picture names. Level texts take some limits from other content modules, so the promises
 * shown follow the values defined there. The openings then show the views with and without the
 * cards.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { PrivilegeRow } from '#module/vip/MonthCardModel';
import type { VipGiftRow, VipRow } from '#module/vip/VipModel';
import type { Content } from '../Content.ts';
import { ASSIST } from './assistant.ts';
import { SWEEP_VIP } from './holyLand.ts';
import { item } from './item.ts';
import { BASE_PRAYERS } from './prayer.ts';
import { shelf } from './shop.ts';
import { green } from '../world/colours.ts';
import { worthOf } from '../world/worth.ts';

/** The total payment in yuan that each level needs. */
const NEEDS = [0, 6, 30, 100, 200, 500, 1000, 2000, 3000, 5000, 10_000, 20_000, 50_000];
/** Items that the packs show large, with the glyph and the tint of their large picture. */
const SHOWCASES = [
  [1102, 'chest', 'violet'],
  [1007, 'feather', 'violet'],
  [1009, 'gem', 'violet'],
  [3101, 'wings', 'amber'],
  [1004, 'flame', 'amber'],
  [1011, 'ring', 'amber'],
  [3201, 'dress', 'amber'],
  [1028, 'crystal', 'amber'],
  [1005, 'flame', 'ruby'],
  [3601, 'egg', 'violet'],
  [3202, 'sword', 'ruby'],
  [1038, 'ticket', 'ruby'],
  [3701, 'crown', 'ruby'],
] as const;

/** What each VIP level unlocks. Higher levels keep it. */
const UNLOCKS: readonly (readonly [level: number, text: string])[] = [
  [1, `可使用${green('一键熔炼')}`],
  [1, `30级前即可在聊天中${green('发言')}`],
  [1, `每日签到的部分奖励${green('翻倍')}`],
  [SWEEP_VIP, `女神圣境三星关卡可${green('扫荡')}`],
  [3, `开启${green('第3个')}女神出战位`],
  [ASSIST.vip, `可使用钻石邀请${green('女神助战')}`],
  [3, `每日首次进入迷宫获得${green('2个')}寻路指南针`],
  [3, `可使用${green('自动熔炼')}`],
  [4, `每日试炼可${green('一键扫荡')}`],
  [4, `道具商店开放${green('VIP专属')}商品`],
  [4, `可使用${green('公会Boss助手')}`],
  [4, `聊天可使用${green('VIP表情')}`],
  [6, `世界Boss复活时可${green('自动挑战')}`],
];

/**
 * The index is the level, so the 13 payments make VIP 0 to 12 and a new level belongs at the end.
 * The description puts unlocks of exactly this level first and those of lower levels last; unlocks
 * of higher levels are left out.
 */
const vip = NEEDS.map((yuan, id): VipRow => {
  // Hours, from 8 at level 0 to 20 at level 12. The same value goes into the row and its
  // description, so they cannot drift apart.
  const offline = 8 + id;
  // Grows by one at each odd level: 0 at level 0, 1 at levels 1 and 2, 2 at levels 3 and 4, and 6
  // at level 12. The line that mentions it is skipped at level 0.
  const buyTimes = Math.ceil(id / 2);
  // What is new at a level comes first, because the list is long.
  const lines = [
    ...UNLOCKS.map(([level, text]) => level === id && text),
    id > 0 && `可领取${green(`VIP${id}`)}等级礼包与每日礼包`,
    `可购买${green(`VIP${id}`)}特权礼包`,
    `离线收益最多累计${green(offline)}小时`,
    `每日可祈福${green(BASE_PRAYERS + id)}次`,
    `每日试炼各可购买${green(3 + Math.floor(id / 2))}次扫荡`,
    id > 0 && `每日可购买${green(buyTimes)}次飞龙掠夺`,
    ...UNLOCKS.map(([level, text]) => level < id && text),
  ];
  // `exp` is the payment times 100, so 6 yuan needs 600. Lines that do not apply are `false`, and
  // the filter removes them before the join. Level 0 has no goods because an id of 0 is falsy.
  // Level 3 gives one 3304 in place of the 1102 that other paid levels give, plus 9 of 1009, 15 of
  // 1007 and 150000 of item 2; its daily reward is 30 of 1003, 6 of 1014 and 15000 of item 2.
  return {
    id,
    exp: yuan * 100,
    desc: lines.filter(Boolean).join('\n'),
    reward: costs(
      id ? `${id === 3 ? '3304:1' : `1102:${id}`},1009:${3 * id},1007:${5 * id},2:${50_000 * id}` : '',
    ),
    dayReward: costs(id ? `1003:${10 * id},1014:${2 * id},2:${5000 * id}` : ''),
    offline,
    buyTimes,
  };
});

/**
 * One pack for each showcase item. The 13 showcases match the 13 levels, so a new level needs a
 * showcase as well, or its description would offer a pack that has no row.
 */
const vipGift = SHOWCASES.map(([showcase], id): VipGiftRow => {
  // Showcase ids above 3000 come as a single piece, others as 5 plus the level. Level 0 gives 5 of
  // 1102, 10 of 1006 and 50 of 1003; level 3 gives one 3101, 25 of 1006 and 110 of 1003.
  const goods = `${showcase}:${showcase > 3000 ? 1 : 5 + id},1006:${10 + 5 * id},1003:${50 + 20 * id}`;
  // The original price is worked out from the same string as the contents, so a change of goods
  // moves both. The selling price is separate: 88 at level 0, 688 at level 3 and 2488 at level 12.
  // Levels 1, 4, 7 and 10 can be bought twice, the others once.
  return {
    id,
    original: costs(`1:${worthOf(goods)}`),
    price: costs(`1:${88 + 200 * id}`),
    item: costs(goods),
    times: id % 3 === 1 ? 2 : 1,
  };
});

/**
 * The two item ids serve both the month card's reward and the item rows below, so the card hands
 * out items that exist. FRAME_TAG goes into `dressReward` instead and is not an item row here.
 */
const [TITLE_ITEM, FRAME_ITEM, FRAME_TAG] = [16_005, 16_006, 1601];

/**
 * The numbers in `desc` are typed by hand and must follow `property`: MaterialCopyAdd 5000 is
 * shown as +50%, so it counts in parts of 10,000, while WorldMax 2 is shown as +2. A '|' parts the
 * entries of `desc`, so no entry may contain one; a line break inside an entry is fine.
 */
const privilege: PrivilegeRow[] = [
  {
    id: 1,
    type: 1,
    property: [
      { key: 'LadderMax', value: 1 },
      { key: 'DragonMax', value: 1 },
    ],
    dressReward: [{ key: FRAME_TAG, value: 1 }],
    reward: costs(`${TITLE_ITEM}:1,${FRAME_ITEM}:1,1102:3`),
    desc: [
      `立得${green('3000钻石')}\n与专属称号`,
      `月卡专属\n${green('头像框')}`,
      `竞技场与飞龙大赛\n每日${green('次数+1')}`,
    ].join('|'),
  },
  {
    id: 2,
    type: 2,
    property: [
      { key: 'MaterialCopyAdd', value: 5000 },
      { key: 'WorldMax', value: 2 },
      { key: 'CrossLadderMax', value: 2 },
    ],
    dressReward: [],
    reward: costs('1110:3,1009:20,1102:5,2:500000'),
    desc: [
      `立即获得${green('9800钻石')}，特权永久有效`,
      `每日试炼的材料奖励${green('+50%')}`,
      `开启每日试炼的${green('至尊副本')}`,
      `世界Boss挑战次数上限${green('+2')}`,
      `跨服竞技券上限${green('+2')}`,
      `神秘商店钻石刷新享${green('7.5折')}`,
    ].join('|'),
  },
];

/**
 * Goes to both the shelf and its `shopType` row, which must carry the same number.
 */
const MONTH_SHOP = 20;

/**
 * The month shop's prices all start with 1, the same number as the `money` of its `shopType` row,
 * and a change of currency has to touch both.
 */
export const tables: Content['tables'] = {
  vip,
  vipGift,
  privilege,
  item: [
    item(TITLE_ITEM, '月华贵宾', 'moon', 5, '月卡的专属称号', { itemType: 5, useType: 3401, stack: 99 }),
    item(FRAME_ITEM, '月华头像框', 'moon', 4, '月卡的专属头像框，持续30天', { itemType: 12, useType: 3501 }),
  ],
  common: [
    // The month card's gift as item and count, and three goddesses who are recommended beside it.
    { id: 6053, value: '3306,1' },
    { id: 6054, value: '5,8,9' },
  ],
  shopType: [{ id: MONTH_SHOP, moduleId: Module.monthCardGift, menu: Module.monthCard, money: 1 }],
  shop: shelf(MONTH_SHOP, [
    ['3326:5', '1:300', { dealType: 1, limit: 2 }],
    ['1014:20', '1:80', { dealType: 1, limit: 5 }],
    ['1008:10', '1:200', { dealType: 2, limit: 3 }],
    ['1110:1', '1:60', { dealType: 6, limit: 10 }],
    ['1003:50', '1:150'],
  ]),
};

/**
 * k_1299 takes the missing amount first and the level second, on two lines; swapping the numbers
 * would swap the values shown.
 */
export const texts = {
  k_1089: "月卡剩余：<font color='#9cf05a'>{0}</font>",
  k_1192: '前往领取',
  k_1194: '该礼包已达购买上限',
  k_1299: "再充值<font color='#ffd266'>{0}钻石</font>\n即可成为<font color='#ffb739'>VIP{1}</font>",
  k_1428: '开通月卡后才可购买',
  k_2615: "活动剩余时间：<font color='#9cf05a'>{0}</font>",
  k_2646: '开通月卡领取',
  k_2647: '月卡特惠',
  vipPrivileges: 'VIP{0} 特权',
  vipNeeds: '累计充值{0}即可达到',
  vipNeedsDiamonds: '{0}钻石',
  vipReward: 'VIP{0} 等级礼包',
  vipUnlimited: '不限购',
  vipReached: '已达成',
  vipNothingMissed: '副本的额外奖励已全部生效',
  vipCardOwned: "月卡：<font color='#6eb84a'>已开通</font>",
  vipCardMissing: "月卡：<font color='#ffb739'>未开通</font>",
  vipMissed: "已错过<font color='#ffb739'>{0}</font>份副本材料",
} as const;

/**
 * Spread into the three card banners so that they keep one size.
 */
const banner = { w: 536, h: 160 };
/**
 * The last two groups are generated: one name from main_txt_gg0_png to main_txt_gg12_png for each
 * level, and one bigIcon name for each showcase id, such as bigIcon_1102_png. New entries in those
 * lists bring their pictures along. They are spread last, so a generated name would replace an
 * equal one written above.
 */
export const pictures: Content['pictures'] = {
  zktq_yk_bgxc01_jpg: { ...banner, motif: 'recharge' },
  zktq_yk_bgxc02_jpg: { ...banner, motif: 'magic' },
  zktq_yk_bgxc03_jpg: { ...banner, motif: 'rank' },
  zztq_banner_png: { motif: 'vip' },
  ykth_banner_png: { motif: 'shop' },
  ykth_bg_slns_jpg: { place: 'moon' },
  v3th_bg_jpg: { place: 'temple', veil: 0.5 },
  vip_bg_tq_jpg: { place: 'throne', veil: 0.6, w: 616, h: 440 },
  vip_bg_lbk_jpg: { place: 'treasury', veil: 0.55 },
  ykth_icn_slns_png: { shows: ['heart', 'rose', 'rose'], w: 76, h: 76 },
  ykth_icn_thsd_png: { shows: ['bag', 'amber', 'amber'], w: 76, h: 76 },
  ykth_btn_jnyl_png: { shows: ['bolt', 'violet', 'amber'], w: 76, h: 76 },
  btn_fun_144_png: { shows: ['crown', 'violet', 'amber'] },
  btn_fun_219_png: { shows: ['moon', 'blue', 'gold'] },
  vip_title_tqlb_png: { text: '特权礼包' },
  v3th_title_png: { text: 'VIP3特惠' },
  vip_icn_hg_png: { shows: ['crown', 'amber', 'amber'] },
  ...Object.fromEntries(NEEDS.map((_, level) => [`main_txt_gg${level}_png`, { text: `VIP${level}` }])),
  ...Object.fromEntries(
    SHOWCASES.map(([id, glyph, tint]) => [
      `bigIcon_${id}_png`,
      { shows: [glyph, 'violet', tint], w: 150, h: 150 },
    ]),
  ),
};

/**
 * Builds the card message with nothing missed. In the states below, 0 stands for a card that is
 * not owned.
 */
const cards = (monthTime: number, supremeTime: number) => ({
  n_3921: { monthTime, supremeTime, loseInfo: null },
});

/**
 * Pack 3 is the one whose showcase is 3101, drawn with wings. The states without the month card
 * still pass 1 for the supreme card, so just one thing differs. ZunAlertView writes its message in
 * full because `cards` sets `loseInfo` to null, and this view needs a list: five items with 120 of
 * each.
 */
export const openings: Content['openings'] = {
  'VipTeGiftView wings': { params: [3] },
  'VipTeGiftView on sale': { params: [5] },
  'MonCardView without': { before: cards(0, 1) },
  'MonthCardGiftMainView without': { before: cards(0, 1) },
  'ZunAlertView missed': {
    before: {
      n_3921: {
        monthTime: 0,
        supremeTime: 0,
        loseInfo: [1003, 1006, 1007, 2, 1009].map((id) => ({ id, count: 120 })),
      },
    },
  },
};
