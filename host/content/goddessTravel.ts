import type { Content } from '../Content.ts';

export const pictures: Content['pictures'] = {
  nscz_title_nscz_png: { text: '女神出征' },
  nscz_bg_jpg: { place: 'island', w: 506, h: 270 },
  xicn_mjds_01_png: { shows: ['gem', 'blue', 'amethyst'] },
  hc_bg_02_jpg: { place: 'realm' },
  nscz_txt_sytj_png: { text: '收益加成' },
  nsmj_txt_yymjds_png: { text: '拥有秘境点数' },
  zbxyx_txt_dqzb_png: { text: '当前装备' },
  zbxyx_txt_sjh_png: { text: '升级后' },
};
