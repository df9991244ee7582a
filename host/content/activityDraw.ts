/*
 * Supplies the rows, wording, pictures and sample views for the treasure boards and limited
 * summoning. `treasurePrizes` is the one list of prizes and weights; `tables.rewardRate` is built
 * from it as the module loads, so the chances in the table follow any edit there. `DrawItem` and
 * `Treasure` hold the numbers that tie items, summon costs, prize lists and a sample view
 * together. The rest is plain data, joined to its users by key.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/** The items that draws, the theme's shop and the summon cost. */
export const DrawItem = { key: 14_221, coin: 14_222, stone: 14_223 } as const;
/** The activities with a board. `rewardRate` lists the chances under the same numbers. */
export const Treasure = { theme: 2801, rune: 2802 } as const;

/** `weight` is the chance in thousandths. */
type Prize = readonly [item: string, weight: number, isGreat?: boolean];
/**
 * The weights of a board add up to 1000: the theme board gives 40 to its four great prizes and 960
 * to the rest, the rune board 50 and 950. If one weight changes, another has to give way, or the
 * numbers stop being thousandths. Position counts too, because the row ids of `rewardRate` are
 * made from it.
 */
export const treasurePrizes: Readonly<Record<number, readonly Prize[]>> = {
  [Treasure.theme]: [
    ['3101:1', 4, true],
    ['3310:1', 4, true],
    ['1005:2', 12, true],
    ['1009:20', 20, true],
    ['1010:5', 40],
    ['1103:2', 60],
    ['1102:2', 80],
    ['1008:10', 80],
    ['1007:10', 100],
    ['1006:10', 100],
    ['1003:50', 120],
    ['1014:5', 120],
    ['1012:50', 130],
    ['2:50000', 130],
  ],
  [Treasure.rune]: [
    ['1005:3', 20, true],
    ['1028:10', 30, true],
    ['1009:10', 100],
    ['1011:3', 100],
    ['1015:5', 150],
    ['1017:50', 200],
    ['1003:50', 200],
    ['2:80000', 200],
  ],
};

/**
 * A `rewardRate` id is the board's number times 100 plus the prize's position from 0: '1005:2',
 * third on board 2801, gets id 280102 and weight 12. `Object.entries` gives keys as strings, hence
 * `Number`. A 101st prize on 2801 would reach 280200, the first id of 2802. Just the first cost of
 * a prize string is kept, so a second pair in it would be lost. The great mark isn't copied into
 * the row.
 */
export const tables: Content['tables'] = {
  item: [
    item(DrawItem.key, '符文之钥', 'key', 5, '转动符文宝藏的钥匙，达成寻宝目标可获得', {
      price: [{ key: 1, value: 80 }],
      useMenu: Module.themeTreasure,
    }),
    item(DrawItem.coin, '秘宝币', 'coins', 4, '主题寻宝时获得，可在秘宝商店中购买道具', {
      useMenu: Module.themeTreasure,
    }),
    item(DrawItem.stone, '限定召唤石', 'crystal', 6, '在限定召唤中呼唤女神', {
      price: [{ key: 1, value: 100 }],
      useMenu: Module.summonHall,
    }),
  ],
  common: [
    { id: 7031, value: `${DrawItem.stone}:1` },
    { id: 7032, value: `${DrawItem.stone}:10` },
  ],
  rewardRate: Object.entries(treasurePrizes).flatMap(([rateId, prizes]) =>
    prizes.map(([prize, weight], i) => ({
      id: Number(rateId) * 100 + i,
      rateId: Number(rateId),
      reward: costs<Pair>(prize)[0]!,
      weight,
    })),
  ),
  rule: [
    {
      id: Module.themeTreasure,
      moduleId: Module.themeTreasure,
      desc: `1、活动期间可在秘宝盘中寻宝，每天首次单抽<font color='#fce09d'>免费</font>。
2、每次寻宝必得奖励，并额外获得秘宝币。
3、累计寻宝次数达到目标，可领取目标奖励。
4、秘宝商店随秘宝币的消耗逐层开启，买空一层可领取该层的清空奖励。`,
    },
  ],
};

/**
 * The numbers in braces name arguments, whatever their place in the sentence: `k_2539` has the
 * colour {2} before the name {0} and the amount {1}. Reordering the words is harmless, renumbering
 * is not.
 */
export const texts = {
  k_817: "是否花费<font color='#ffd266'>{0}{1}</font>抽取{2}次",
  k_1977: '{0}次',
  k_2539: "<font color='{2}'>{0}</font>不足{1}个",
  k_2579: '个人寻宝{0}次',
  k_2582: '购买本层全部商品后可领取',
  activityDrawTotal: '累计寻宝{0}次，今日{1}次',
  activityDrawLog: '{0}获得{1}',
  activityDrawNextLevel: '再消耗{0}秘宝币，开启{1}',
  activityDrawAllOpen: '所有商品均已上架',
  activityDrawFreeBoxes: '今日免费开启次数：{0}',
  activityDrawBoxPrice: '开启一个宝盒需{0}钻石',
  activityDrawOpenBox: "是否花费<font color='#ffd266'>{0}钻石</font>开启幸运宝盒？",
  activityDrawKeeps: '召唤石仅限本次活动使用',
} as const;

/**
 * An entry here picks one way to be drawn: `shows`, `text`, `place` or `motif`.
 */
export const pictures: Content['pictures'] = {
  btn_fun_220_png: { shows: ['compass', 'violet', 'amber'] },
  btn_fun_380_png: { shows: ['crown', 'rose', 'amber'] },
  hddt_txt_ztxb_png: { text: '主题寻宝' },
  hddt_txt_xdzh_png: { text: '限定召唤' },
  activity_btn_ztxb_png: { shows: ['compass', 'violet', 'amber'] },
  activity_btn_fwbz_png: { shows: ['rune', 'blue', 'azure'] },
  activity_btn_xbmb_png: { shows: ['trophy', 'amber', 'ruby'] },
  activity_btn_mbsd_png: { shows: ['coins', 'amber', 'green'] },
  activity_btn_xyxh_png: { shows: ['chest', 'amber', 'ruby'] },
  activity_btn_xdzh_png: { shows: ['crown', 'rose', 'amber'] },
  activity_btn_zhlb_png: { shows: ['gift', 'rose', 'amber'] },
  fzxb_bg_jpg: { place: 'treasury', veil: 0.4, w: 640, h: 1280 },
  fzxb_fw_bg_jpg: { place: 'stars', veil: 0.3, w: 640, h: 1280 },
  fzxb_bg_sd_jpg: { place: 'treasury', veil: 0.6, w: 640, h: 1280 },
  fzxb_bg_lb_jpg: { place: 'treasury', veil: 0.7, w: 640, h: 1280 },
  fzxb_banner_jpg: { motif: 'luck', w: 640, h: 216 },
  fzxb_txt_xbmb_png: { text: '寻宝目标' },
  fzxb_icn_qiu_png: { shows: ['orb', 'violet', 'azure'] },
  fzxb_icn_bx_png: { shows: ['chest', 'amber', 'ruby'] },
  xyxh_bg_jpg: { place: 'treasury', veil: 0.5, w: 640, h: 1000 },
  xyxh_banner_jpg: { motif: 'luck', w: 620, h: 229 },
  xyxh_icn_bx_png: { shows: ['chest', 'amber', 'ruby'] },
  xyxh_icn_bxk_png: { shows: ['chestOpen', 'amber', 'ruby'] },
  xyxh_icn_bxg_png: { shows: ['star', 'amber', 'gold'] },
  duz_bg_jpg: { place: 'temple', veil: 0.2, w: 640, h: 1280 },
  duz_bg_sd_jpg: { place: 'temple', veil: 0.6, w: 640, h: 1280 },
  zhhd_title_zhhd_png: { text: '召唤获得' },
};

/**
 * A key may add a word after the view's name, which lets one view appear in several states without
 * a repeated key. `DuzLimitCallSureView` takes two parameters, a list of ten rewards and a number;
 * two rewards occur twice in that list, so a reward string can't serve as a unique key.
 */
export const openings: Content['openings'] = {
  ActivityLuckyBoxGetAlertView: { params: [280_501], steps: [2500] },
  'ActivityLuckyBoxGetAlertView doubled': { params: [280_501], steps: [2500, 'btnDouble'] },
  ThemeRwdInfoView: [Treasure.theme],
  DuzLimitCallSureView: [
    ['3310:1', '1003:20', '1006:5', '1007:5', '1008:5', '1009:2', '1102:1', '1103:1', '1003:20', '1006:5'],
    2806,
  ],
  'ThemeTreasureView drawn': { steps: ['btnOne', 2500] },
  'ActivityThemeTreasureView runes': { steps: ['listBtn.1'] },
};
