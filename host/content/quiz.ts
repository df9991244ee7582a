/*
 * Supplies the texts and pictures of the quiz contest, with its question about paying to enter.
 */
import type { Content } from '../Content.ts';

export const texts = { k_906: '是否花费{0}钻石购买竞速答题的参与资格？' } as const;

export const pictures: Content['pictures'] = {
  zhdt_bg_png: { place: 'library', veil: 0.5 },
  zhdt_txt_dtmc_png: { text: '答题名次' },
  zhdt_txt_dajl_png: { text: '答题奖励' },
  szgd_jltxt_grjfpm_png: { text: '个人积分排名' },
};
