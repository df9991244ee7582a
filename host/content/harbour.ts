/*
 * Maps picture names to what each one shows: a caption, an icon, a building or scenery. The two
 * backgrounds are the upper and lower half of one place, so a new `place` has to go into both or
 * the halves no longer belong together.
 */
import type { Content } from '../Content.ts';

export const pictures: Content['pictures'] = {
  module_title_113_png: { text: '玩 法' },
  btn_fun_113_png: { shows: ['compass', 'blue', 'gold'] },
  zc_panel_wf_png: { building: 'lighthouse', w: 190, h: 190 },
  szgd_bg_wf_1_jpg: { place: 'harbour', half: 'upper' },
  szgd_bg_wf_2_jpg: { place: 'harbour', half: 'lower' },
  szgd_icn_02sgzd_png: { building: 'palace', w: 170, h: 170 },
  kf_icn_sjsyzd_png: { building: 'palace', w: 246, h: 160 },
  kf_txt_kfsyzd_png: { text: '神域争夺', w: 120, h: 28 },
  szgd_icn_xs_png: { building: 'lighthouse' },
  szgd_icn_kfzd_png: { building: 'fort' },
  szgd_icn_kfls_png: { building: 'temple' },
  szgd_icn_kfjj_png: { building: 'arena' },
  szgd_icn_kfsd_png: { building: 'shop' },
  szgd_icn_kfboss_png: { building: 'lair' },
  szgd_icn_cbw_png: { building: 'dock' },
  szgd_icn_zcd_png: { building: 'island' },
  szgd_icn_mjtx_png: { building: 'portal' },
};
