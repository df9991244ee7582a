import type { Content } from '../Content.ts';

/** Frames and badges of item cells, whose names the client puts together. */
const frames = Array.from({ length: 7 }, (_, quality) => `color_${quality}_png`);
const badges = ['bq_sp_png', 'zb_icn_star_cheng_png', 'zb_icn_star_hong_png'];
export const pictures: Content['pictures'] = Object.fromEntries(
  [...frames, ...badges].map((name) => [name, {}]),
);

export const texts = {
  k_34: '找不到道具信息：',
  k_1538: '代金券',
  k_1605: '需要先学会{0}',
};
