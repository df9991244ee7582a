/*
 * Stacks one goddess to choose from: a ground of 108, her picture 6 inside it on each side, and
 * two marks that stay hidden until a view shows them.
 */
import type { SkinData } from '#engine';

export const GodSelectItemSkin = {
  w: 108,
  h: 108,
  kids: [
    { is: 'image', src: 'color_5_png', w: 108, h: 108 },
    { is: 'image', id: 'img_god', src: 'xsyd_xzzy_wendi_png', x: 6, y: 6, w: 96, h: 96 },
    { is: 'image', id: 'img_select', src: 'xsyd_xzzy_btn_xz_png', w: 108, h: 108, visible: false },
    { is: 'image', id: 'img_has', src: 'bq_yyy_png', cx: 0, bottom: 0, visible: false },
  ],
} as const satisfies SkinData;
