/*
 * Lays out the popup for raising a card's level, and the cell of its material list. From top to
 * bottom it shows the card with its properties, the step from the present level to the next, a
 * progress bar, a scrolling grid of materials and two buttons. The blocks have fixed y values that
 * follow on from one another, so a taller block means moving those below it.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { pickCell } from '#skin/common/cells/pickCell';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { shownCard } from './parts.ts';

/**
 * The buttons are centred at -110 and +110, so with a width of 159 they stand 220 - 159 = 61
 * apart. They start 12 below the material box, which ends at 364 + 278 = 642.
 */
const button = { is: 'ScaleButton', w: 159, h: 59, y: 654, fontSize: 24 } as const;

/**
 * The bar's fill is 452 wide inside a ground of 460, with 4 free on each side, so a full bar means
 * 452 and not 460. The effect group has the card's place and size, 120 by 160 at 20, 15, and comes
 * before it in kids.
 */
export const GodDessTarotLevelUpSkin = {
  w: 544,
  h: 790,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: 'tl_title_tlts_png', w: 544, h: 790 },
    {
      is: 'group',
      id: 'group_top',
      x: 22,
      y: 84,
      w: 500,
      h: 194,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { is: 'group', id: 'group_effect', x: 20, y: 15, w: 120, h: 160 },
        { ...shownCard, x: 20, y: 15 },
        { is: 'image', id: 'img_pos', x: 164, y: 22, w: 24, h: 24 },
        { ...caption, id: 'lbl_curLevel', size: 24, bold: true, x: 196, y: 22 },
        { ...caption, text: '战力', x: 164, y: 70 },
        { is: 'bitmapLabel', id: 'zplus', font: 'tarot_num_big_fnt', x: 214, y: 58, scale: 0.8 },
        { is: 'list', id: 'list_props', x: 164, y: 114, layout: 'column', gap: 8, rowClass: 'GodPropRender' },
      ],
    },
    {
      is: 'group',
      cx: 0,
      y: 290,
      layout: 'row',
      gap: 12,
      valign: 'middle',
      kids: [
        { ...value, id: 'lbl_toLevel' },
        { is: 'image', id: 'img_next', src: 'jw_icn_jt02_png' },
        { ...value, id: 'lbl_nextLevel', color: COLOR.good },
      ],
    },
    {
      is: 'group',
      id: 'group_progess',
      cx: 0,
      y: 324,
      w: 460,
      h: 26,
      kids: [
        { is: 'image', id: 'img_progressBg', src: 'tl_bar_01_png', grid: [14, 0, 20, 26], w: 460, h: 26 },
        { is: 'image', id: 'img_progress', src: 'tl_bar_02_png', grid: [10, 0, 20, 18], x: 4, y: 4, w: 452, h: 18 },
        { ...onPicture, id: 'lbl_progress', size: 18, cx: 0, cy: 0 },
      ],
    },
    { is: 'group', id: 'group_addExp', x: 372, y: 250, w: 140, h: 56, touch: false, touchKids: false },
    { ...well, x: 22, y: 364, w: 500, h: 278 },
    {
      is: 'scroller',
      x: 32,
      y: 370,
      w: 480,
      h: 266,
      kids: [{ is: 'list', id: 'list_tarots', layout: 'tile', columns: 4, gap: [0, 0], rowClass: 'GodDessTarotLevelUpItemRender', virtual: true }],
    },
    { is: 'group', id: 'group_noneTarots', cx: 0, y: 492, kids: [{ ...value, id: 'lbl_noneTarots', text: '背包中没有可吞噬的材料', color: COLOR.quiet }] },
    { ...button, id: 'btn_oneKeyAdd', skin: 'Button4Skin', label: '一键添加', cx: -110 },
    { ...button, id: 'btn_levelUp', skin: 'Button3Skin', label: '提升', cx: 110 },
    { is: 'group', id: 'group_des', cx: 0, y: 723, kids: [{ ...caption, id: 'lbl_des', size: 18, y: 4 }] },
  ],
} as const satisfies SkinData;

/**
 * The width is bound to the grid: four columns without gaps need 4 * 120 = 480, exactly the
 * scroller's width. A wider cell would push the fourth column past the edge. The level label
 * follows the shared cell parts in kids and leaves taps to them.
 */
export const GodDessTarotLevelUpItemRenderSkin = {
  w: 120,
  h: 128,
  touch: false,
  kids: [...pickCell, { ...onPicture, id: 'lbl_level', size: 18, x: 22, y: 18, touch: false }],
} as const satisfies SkinData;
