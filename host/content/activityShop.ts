/*
 * Supplies wording, pictures and sample views for the activity shops; it adds no table rows. Most
 * pictures are written out one by one, but the day numerals are generated from `days` in two
 * kinds. The openings add steps to bring a view into a state that it doesn't show at first.
 */
import type { Content } from '../Content.ts';

/**
 * Two of these texts explain why something can't be bought or opened yet, and `k_2604` needs the
 * current day as {0}. `as const` keeps the keys and wording as literal types.
 */
export const texts = {
  k_1180: '请从上方选择一件奖励',
  k_2604: '当前为活动第{0}天，该商品尚未开售',
  activityShopNextGroup: '领取上一组的集齐奖励后开启',
  activityShopBonusTime: '限时完成全部任务，剩余{0}',
} as const;

/**
 * Runs from 1 to 7: the index starts at 0, hence the added 1.
 */
const days = Array.from({ length: 7 }, (_, i) => i + 1);
/**
 * Crossing the kinds 'a' and 'b' with seven days gives fourteen numerals, from `czxg_nub_a1_png`
 * to `czxg_nub_b7_png`; a and b of the same day have equal content here. `flatMap` flattens the
 * two lists of pairs into one, which `Object.fromEntries` needs. The `activityShop_` pictures
 * combine `shows` with `text`, so the two may stand in one entry.
 */
export const pictures: Content['pictures'] = {
  hfdg_bg_01_jpg: { place: 'market', veil: 0.5 },
  module_title_146_png: { text: '拼图任务' },
  btn_fun_146_png: { shows: ['heart', 'rose', 'ruby'] },
  activity_btn_mrth_png: { shows: ['bag', 'red', 'amber'] },
  activity_btn_hftm_png: { shows: ['chest', 'rose', 'ruby'] },
  activity_btn_zksd_png: { shows: ['ticket', 'green', 'ruby'] },
  activity_btn_thsd_png: { shows: ['gift', 'violet', 'amber'] },
  activity_btn_xfth_png: { shows: ['gift', 'blue', 'amber'] },
  activity_btn_jfsd_png: { shows: ['ticket', 'amber', 'violet'] },
  activity_btn_xsdh_png: { shows: ['hourglass', 'teal', 'amber'] },
  activity_btn_smsd_png: { shows: ['orb', 'violet', 'violet'] },
  activity_btn_nspt_png: { shows: ['heart', 'rose', 'ruby'] },
  activity_btn_ptrw_png: { shows: ['star', 'blue', 'amber'] },
  activity_btn_dzlb_png: { shows: ['chestOpen', 'teal', 'ruby'] },
  ...Object.fromEntries(
    ['a', 'b'].flatMap((kind) =>
      days.map((day) => [`czxg_nub_${kind}${day}_png`, { text: `${day}`, w: 36, h: 60 }]),
    ),
  ),
  activity_banner_8_1_jpg: { motif: 'shop', w: 620, h: 229 },
  activity_banner_8_jpg: { place: 'treasury', veil: 0.55, w: 620, h: 940 },
  activity_banner_13_jpg: { motif: 'magic', w: 620, h: 229 },
  smsd_bg_banner02_jpg: { place: 'library', w: 620, h: 940 },
  jrth_banner_jpg: { motif: 'gift', w: 620, h: 229 },
  jrth_bg_02_jpg: { place: 'treasury', veil: 0.5, w: 620, h: 940 },
  activityShop_1_png: { shows: ['gift', 'blue', 'azure'], text: '一阶' },
  activityShop_2_png: { shows: ['gift', 'violet', 'amber'], text: '二阶' },
  activityShop_3_png: { shows: ['gift', 'red', 'ruby'], text: '三阶' },
  jzxt_btn_jzlb_png: { shows: ['ring', 'red', 'amber'] },
  hy_btn_hylb_png: { shows: ['wings', 'blue', 'azure'] },
  ky_btn_kylb_png: { shows: ['gem', 'violet', 'azure'] },
  ns_btn_nslb_png: { shows: ['heart', 'rose', 'ruby'] },
  jfzp_bg_01_jpg: { place: 'temple', veil: 0.5, w: 640, h: 1280 },
  jfzp_bg_01_1_jpg: { motif: 'luck', w: 640, h: 255 },
  hdsj_banner_xsdh_jpg: { motif: 'shop', w: 620, h: 229 },
  xsdh_bg_jpg: { place: 'forge', veil: 0.5, w: 620, h: 940 },
  xszb_bg_01_jpg: { place: 'garden', veil: 0.25 },
  dzlb_banner_01_jpg: { motif: 'gift', w: 640, h: 255 },
  dzlb_bg_01_jpg: { place: 'treasury', veil: 0.5, w: 640, h: 1025 },
};

/**
 * Paths may go through lists inside lists: 'list.0.listRwd.1' enters an entry of `list` and then
 * one of its own `listRwd`. Renaming a control in the view breaks the path without a type error,
 * as the steps are plain strings.
 */
export const openings: Content['openings'] = {
  'ActivityDiyGiftView choice': { steps: ['list.1.btnDiy'] },
  'ActivityDiyGiftView picked': { steps: ['list.0.listRwd.1'] },
  'ActivityLimitShopView bonus': { steps: ['btnRwd'] },
};
