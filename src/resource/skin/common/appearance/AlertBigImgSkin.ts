import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** Presents a new goddess, relic or look, as large as the screen. */
export const AlertBigImgSkin = {
  w: 640,
  h: 1136,
  kids: [
    // The light that turns and rises behind the figure.
    { is: 'image', id: 'imgCircle', src: 'jhcg_panel_fz04_png', x: 320, y: 480, ax: 279, ay: 279, touch: false },
    { is: 'image', src: 'jhcg_panel_lxa_4_1_png', x: 0, y: 18, alpha: 0.7, touch: false },
    // A skeleton in `com_god` is placed by its middle, a figure in `grp_mc` by its feet.
    { is: 'group', id: 'com_god', x: 320, y: 550 },
    { is: 'group', id: 'grp_mc', x: 320, y: 660 },
    { is: 'image', id: 'img_center', cx: 0, cy: -90, scale: 1.6, touch: false },
    { is: 'rect', id: 'comp_mask', x: 0, y: 0, w: 640, h: 1136, touch: false },
    { is: 'group', id: 'grp_touchArea', x: 70, y: 110, w: 500, h: 940 },

    { is: 'image', src: 'jhcg_bg_yy_png', x: 0, y: 736, w: 640, h: 400, touch: false },
    // On tall screens the shade goes on below the layout.
    { is: 'rect', color: 0x130c30, alpha: 0.9, x: 0, y: 1136, w: 640, h: 300, touch: false },
    {
      is: 'group',
      cx: 0,
      y: 62,
      layout: 'row',
      gap: 12,
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'jhcg_icn_hw_png' },
        { is: 'image', id: 'icon_title' },
        { is: 'image', src: 'jhcg_icn_hw_png', scaleX: -1 },
      ],
    },
    {
      is: 'group',
      cx: 0,
      y: 884,
      w: 460,
      h: 60,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'js_bg_01_png', w: 460, h: 56, cx: 0, cy: 0, grid: [60, 6, 74, 22] },
        { is: 'label', id: 'lblName', cx: 0, cy: 0, size: 32, bold: true, stroke: 2 },
      ],
    },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button1Skin', w: 159, h: 59, cx: 0, y: 962 },
    {
      is: 'group',
      cx: 0,
      y: 1046,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'click_area_close_png' },
        { is: 'label', id: 'lblTime', size: 20, color: COLOR.caption, stroke: 1.6 },
      ],
    },
  ],
} as const satisfies SkinData;
