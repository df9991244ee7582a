/*
 * Lays out two panels that point to ways of growing stronger, along with the rows of their lists.
 * The small one is a column that gets its height from its contents; the large one has fixed
 * measures, with a strip of category buttons over a scrolling list. Both take their close button
 * from one helper, which differs only by picture.
 */
import type { SkinData } from '#engine';
import { buttonStates } from '#skin/common/controls/buttons/parts';
import { rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The skin is written inline: a lone picture with no size of its own, plus the shared button
 * states.
 */
const closeButton = (src: string) => ({ is: 'ScaleButton', skin: { kids: [{ is: 'image', src }], states: buttonStates } }) as const;

/**
 * No height is given, because the number of rows decides it through the column group, and the
 * background stretches along. Rows are shown at 0.7, so 260 by 80 becomes 182 by 56, which fits
 * the width of 250.
 */
export const StrongerGuildSkin = {
  w: 250,
  kids: [
    { is: 'image', id: 'img_bg', src: 'bq_bg_d_png', grid: [30, 30, 140, 160], ...whole },
    {
      is: 'group',
      w: 250,
      layout: 'column',
      align: 'center',
      gap: 10,
      padding: [34, 0, 24, 0],
      kids: [
        { is: 'image', id: 'img_sc', w: 210, h: 84 },
        { is: 'list', id: 'list', layout: 'column', gap: 10, scale: 0.7, rowClass: 'StrongerGuildRender' },
      ],
    },
    { ...closeButton('3ji_btn_close_png'), id: 'btn_close', x: 220, y: -16 },
  ],
} as const satisfies SkinData;

export const StrongerGuildRenderSkin = {
  w: 260,
  h: 80,
  kids: [
    { is: 'ScaleButton', id: 'btn', skin: 'Button83Skin', label: '', cx: 0, cy: 0 },
    { is: 'image', id: 'img_module', cx: 0, cy: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Rows are as wide as the scroller, and five of them fit without scrolling: 5 * 116 + 4 * 8 = 612
 * of 616. The strip above ends at 196, 10 before the list.
 */
export const WillStrengSkin = {
  w: 580,
  h: 850,
  kids: [
    { is: 'image', src: 'wybq_bg_png', x: 6, y: 6, w: 568, h: 838 },
    { is: 'image', src: 'wybq_frame_png', grid: [60, 60, 80, 80], ...whole, touch: false },
    { is: 'image', src: 'wybq_title_wybq_png', cx: 0, y: 22 },
    { ...well, x: 22, y: 80, w: 536, h: 116 },
    { is: 'list', id: 'listBtn', cx: 0, y: 86, layout: 'row', gap: 22, rowClass: 'WillBtnRender' },
    {
      is: 'scroller',
      x: 22,
      y: 206,
      w: 536,
      h: 616,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'WillStrengRender' }],
    },
    { ...closeButton('2ji_btn_close_png'), id: 'btnClose', right: 10, y: 10 },
  ],
} as const satisfies SkinData;

/**
 * The height of 104 leaves 6 above and below in the strip of 116. Selection frame and dot start
 * hidden.
 */
export const WillBtnRenderSkin = {
  w: 104,
  h: 104,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_select', src: 'hc_btn_xzk_png', w: 104, h: 104, visible: false },
    { is: 'BtnGetWayRender', id: 'imgIcon', cx: 0, y: 10 },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 6, y: 6, visible: false },
  ],
} as const satisfies SkinData;

/**
 * Stars count from 0 and stand 28 apart: star0 at 222, just past the picture that ends at 220, and
 * star4 at 334.
 */
const star = <const N extends 0 | 1 | 2 | 3 | 4>(n: N) => ({ is: 'StarItemView', id: `star${n}`, x: 222 + n * 28, y: 14, scale: 0.66 }) as const;

/**
 * The ground is drawn twice, the second time with its own picture at low opacity. The text ends at
 * 382, short of the button, which starts at 536 - 14 - 128 = 394.
 */
export const WillStrengRenderSkin = {
  w: 536,
  h: 116,
  kids: [
    rowGround,
    { ...rowGround, id: 'img_bg', src: 'wybq_dk_png', alpha: 0.35 },
    { is: 'BtnGetWayRender', id: 'imgIcon', x: 16, y: 16, touchKids: false },
    { is: 'image', src: 'wybq_dj_png', x: 116, y: 14, w: 104, h: 30 },
    star(0),
    star(1),
    star(2),
    star(3),
    star(4),
    { ...value, id: 'lbl_des', x: 120, y: 54, w: 262, size: 18, lineSpacing: 4, wrap: true },
    { is: 'ScaleButton', id: 'btn_goto', skin: 'Button3Skin', label: '前往提升', right: 14, cy: 0, w: 128, h: 50 },
  ],
} as const satisfies SkinData;
