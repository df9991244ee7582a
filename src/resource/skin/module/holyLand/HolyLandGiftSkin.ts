/*
 * Describes the pass page, its rows, reward cells, progress pieces and purchase popup as plain
 * data, which `satisfies SkinData` checks at compile time. Lists refer to their row classes by
 * string. In the page, the reward rows and the progress column are two separate lists inside one
 * scroller, so they move together and line up only while their measures agree.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, value, well, whole } from '#skin/common/pieces';
import { purchasedGoods } from '#skin/common/costs/parts';

/**
 * Leaves id, label and size to each use. `btnBuy` gets no label, because `grpPrice` covers the
 * same 190 by 68 box and draws the price there.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin' } as const;
/**
 * Headings count x from 11, as the scroller below does, so a heading and its column share
 * coordinates.
 */
const column = { ...onPicture, size: 22, bold: true, color: COLOR.caption, y: 10 } as const;
/**
 * In the right part, two cells of 76 with the gap of 4 run from 270 to 426; a third would end at
 * 506 and run under the button, which starts at 482.
 */
const rewards = { is: 'list', y: 12, layout: 'row', gap: 4, rowClass: 'HolyLandGiftItemRender' } as const;
/**
 * At x 36 its centre is 76, the middle of the left ground of 152.
 */
const stamp = { is: 'image', src: 'bq_ylq04_png', cy: 0, w: 80, h: 56, touch: false } as const;

/**
 * The zodiac pass, a page of the hot gifts: what each count gives to everybody at the left, and with the high tier at
 * the right.
 */
export const HolyLandGiftSkin = {
  w: 640,
  h: 1025,
  through: true,
  kids: [
    { is: 'image', src: 'srsj_bg_xzl_jpg', x: 0, w: 640, top: 250, bottom: 0, touch: false },
    { is: 'image', src: 'srsj_banner_xzl_png', x: 12, y: 100, w: 616, h: 150 },
    { ...onPicture, text: '星座令', x: 40, y: 122, size: 36, bold: true, color: COLOR.caption, stroke: 3 },
    { ...onPicture, id: 'lblTime', x: 42, y: 176, size: 18, color: COLOR.time },
    { ...onPicture, id: 'lblCount', x: 42, y: 208, size: 18 },
    { ...button, id: 'btnHigh', label: '激活高级', x: 456, y: 168, w: 154, h: 60 },
    {
      is: 'group',
      x: 11,
      y: 256,
      w: 618,
      h: 44,
      kids: [
        { ...well, ...whole },
        { ...column, text: '普通', x: 62 },
        { ...column, text: '次数', x: 178 },
        { ...column, text: '高级', x: 340 },
      ],
    },
    {
      is: 'scroller',
      id: 'scroller',
      x: 11,
      w: 618,
      top: 304,
      bottom: 222,
      horizontal: 'off',
      kids: [
        {
          is: 'group',
          through: true,
          kids: [
            { is: 'list', id: 'list', layout: 'column', gap: 3, rowClass: 'HolyLandGiftRender' },
            { is: 'list', id: 'listPass', x: 152, layout: 'column', touch: false, rowClass: 'HolyLandGiftPassRender' },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The two grounds leave 152 to 252 free for `listPass`, which stands at x 152 and is 100 wide. The
 * button and `imgGetAll` overlap at the right, so a row has to show one at a time.
 */
export const HolyLandGiftRenderSkin = {
  w: 618,
  h: 116,
  kids: [
    { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], left: 0, w: 152, top: 0, bottom: 0, touch: false },
    { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], left: 252, right: 0, top: 0, bottom: 0, touch: false },
    { ...rewards, id: 'list_base', x: 40 },
    { ...rewards, id: 'list_height', x: 270 },
    { ...stamp, id: 'imgGetBase', x: 36 },
    { ...stamp, id: 'imgGetHeight', x: 312 },
    { ...button, id: 'btn', label: '领取', right: 12, cy: 0, w: 124, h: 52 },
    { is: 'image', id: 'imgGetAll', src: 'bq_ylq_02_png', right: 22, cy: 0, w: 104, h: 64 },
  ],
} as const satisfies SkinData;

/**
 * The lock reaches 4 beyond the right and top edges; the list's gap of 4 takes up the overhang.
 */
export const HolyLandGiftItemRenderSkin = {
  w: 76,
  h: 92,
  kids: [
    { is: 'GridTipsItemView', id: 'item', scale: 0.84 },
    { is: 'image', id: 'imgLock', src: 'mrsl_icn_ys_png', x: 48, y: -4, w: 32, h: 32, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The height is that of a reward row plus the list's gap, 116 + 3 = 119. `listPass` has no gap, so
 * the bars join into one line beside the rows.
 */
export const HolyLandGiftPassRenderSkin = {
  w: 100,
  h: 119,
  kids: [
    { is: 'image', id: 'img_di', src: 'common_bar_v_01_png', cx: 0, w: 14, top: 0, bottom: 0, grid: [4, 10, 6, 60] },
    { is: 'rect', id: 'img_progress', cx: 0, y: 0, w: 6, h: 119, color: COLOR.good },
    {
      is: 'group',
      id: 'group_star',
      cx: 0,
      y: 24,
      w: 70,
      h: 70,
      kids: [
        { is: 'image', id: 'img_star', src: 'zb_icn_star_01_png', cx: 0, y: 0, w: 64, h: 64 },
        { ...onPicture, id: 'lbl_num', text: '000', cx: 0, y: 24, bold: true },
      ],
    },
  ],
} as const satisfies SkinData;

/** All rewards of the high tier. */
export const HolyLandGiftBuySkin = {
  w: 546,
  h: 560,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '高级星座令', ...whole },
    { ...value, text: '激活后立即解锁全部高级奖励', cx: 0, y: 90, size: 20 },
    ...purchasedGoods,
    { ...button, id: 'btnBuy', fontSize: 28, cx: 0, y: 452, w: 190, h: 68 },
    {
      is: 'group',
      id: 'grpPrice',
      cx: 0,
      y: 452,
      w: 190,
      h: 68,
      touch: false,
      touchKids: false,
      kids: [{ is: 'bitmapLabel', id: 'fntPrice', font: 'mrlb_numb_fnt', cx: 0, cy: -3 }],
    },
  ],
} as const satisfies SkinData;
