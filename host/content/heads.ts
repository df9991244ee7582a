/*
 * Holds a few captions and picture descriptions as plain data; `satisfies` checks the captions
 * against `Content` and still keeps their literal types.
 */
import type { Content } from '../Content.ts';

export const texts = {
  k_1347: 'S{0}',
  k_1698: '占领公会：{0}',
  k_1708: '暂无',
  k_1982: '圣光',
  k_1983: '暗影',
} as const satisfies Content['texts'];

export const pictures: Content['pictures'] = {
  npc_bg_01_png: { w: 120, h: 46 },
  npc_icn_01_png: { shows: ['trophy', 'amber', 'ruby'] },
  nsld_bg_ld1_png: { w: 234, h: 40 },
  nsld_bg_ld2_1_png: { w: 270, h: 36 },
  yhzc_icn_sj_png: { w: 42, h: 54, shows: ['flag', 'red', 'ruby'] },
};
