/*
 * Lays out a popup for picking wished goddesses: a scrolling grid of candidates, the row of those
 * selected, and a button to confirm. The grid has no room to spare, as four cells of 124 fill the
 * scroller's 496, which is why the gap between columns is 0. In the lower row, six cells of 72
 * with gaps of 10 take 482 and leave 39 free on both sides.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';

/**
 * Each use adds its place and size, and has to come before the name that is written on it.
 */
const namePlate = { is: 'rect', color: 0x0f0a24, alpha: 0.8 } as const;

/** The goddesses who can be put on the wish board, and below them the selected ones. */
export const GodCallWishSkin = {
  w: 560,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: '心愿女神', w: 560, h: 780 },
    { ...well, x: 22, y: 84, w: 516, h: 424 },
    {
      is: 'scroller',
      x: 32,
      y: 94,
      w: 496,
      h: 404,
      kids: [{ is: 'list', id: 'list_god', layout: 'tile', columns: 4, gap: [0, 4], rowClass: 'GodCallWishRender' }],
    },
    { ...caption, id: 'lbl_numDes', cx: 0, y: 524 },
    { ...well, x: 22, y: 560, w: 516, h: 112 },
    { is: 'list', id: 'list_selectGod', x: 39, y: 574, layout: 'row', gap: 10, rowClass: 'GodCallWishSelectRender' },
    { ...value, id: 'lbl_none', color: COLOR.quiet, cx: 0, y: 606 },
    { is: 'ScaleButton', id: 'btn_sure', skin: 'Button3Skin', fontSize: 24, label: '确定', w: 159, h: 59, cx: 0, y: 688 },
  ],
} as const satisfies SkinData;

/**
 * Taps go to the cell as a whole, since its kids take none. boxGray holds the portrait and name
 * apart from the frame, type and tick, so they can be changed together.
 */
export const GodCallWishRenderSkin = {
  w: 124,
  h: 128,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'color_4_png', x: 6, y: 6, w: 112, h: 112 },
    {
      is: 'group',
      id: 'boxGray',
      x: 13,
      y: 13,
      w: 98,
      h: 98,
      kids: [
        { is: 'image', id: 'imgIcon', w: 98, h: 98 },
        { ...namePlate, y: 74, w: 98, h: 24 },
        { ...onPicture, id: 'lblName', size: 18, cx: 0, y: 77 },
      ],
    },
    { is: 'image', id: 'imgType', x: 2, y: 2, w: 34, h: 34 },
    {
      is: 'group',
      id: 'boxFight',
      w: 124,
      h: 124,
      kids: [
        { is: 'image', src: 'ns_panel_xz1_png', w: 124, h: 124 },
        { is: 'image', src: 'nscz_btn_gou_png', right: 2, y: 2 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The plate runs from 70 to 90, so it hangs 18 below the stated height of 72. The popup's well
 * leaves room for it: 574 + 90 = 664, and the well ends at 672.
 */
export const GodCallWishSelectRenderSkin = {
  w: 72,
  h: 72,
  touchKids: false,
  kids: [
    { is: 'GridItemView', id: 'item', scale: 0.8 },
    { ...namePlate, y: 70, w: 72, h: 20 },
    { ...value, id: 'lbl_name', size: 16, cx: 0, y: 72 },
  ],
} as const satisfies SkinData;
