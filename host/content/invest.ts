/*
 * Supplies one text, a set of pictures and one ready-made view for the investment activities. It
 * is plain data without logic: a picture is given by a glyph with its tints, by a place that may
 * have a veil, or by its text.
 */
import type { Content } from '../Content.ts';

export const texts = {
  k_2515: "购买后，达到等级共可领取<font color='#ffb739'>{0}</font>钻石",
} as const;

export const pictures: Content['pictures'] = {
  activity_btn_czjj_png: { shows: ['coins', 'green', 'amber'] },
  activity_btn_tzjh_png: { shows: ['calendar', 'amber', 'ruby'] },
  activity_btn_djtz_png: { shows: ['crown', 'violet', 'amber'] },
  activity_btn_djjl_png: { shows: ['trophy', 'blue', 'amber'] },
  czxg_bg1_png: { place: 'treasury', veil: 0.35 },
  czxg_bg2_png: { place: 'harbour', veil: 0.35 },
  czxg_txt_jl_png: { text: '奖励' },
  czxg_txt_jz_png: { text: '价值' },
  czxg_txt_zs_png: { text: '钻石' },
  xslb_bg_tzjj_1_jpg: { place: 'throne', veil: 0.35 },
  activity_banner_djjl_jpg: { place: 'meadow' },
  hddt_icn_qz_png: { shows: ['flag', 'violet', 'amber'] },
  djjl_txt_lb_png: { text: '礼包' },
};

export const openings: Content['openings'] = {
  'ActivityLevelInvestView purchase': { steps: ['btnBuy'] },
};
