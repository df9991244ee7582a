/*
 * Supplies the reward rows, wording, pictures and sample views for gift packs. Two short helpers
 * give the data its shape: `round` makes a row whose reward is a list, and `pack` wraps a sample
 * activity for the views that need one as a parameter. Numbered pictures are generated from small
 * lists of glyphs, so list order decides their names. Two openings of the choice view differ in
 * `nextTime` alone and take the present from the shared `clock`, which keeps the waiting state in
 * the future.
 */
import { costs, firstCost } from '#core/items/costs';
import { type ChoiceRow, ChoiceType } from '#module/activityGift/tables';
import type { Content } from '../Content.ts';
import { clock, DAY } from '../world/clock.ts';

/**
 * The id serves as the round number too, so rounds have to be numbered as they are played. `costs`
 * keeps the whole list: `round(2, '1:500,1007:30')` gives a row with id 2, round 2 and two
 * rewards.
 */
const round = (id: number, reward: string): ChoiceRow => ({
  id,
  type: ChoiceType.round,
  round: id,
  reward: costs(reward),
});
/**
 * A reward with the day stored beside it, in rising order of days. Row ids come from the position,
 * so a new entry in the middle renumbers those after it; one added at the end leaves the ids
 * alone.
 */
const choices = [
  ['1102:3', 1],
  ['1103:3', 1],
  ['1038:5', 1],
  ['1004:5', 3],
  ['1010:15', 3],
  ['1011:10', 7],
  ['1009:30', 7],
  ['3101:1', 10],
  ['1005:5', 12],
  ['1110:8', 15],
] as const;

/**
 * Both kinds of row share one table and are told apart by `type`. Choices start at id 101, well
 * clear of the three rounds: '1004:5' is at position 3 and becomes id 104 with day 3. Its reward
 * is a single cost from `firstCost`, where a round has a list, so code that reads `reward` must
 * look at the type first.
 */
export const tables: Content['tables'] = {
  rechargeChoise: [
    round(1, '1:300,1003:50,1006:20'),
    round(2, '1:500,1007:30'),
    round(3, '1:300,1008:20,2:200000'),
    ...choices.map(([reward, day], i) => ({
      id: 101 + i,
      type: ChoiceType.choice,
      day,
      reward: firstCost(reward),
    })),
  ],
  common: [{ id: 7500, value: '1036' }],
  sysMSG: [{ id: 2207, type: 1, des: '今日免费礼包已领取，明天再来吧' }],
};

/**
 * In `k_1904` the words after `event:` are link targets and not visible text, so they must survive
 * a change of wording.
 */
export const texts = {
  k_555: '立即领取',
  k_907: '开服第{0}天可查看',
  k_1904:
    "购买可获得<a href='event:vip'><u><font color='#6eb84a'>VIP经验</font></u></a>，并计入<a href='event:recharge'><u><font color='#6eb84a'>累计充值</font></u></a>",
  k_1998: '{0}抢购',
  k_2486: '超值礼包',
  k_2502: '限购{0}次({1}/{2})',
  k_2752: '{0}后开启下一轮',
  k_2753: '请先选择一件自选奖励',
  giftRookiePage: '新手特惠',
  giftChoicePage: '自选礼包',
  giftNeedsPoints: '积分达到{0}后可购买',
} as const;

const smallTab = { w: 68, h: 68 };
const kind = { w: 104, h: 100 };
/**
 * The position counts from 0 and goes into the picture names: the amber chest is `zglb_icn_2_png`
 * and, smaller, `zglb_xicn_2_png`.
 */
const boxes = [
  ['gift', 'steel'],
  ['gift', 'blue'],
  ['chest', 'amber'],
  ['chestOpen', 'violet'],
  ['chestOpen', 'red'],
] as const;
/**
 * Unlike `boxes`, these are numbered from 1: the wings become `xslb_show_1_png` and the gem
 * `xslb_show_6_png`.
 */
const shown = ['wings', 'crown', 'ring', 'trophy', 'chestOpen', 'gem'] as const;

/**
 * The shared sizes are spread first, so a field written after them in the same entry would win.
 * The same holds for the generated groups: a later entry with an equal name replaces an earlier
 * one.
 */
export const pictures: Content['pictures'] = {
  btn_fun_130_png: { shows: ['chest', 'violet', 'amber'] },
  btn_fun_147_png: { shows: ['hourglass', 'red', 'amber'] },
  module_title_147_png: { text: '限时礼包' },
  rmlb_btn_xs_png: { ...smallTab, shows: ['star', 'green', 'amber'] },
  rmlb_btn_zx_png: { ...smallTab, shows: ['bag', 'teal', 'ruby'] },
  activity_btn_kfcz_png: { shows: ['gift', 'teal', 'amber'] },
  activity_btn_kfxl_png: { shows: ['hourglass', 'violet', 'ruby'] },
  activity_btn_czli_png: { shows: ['diamond', 'amber', 'azure'] },
  activity_btn_jffl_png: { shows: ['star', 'blue', 'amber'] },
  activity_btn_xsth_png: { shows: ['star', 'green', 'ruby'] },

  activity_lb_1_png: { ...kind, shows: ['gift', 'green', 'amber'] },
  activity_lb_2_png: { ...kind, shows: ['bag', 'blue', 'azure'] },
  activity_lb_3_png: { ...kind, shows: ['chestOpen', 'violet', 'ruby'] },
  czli_banner_jpg: { motif: 'gift', w: 640, h: 260 },
  czli_bg_jpg: { place: 'treasury', veil: 0.5 },
  mrlb_txt_qg_png: { text: '抢购' },
  mrlb_txt_y_png: { text: '元' },
  rmlb_txt_jl_png: { text: '奖励' },
  xslb_bg_png: { place: 'harbour', veil: 0.3 },
  xslb_bg_xslb_jpg: { place: 'stars', veil: 0.3 },

  zglb_bg_jpg: { place: 'treasury', veil: 0.3 },
  module_title_130_png: { text: '直购礼包' },
  zglb_title_zglb_png: { text: '直购礼包' },
  zglb_txt_vipjy_png: { text: 'VIP经验' },
  zglb_banner_jpg: { motif: 'gift' },
  ...Object.fromEntries(
    boxes.flatMap(([glyph, colour], i) => [
      [`zglb_icn_${i}_png`, { shows: [glyph, colour, 'amber'], w: 260, h: 240 }],
      [`zglb_xicn_${i}_png`, { shows: [glyph, colour, 'amber'], w: 94, h: 86 }],
    ]),
  ),
  ...Object.fromEntries(
    shown.map((glyph, i) => [
      `xslb_show_${i + 1}_png`,
      { shows: [glyph, 'violet', 'amber'], w: 190, h: 208 },
    ]),
  ),

  czxg_bg_jpg: { place: 'meadow', veil: 0.25 },
  czxg_title_mrlb_png: { motif: 'gift', w: 76, h: 76 },
  czxg_txt_lb1_png: { text: '新手补给' },
  czxg_txt_lb2_png: { text: '进阶礼包' },
  czxg_txt_lb3_png: { text: '豪华礼包' },

  syhd_bg_1_jpg: { place: 'stars', veil: 0.4 },
  syhd_bg_1_1_jpg: { motif: 'luck', w: 640, h: 232 },
  syhd_icn_jf_png: { shows: ['star', 'amber', 'amber'] },
  itemIcon_6168_png: { shows: ['star', 'amber', 'amber'] },

  mrsl_bg_jpg: { place: 'garden', veil: 0.3 },
  mrsl_txt_zxlb_png: { text: '自选礼包', w: 300, h: 60 },
  mrsl_txt_kxdj_png: { text: '可选道具' },
  mrsl_btn_tj_png: { shows: ['plus', 'green', 'amber'] },
  mrsl_icn_suo_png: { shows: ['lock', 'blue', 'amber'], w: 200, h: 200 },
};

/**
 * One object shared by the sample packs; a change made to it through one pack would show in the
 * others.
 */
const played = { inActiveTime: true, activeTime: Infinity };
/**
 * Returns a list with one element, because an opening given as an array lists the view's
 * parameters. `cfg` is spread last, so it can add fields or replace the defaults: the first pack
 * keeps limit 3 and the common reward and adds a name and `giftRecharge`.
 */
const pack = (activityType: string, subId: number, cfg: object) => [
  {
    activityType,
    subId,
    parent: played,
    progress: 1,
    cfg: { id: subId, limit: 3, reward: '1003:50,1006:20,1102:2', ...cfg },
  },
];

/**
 * Both `SelectGiftBagView` states use round 2, which has a row in `rechargeChoise`, and nothing
 * selected; they differ in whether `nextTime` is two days ahead or 0.
 */
export const openings: Content['openings'] = {
  ActivityGoldOrChargBuyView: pack('GoldOrChargeGift', 330_103, { name: '女神礼包', giftRecharge: 1033 }),
  'ActivityGoldOrChargeGiftView purchase': { steps: ['lstItem.3.imgBuy'] },
  KaiFuSuperBuyView: pack('openServiceGift', 330_205, { rechargeId: 1034 }),
  'ActivityRechargeGiftView later': { steps: ['listDay.0', 'btnDay'] },
  'SelectGiftBagView locked': { steps: [{ n_8906: { round: 2, select: 0, nextTime: clock.now + 2 * DAY } }] },
  'SelectGiftBagView empty': { steps: [{ n_8906: { round: 2, select: 0, nextTime: 0 } }] },
};
