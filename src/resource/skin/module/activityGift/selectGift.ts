/*
 * Describes a page that offers three fixed rewards plus one of the player's choice, the popup in
 * which that choice is made, and the popup's cells, as constant data. The page holds two states at
 * once: the open one, shown from the start, and the locked one, hidden until code switches them.
 * In the popup, `lstRwd` makes its cells through the name in `rowClass`, and `btnUse` confirms.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

const cell = { is: 'GridTipsItemView', skin: 'GridItemSkin' } as const;
/**
 * Ground of the chosen reward. It runs from 58 to 162 in its panel, so its middle is 110, the same
 * as that of `imgAdd` (54 + 10 + 46); shift the slot and `boxChoice` together.
 */
const slot = { is: 'image', src: 'mrsl_bg_dj_png', w: 104, h: 104, touch: false } as const;
/** The height of the tabs of the hot gifts, which cover the bottom of the page. */
const TABS = 220;

/**
 * The open state consists of `boxOpen` and `boxBOpen`, the locked one of `imgLock` and `boxLock`,
 * and each pair has to be switched as a whole. At a height of 1025, `boxOpen` gets 1025 - 220 -
 * 330 = 475 and centres its 430 of content, so a taller page adds space evenly above and below.
 * The buy button's top is 242 + 70 = 312 from the bottom, 18 under that box. `itemSelect` follows
 * `imgAdd` and covers it once a reward is chosen, while `imgFresh` comes last to stay on top.
 */
export const SelectGiftBagSkin = {
  w: 640,
  h: 1025,
  kids: [
    { is: 'image', src: 'mrsl_bg_jpg', ...whole },
    { is: 'image', src: 'mrsl_txt_zxlb_png', cx: 0, y: 108, touch: false },
    { ...onPicture, id: 'lblDesc', cx: 0, y: 176, size: 18 },
    {
      is: 'group',
      id: 'boxOpen',
      cx: 0,
      top: 220,
      bottom: TABS + 110,
      w: 600,
      through: true,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 0,
          w: 600,
          h: 430,
          through: true,
          kids: [
            {
              is: 'group',
              w: 600,
              h: 190,
              kids: [
                { ...well, ...whole },
                { ...caption, text: '固定奖励', cx: 0, y: 16, size: 24 },
                {
                  is: 'group',
                  cx: 0,
                  y: 62,
                  layout: 'row',
                  gap: 60,
                  kids: [
                    { ...cell, id: 'item0' },
                    { ...cell, id: 'item1' },
                    { ...cell, id: 'item2' },
                  ],
                },
              ],
            },
            {
              is: 'group',
              y: 206,
              w: 600,
              h: 214,
              kids: [
                { ...well, ...whole },
                { ...caption, text: '自选奖励', cx: 0, y: 16, size: 24 },
                { ...slot, cx: 0, y: 58 },
                {
                  is: 'group',
                  id: 'boxChoice',
                  cx: 0,
                  y: 54,
                  // Also takes taps on `lblChoice`, which lies over its foot.
                  w: 160,
                  h: 146,
                  touchKids: false,
                  kids: [
                    { is: 'image', id: 'imgAdd', src: 'mrsl_btn_tj_png', cx: 0, y: 10, w: 92, h: 92 },
                    { ...cell, id: 'itemSelect', cx: 0, y: 11 },
                    { is: 'image', id: 'imgFresh', src: 'mrsl_icn_sx_png', cx: 50, y: 0, w: 36, h: 36 },
                  ],
                },
                { ...value, id: 'lblChoice', text: '点击选择一件奖励', cx: 0, y: 178, size: 18 },
              ],
            },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'boxBOpen',
      cx: 0,
      bottom: TABS + 22,
      w: 220,
      h: 70,
      through: true,
      kids: [{ is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '', w: 220, h: 70 }],
    },
    { is: 'image', id: 'imgLock', src: 'mrsl_icn_suo_png', cx: 0, cy: -70, w: 200, h: 200, touch: false, visible: false },
    {
      is: 'group',
      id: 'boxLock',
      cx: 0,
      cy: 70,
      w: 420,
      h: 52,
      visible: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblLock', cx: 0, cy: 0, size: 22, color: COLOR.time },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The scroller's width of 472 is four cells of 118, so the column count and the cell width depend
 * on each other. Its height of 316 shows two and a half rows of 126, which hints that there is
 * more to scroll to. `boxList` ends at 226 + 380 = 606, level with the ground image (84 + 522).
 * The ornament beside the heading is one picture used twice, mirrored by `scaleX: -1`.
 */
export const SelectGiftSelectSkin = {
  w: 544,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '道具选择', ...whole },
    { is: 'image', src: '3ji_bg_9g_01_png', x: 22, y: 84, w: 500, h: 522, touch: false },
    { is: 'image', src: 'mrsl_bg_djmz_jpg', x: 22, y: 84, w: 500, h: 132 },
    { ...cell, id: 'itemView', x: 44, y: 98 },
    { ...onPicture, id: 'lblDesc', x: 158, y: 104, w: 346, size: 18, lineSpacing: 6 },
    {
      is: 'group',
      id: 'boxList',
      x: 22,
      y: 226,
      w: 500,
      h: 380,
      kids: [
        { is: 'image', src: 'ns_bg_2j_sxd02_png', ...whole },
        { is: 'image', src: 'jhcg_icn_hw_png', cx: -110, y: 18 },
        { is: 'image', src: 'jhcg_icn_hw_png', cx: 110, y: 18, scaleX: -1 },
        { is: 'image', src: 'mrsl_txt_kxdj_png', cx: 0, y: 12 },
        {
          is: 'scroller',
          x: 14,
          y: 52,
          w: 472,
          h: 316,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'lstRwd', layout: 'tile', columns: 4, gap: 0, rowClass: 'SelectGiftSelectRender' }],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnUse', skin: 'Button3Skin', label: '确定', cx: 0, y: 628, w: 180, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * Touch is off for the item and for the mark, so a tap lands on the cell itself and can count as
 * the choice. `img_select` comes after the item in order to lie over its lower right corner, and
 * stays hidden until the cell is picked.
 */
export const SelectGiftSelectRenderSkin = {
  w: 118,
  h: 126,
  kids: [
    { is: 'GridItemView', id: 'itemView', skin: 'GridItemSkin', x: 14, y: 8, touch: false, touchKids: false },
    { is: 'image', id: 'img_select', src: 'xszh_icn_dg_png', x: 74, y: 60, w: 40, h: 36, touch: false, visible: false },
  ],
} as const satisfies SkinData;
