/*
 * Lays out a page of boxes in three columns, the cell of one box, and the alert that shows what a
 * box gave. The alert spells a percentage with three reels, each a closed scroller around a list
 * of digits. Reel, digit row and the group around them take their size from one constant, which
 * keeps the digits in step.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, value, whole } from '#skin/common/pieces';

/**
 * Size of one digit. The reels stand at 0, 50 and 100, the percent sign at 154, and the group is 3
 * * 50 + 40 = 190 wide.
 */
const DIGIT = { w: 50, h: 68 } as const;

/**
 * Three cells of 214 make 642, and two gaps of -1 bring that to exactly 640, the width of the
 * page. A wider cell or gap would be cut off, as sideways scrolling is off.
 */
export const ActivityLuckyBoxSkin = {
  w: 640,
  h: 902,
  kids: [
    { is: 'image', src: 'xyxh_bg_jpg', w: 640, cx: 0, top: 229, bottom: 0 },
    { is: 'ActivityDes1View', id: 'desView', cx: 0, banner: 'xyxh_banner_jpg' },
    { ...onPicture, id: 'lblFree', cx: 0, y: 238 },
    {
      is: 'scroller',
      cx: 0,
      top: 268,
      bottom: 126,
      w: 640,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 3, gap: [-1, 4], rowClass: 'ActivityLuckyBoxRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The img_select picture is 180 wide under a 140 wide box, so it shows as a rim of 20 around it.
 * The item and the tick lie above the box and take no touches.
 */
export const ActivityLuckyBoxRenderSkin = {
  w: 214,
  h: 198,
  kids: [
    { is: 'image', id: 'img_select', src: 'sjboss_bstx03_png', cx: 0, cy: 0, w: 180, h: 180, touch: false, visible: false },
    { is: 'image', id: 'imgBox', src: 'xyxh_icn_bx_png', cx: 0, cy: 0, w: 140, h: 140 },
    { is: 'GridItemView', id: 'itemView', skin: 'GridItemSkin', cx: 0, cy: -6, touch: false, touchKids: false },
    { is: 'image', id: 'imgSelected', src: 'nscz_icn_gou_png', right: 46, y: 36, w: 36, h: 36, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * With this height and no gap in the list, digit number n of a reel starts at n * 68, so a scroll
 * to that value shows it whole.
 */
export const LuckyDigitRenderSkin = {
  ...DIGIT,
  kids: [{ is: 'bitmapLabel', id: 'fntDigit', font: 'yhzc_numb_fnt', letterSpacing: -6, text: '0', cx: 0, cy: 0 }],
} as const satisfies SkinData;

/** A reel is as high as one digit. The digits above and below are cut off. */
const reel = <const I extends string>(id: I, x: number) =>
  ({
    is: 'scroller',
    x,
    ...DIGIT,
    horizontal: 'off',
    vertical: 'off',
    touch: false,
    touchKids: false,
    kids: [{ is: 'group', kids: [{ is: 'list', id, layout: 'column', gap: 0, rowClass: 'LuckyDigitRender' }] }],
  }) as const;

/**
 * The anchor of group_box is its bottom middle, 140 and 280, so it fills x 180 to 460 and y 0 to
 * 280, and scaling or turning keeps its foot in place. Base and cover have the same rectangle; the
 * cover is drawn second and hides the base until it goes.
 */
export const ActivityLuckyBoxGetAlertSkin = {
  w: 640,
  h: 640,
  kids: [
    {
      is: 'group',
      id: 'group_bg',
      ...whole,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'xyxh_bg_gx_png', cx: 0, cy: -40, w: 600, h: 600 },
        { is: 'image', src: 'xb_title_gxhd_png', cx: 0, y: 20 },
      ],
    },
    { is: 'group', id: 'boxFireworks', x: 320, y: 200, touch: false, touchKids: false },
    {
      is: 'group',
      id: 'group_box',
      x: 320,
      y: 280,
      ax: 140,
      ay: 280,
      w: 280,
      h: 280,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'xyxh_icn_bxk_png', cx: 0, bottom: 0, w: 240, h: 200 },
        { is: 'image', id: 'img_cover', src: 'xyxh_icn_bx_png', cx: 0, bottom: 0, w: 240, h: 200 },
      ],
    },
    { is: 'image', id: 'img_flycover', src: 'xyxh_icn_bxg_png', x: 280, y: 80, w: 80, h: 80, ax: 40, ay: 40, touch: false, visible: false },
    { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin', cx: 0, y: 110 },
    { is: 'group', id: 'boxTitle', x: 320, y: 50, touch: false, touchKids: false },
    { ...onPicture, id: 'txtNum', text: '0', size: 34, bold: true, color: COLOR.highlight, cx: 0, y: 206, touch: false },
    { is: 'image', id: 'img_xian', src: 'xyxh_icn_xian_png', cx: 0, y: 410, w: 420, h: 8, touch: false },
    {
      is: 'group',
      cx: 0,
      y: 424,
      w: 3 * DIGIT.w + 40,
      h: DIGIT.h,
      touch: false,
      touchKids: false,
      kids: [
        reel('list1', 0),
        reel('list2', DIGIT.w),
        reel('list3', 2 * DIGIT.w),
        { ...value, id: 'txtPercent', text: '%', size: 40, bold: true, x: 3 * DIGIT.w + 4, cy: 0 },
      ],
    },
    { is: 'ScaleButton', id: 'btnDouble', skin: 'Button1Skin', label: '翻倍', cx: 0, y: 510, w: 159, h: 59, visible: false },
  ],
} as const satisfies SkinData;
