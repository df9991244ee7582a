/*
 * Supplies the items, settings, messages, texts and pictures of three wish activities, and the
 * starting states in which their screens are shown. The exported ids tie these together: items and
 * messages are entered in the tables under the same constants that other code can import. The
 * starting states mostly list steps that lead from a freshly opened screen to the one wanted.
 */
import { Module } from '#core/jumps/modules';
import { WishConst } from '#module/wish/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/** The items that upgrades for lucky stars and draws from the wish box cost. */
export const WishItem = { star: 14_261, ticket: 14_262 } as const;
export const WishActivity = { holiday: 3601, star: 3602, box: 3603 } as const;
/**
 * Ids of rows in `sysMSG`. The first two equal the ids in `WishItem`, but they belong to another
 * table, so the two sets can't be used for each other.
 */
export const WishNotice = { short: 14_261, paid: 14_262, poor: 14_263 } as const;

/**
 * Item 1 is the diamonds, as in the prices of the wing items.
 */
const price = (value: number) => [{ key: 1, value }];

/**
 * A draw costs one ticket, '14262:1', and a ticket costs 60 diamonds. Both rows take the ticket's
 * id from `WishItem`, so they can't drift apart.
 */
export const tables: Content['tables'] = {
  item: [
    item(WishItem.star, '幸运星', 'star', 5, '在幸运星活动中提升放入的道具', {
      price: price(40),
      useMenu: Module.activities,
    }),
    item(WishItem.ticket, '许愿券', 'ticket', 5, '在许愿池中抽取一次心仪的奖励', {
      price: price(60),
      useMenu: Module.activities,
    }),
  ],
  common: [
    { id: WishConst.price, value: `${WishItem.ticket}:1` },
    { id: WishConst.limits, value: '4,3,2' },
  ],
  sysMSG: [
    { id: WishNotice.short, type: 6, des: '累计充值未达标，心愿尚未达成' },
    { id: WishNotice.paid, type: 6, des: '请先领取免费奖励，再购买此奖励' },
    { id: WishNotice.poor, type: 6, des: '道具不足，无法购买' },
  ],
};

/**
 * The colour in `wishStarHave` is the placeholder {3}, so it has to be passed as the fourth value,
 * after those for the text.
 */
export const texts = {
  wishStarUp: '提升',
  wishStarHave: "<font color='{3}'>{0}</font>：{1}",
  wishBoxLog: "第{0}次抽取，获得<font color='#ffd266'>{1}*{2}</font>",
  wishBoxMissing: '还需选择{0}件心仪的奖励',
  wishBoxAsk: "是否花费<font color='#ffd266'>{0}钻石</font>抽取一次？",
} as const;

/**
 * Names share a prefix for each activity, and the blank lines separate these groups. The three
 * backgrounds have the same size, 640 by 1280.
 */
export const pictures: Content['pictures'] = {
  activity_btn_jryw_png: { shows: ['heart', 'rose', 'ruby'] },
  activity_btn_zbxyx_png: { shows: ['star', 'amber', 'gold'] },
  activity_btn_xyc_png: { shows: ['gift', 'violet', 'amber'] },

  jryw_bg_jpg: { place: 'stars', w: 640, h: 1280 },
  jryw_icn_di_png: { shows: ['orb', 'violet', 'azure'] },
  jryw_btn_gh_png: { shows: ['refresh', 'violet', 'violet'] },
  jryw_txt_klq_png: { text: '可领取' },
  jryw_txt_cz_png: { text: '充值' },
  jryw_title_xzyw_png: { text: '选择愿望' },
  jryw_title_gmyw_png: { text: '购买愿望' },

  zbxyx_bg_jpg: { place: 'temple', veil: 0.55, w: 640, h: 1280 },
  zbxyx_banner_jpg: { motif: 'luck', w: 620, h: 229 },
  zbxyx_txt_kfh_png: { text: '可放入' },
  zbxyx_txt_dqzb_png: { text: '当前' },
  zbxyx_txt_sjh_png: { text: '提升后' },
  zbxyx_txt_fktx_png: { text: '放入道具，逐级提升' },
  zbxyx_btn_fhsyj_png: { text: '返回' },
  zbxyx_icn_dj_png: { text: '顶级' },
  zbxyx_title_xzdj_png: { text: '放入道具' },
  zbxyx_title_ewjl_png: { text: '额外奖励' },

  xyc_bg_jpg: { place: 'treasury', veil: 0.5, w: 640, h: 1280 },
  xyc_txt_01jpmb_png: { text: '普通奖池' },
  xyc_txt_02jpmb_png: { text: '珍稀奖池' },
  xyc_txt_03gjmb_png: { text: '终极奖池' },
  xyc_txt_djgb_png: { text: '点击关闭' },
  xyc_icn_bx_png: { shows: ['chest', 'violet', 'amber'] },
  xyc_icn_bxk_png: { shows: ['chestOpen', 'violet', 'amber'] },
  xyc_icn_bxg_png: { shows: ['star', 'amber', 'gold'] },
  xyc_title_syjl_png: { text: '剩余奖励' },
  xyc_title_cqjl_png: { text: '抽取记录' },
};

/**
 * The content travels as JSON text inside the message, so it is turned into a string by itself: {
 * num: 9 } becomes '{"num":9}'.
 */
const boxState = (content: object) => ({
  n_5802: { promotions: [{ id: WishActivity.box, content: JSON.stringify(content) }] },
});
/**
 * The words after a view's name keep the keys apart, as an object holds one value for each key.
 * Steps depend on their order: 'choice' first changes the state of the box and then selects in the
 * list, and 'emptied' has to pick an entry of the list before it can press `btnTake`.
 */
export const openings: Content['openings'] = {
  HolidayWishView: [],
  ActivityLuckyStarView: [],
  ActivityWishBoxView: [],
  'HolidayWishView pick': { steps: ['wish2'] },
  'HolidayWishView buy': { steps: ['wish1'] },
  'ActivityLuckyStarView upgrade': { steps: ['list.1'] },
  'ActivityLuckyStarView fill': { steps: ['list.0'] },
  'ActivityLuckyStarView emptied': { steps: ['list.1', 'btnTake'] },
  'ActivityLuckyStarView rewards': { steps: ['btnExtra'] },
  'ActivityWishBoxView choice': {
    steps: [boxState({ num: 9 }), 'listPool.0.list.0', 'listPool.0.btnRight'],
  },
  'ActivityWishBoxView remaining': { steps: ['btnRemain'] },
  'ActivityWishBoxView records': { steps: ['btnLog'] },
  'ActivityWishBoxView drawn': { steps: ['btnDraw', 1500] },
};
