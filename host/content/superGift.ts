/*
 * Defines six gift bags with their texts, pictures and sample screens. Each bag passes through one
 * helper that fills in the common columns, and the id it is given also decides its sorting and the
 * name of its icon. The pictures have to follow those icon names, and the openings add a fixed
 * offset to the bag ids.
 */
import { type SpecialGiftBagRow, UITypeSuperGift } from '#module/superGift/tables';
import { costs } from '#core/items/costs';
import type { Content } from '../Content.ts';

const { zone, two, three, four, rune } = UITypeSuperGift;
/**
 * Values of `areaType`: a bag goes to the first unless it says otherwise, as 301 does.
 */
const TOP = 1;
const LEFT = 2;
const RAYS = 'win_fram';
const LIGHT = 'us_item_color5';

/**
 * The defaults come first and `more` last, so a bag can replace any column, even `switch` or
 * `sort`. The icon follows the id: bag 301 asks for `btn_fun_cjlb301`, drawn by the entry of that
 * name with `_png` in `pictures`. A new bag needs such an entry too.
 */
const bag = (
  id: number,
  name: string,
  rechargeId: number,
  reward: string,
  msg: string,
  more: Partial<SpecialGiftBagRow> = {},
): SpecialGiftBagRow => ({
  id,
  name,
  rechargeId,
  reward,
  msg,
  switch: 1,
  sort: id,
  areaType: TOP,
  icon: `btn_fun_cjlb${id}`,
  showRes: LIGHT,
  addEff: RAYS,
  ...more,
});

/**
 * Rewards are written as item:count, joined by commas. Two bags may share a `rechargeId`, as 301
 * and 305 do with 1032, so that number alone doesn't tell which bag was bought; the id does.
 */
const specialGiftBag = [
  bag(
    301,
    '超值礼包',
    1032,
    '3104:1,1003:50,2:300000',
    "仅此一次，购买后可领取<font color='#ffb739'>霜华之翼</font>",
    { UIType: zone, conditionType: '1,5', areaType: LEFT },
  ),
  bag(
    302,
    '进阶礼包',
    1033,
    '1072:3,1071:5,2:200000',
    "内含<font color='#ffb739'>职业进阶药剂</font>，助你早日进阶",
    { UIType: zone },
  ),
  bag(
    303,
    '绝技礼包',
    1034,
    '1045:50,1003:80,1008:20',
    "内含绝技材料，点击右上方<font color='#ffb739'>预览绝技</font>",
    { UIType: two, skillId: 94 },
  ),
  bag(
    304,
    '符文礼包',
    1035,
    '1231:30,1017:100,1009:20',
    "助你提升<font color='#ffb739'>符文之心</font>，满级技能如下",
    { UIType: rune },
  ),
  bag(305, '强化特惠', 1032, '1003:200,2:500000', "强化所需，<font color='#ffb739'>一包备齐</font>", {
    UIType: three,
  }),
  bag(306, '进阶特惠', 1034, '1006:50,1007:50,2:800000', "进阶所需，<font color='#ffb739'>一包备齐</font>", {
    UIType: four,
  }),
];

export const tables: Content['tables'] = { specialGiftBag };

export const texts = {
  superGiftNew: '限时特惠 点击查看',
  requiteTooFew: '女神数量不足，继续召唤吧',
  requiteOwnPower: '当前战力',
  requiteOwnGoddesses: '当前女神数量',
  requiteRebate: '超值{0}%',
  requiteMissing: '还差{0}',
  requiteNearPower: '距离战力礼包还差',
  requiteNearGoddesses: '距离女神礼包还差',
  requiteOpenPower: '战力礼包已开启',
  requiteOpenGoddesses: '女神礼包已开启',
} as const;

/**
 * Holds only a size, in spite of its name. The entries below spread it and then set their own
 * `place` property, which is the background.
 */
const place = { w: 483, h: 760 } as const;
export const pictures: Content['pictures'] = {
  btn_fun_cjlb301_png: { shows: ['gift', 'red', 'ruby'] },
  btn_fun_cjlb302_png: { shows: ['leaf', 'green', 'amber'] },
  btn_fun_cjlb303_png: { shows: ['bolt', 'violet', 'amber'] },
  btn_fun_cjlb304_png: { shows: ['rune', 'blue', 'azure'] },
  btn_fun_cjlb305_png: { shows: ['hammer', 'amber', 'ruby'] },
  btn_fun_cjlb306_png: { shows: ['crystal', 'teal', 'azure'] },
  cjlb_bg_01_jpg: { ...place, place: 'treasury', veil: 0.3 },
  cjlb_bg_02_jpg: { ...place, place: 'stars', veil: 0.2 },
  cjlb_bg_03_jpg: { ...place, place: 'temple', veil: 0.35 },
  cjlb_bg_04_jpg: { ...place, place: 'throne', veil: 0.35 },
  cjlb_txt_cjlb_png: { text: '超级特惠礼包' },
  cjlb_txt_jnzs_png: { text: '绝技展示' },
  cjlb_btn_jnyl_png: { shows: ['bolt', 'amber', 'violet'] },
  hklb_bg_banner_jpg: { place: 'throne', veil: 0.3, w: 640, h: 1280 },
  hklb_txt_hklb_png: { text: '成长回馈 超值礼包' },
  hklb_bg_01_jpg: { place: 'arena', veil: 0.45 },
  hklb_bg_02_jpg: { place: 'garden', veil: 0.45 },
  hklb_icn_time_png: { shows: ['clock', 'amber', 'amber'] },
  nsqy_btn_close_new_png: { shows: ['cross', 'red', 'amber'] },
  hklb_bg_03_1_png: { place: 'arena', veil: 0.2 },
  hklb_bg_04_1_png: { place: 'garden', veil: 0.2 },
  hklb_bg_03_png: { place: 'arena', veil: 0.2, w: 600, h: 620 },
  hklb_bg_04_png: { place: 'garden', veil: 0.2, w: 600, h: 620 },
};

/** A gift for power, as the hint shows it. */
const row = { rewards: costs('1110:10,1003:100,1006:20,1009:10') };
/**
 * Added to the id of a bag to form the parameter of its view: bag 301 opens with 20301.
 */
const MODULES = 20_000;
/**
 * The three bag views each get a bag of a different `UIType`: zone for 301, two for 303 and rune
 * for 304.
 */
export const openings: Content['openings'] = {
  ActivitySuperGiftView: [MODULES + 301],
  ActivityXbSuperGiftView: [MODULES + 303],
  ActivityRuneSuperGiftView: [MODULES + 304],
  ActivityRequiteGiftHintView: [row, 3],
  'ActivityRequiteGiftHintView closed, with a new bag': {
    steps: ['btn_close', { n_6901: { gifts: [{ id: 301, time: -1, state: 0 }], announce: 1 } }, 500],
  },
};
