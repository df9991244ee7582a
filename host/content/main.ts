/*
 * Supplies the experience table and the texts, pictures and sample openings of the main screen and
 * the city. The experience for a level comes from one formula, `expOf`, which is exported so that
 * other code can get the same numbers as the table.
 */
import type { Content } from '../Content.ts';

/**
 * The number of rows in the table, not a limit inside `expOf`, which also answers for higher
 * levels.
 */
const LEVELS = 400;

/** Experience that the server requires for the next level. */
export const expOf = (level: number): number => 200 + level ** 2 * 20;

/**
 * Levels start at 1, hence the `i + 1`. The need grows with the square of the level: 220 at level
 * 1, 2200 at level 10 and 3,200,200 at level 400.
 */
export const tables: Content['tables'] = {
  roleLevel: Array.from({ length: LEVELS }, (_, i) => ({ id: i + 1, exp: expOf(i + 1) })),
};

export const texts = {
  mainAuto: '自动',
  mainAutoRuns: '自动中',
  mainFight: '战斗',
  mainPeace: '和平',
  mainEnterCity: '进入主城',
  k_2690: "秒伤 <font color='#ffb739'>{0}</font>",
  k_2221: '确定要离开首领战场吗？离开后仍会按战斗结果发放奖励。',
  k_2788: '退出后需要等待{0}秒才能再次进入，确定要退出吗？',
} as const;

/**
 * The keys are names of picture files with the dot before the extension written as an underscore.
 * `text` entries carry words that belong in the picture, so they are not found among the texts
 * above.
 */
export const pictures: Content['pictures'] = {
  main_icn_lt01s_png: { text: '世界' },
  main_icn_lt02x_png: { text: '系统' },
  main_icn_lt03g_png: { text: '公会' },
  main_icn_lt04k_png: { text: '跨服' },
  main_icn_b_png: { text: '伴侣' },
  main_btn_jiehun_png: { shows: ['ring', 'rose', 'rose'] },
  btn_fun_184_png: { shows: ['letter', 'rose', 'rose'] },
  btn_fun_299_png: { shows: ['castle', 'blue', 'azure'] },
  module_title_299_png: { text: '主 城' },
  zc_bg_jpg: { place: 'city', w: 640, h: 1100 },
  zc_panel_gc_png: { building: 'gate', w: 190, h: 190 },
  main_txt_cz_png: { text: '充值' },
  phb_txt_v_png: { text: 'V' },
  bssx_icn_zldy_png: { shows: ['swords', 'red', 'ruby'] },
  bssx_icn_djdy_png: { shows: ['crown', 'amber', 'gold'] },
  bssx_icn_hydy_png: { shows: ['wings', 'rose', 'rose'] },
  bssx_icn_jwdy_png: { shows: ['trophy', 'amber', 'gold'] },
  sb_sc01_jpg: { shows: ['gift', 'red', 'ruby'], w: 500, h: 130 },
  sb_th01_jpg: { shows: ['bag', 'amber', 'violet'], w: 500, h: 130 },
  sb_bq01_jpg: { shows: ['flame', 'amber', 'ruby'], w: 500, h: 130 },
  main_bq_bbym_png: { text: '已满' },
  main_icn_zs_png: { shows: ['star', 'amber', 'gold'] },
  main_icn_ms_png: { shows: ['sword', 'red', 'ruby'] },
  main_icn_zl_png: { shows: ['swords', 'red', 'ruby'] },
  main_icn_js_png: { shows: ['helmet', 'blue', 'steel'] },
  main_icn_bb_png: { shows: ['bag', 'amber', 'amber'] },
  main_icn_jn_png: { shows: ['book', 'red', 'ruby'] },
  main_icn_dz_png: { shows: ['hammer', 'blue', 'azure'] },
  main_icn_cj_png: { shows: ['card', 'violet', 'violet'] },
  main_icn_yj_png: { shows: ['letter', 'teal', 'ruby'] },
  main_icn_rcrw_png: { shows: ['scroll', 'red', 'ruby'] },
  'main_icn_+_png': { shows: ['plus', 'amber', 'gold'] },
  main_icn_wed_png: { shows: ['heart', 'rose', 'rose'] },
  main_btn_zcrk_png: { shows: ['castle', 'blue', 'azure'] },
  main_btn_gj_png: { shows: ['hourglass', 'blue', 'azure'] },
  main_btn_kz_png: { shows: ['swords', 'red', 'azure'] },
  main_btn_ss01_png: { shows: ['sort', 'violet', 'gold'] },
  main_btn_ss02_png: { shows: ['plus', 'green', 'green'] },
  main_btn_nszr_png: { shows: ['wings', 'rose', 'rose'] },
  main_btn_gjzs_png: { shows: ['feather', 'amber', 'azure'] },
  main_btn_lx_png: { shows: ['moon', 'violet', 'gold'] },
};

/**
 * A sample player for the ranking tip. `rankType` is also the first entry of `rankTypeList`, so
 * the two agree.
 */
const leader = {
  name: '星河里的旅人',
  vipLevel: 12,
  head: 3,
  headFrame: 0,
  rankType: 1,
  rankTypeList: [1, 7],
};
const ready = { type: 0, id: 1 };
/**
 * The two damage numbers add up to 10000, which makes the shares easy to check: 54% and 46%. The
 * largest safe integer as a time lies beyond any real clock, so the ranking tip does not run out
 * while it is open.
 */
export const openings: Content['openings'] = {
  MainDpsView: [{ myHurt: 5400, myGodHurt: 4600 }],
  TipBtnView: [{ kind: 0 }],
  TopRankTipView: [{ time: Number.MAX_SAFE_INTEGER, info: leader }],
  TipCenterBtnView: [ready],
  'MainCityView with the chat': { steps: ['boxChat'] },
  'MainCityView entered': { steps: ['btnEnter', 9000] },
};
