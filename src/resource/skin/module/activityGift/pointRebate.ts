/*
 * Describes a page with a points bar, the rewards standing over that bar, and a scrolling list of
 * further rewards, all as constant data. The bar and the rewards above it lie in separate groups
 * with the same left edge, so one horizontal scale serves both. The list finds its row skin's
 * class by the name in `rowClass`, whereas `grpItem` starts empty and is filled by code.
 */
import type { SkinData } from '#engine';
import { claimedStamp } from '#skin/activity/rows';
import { COLOR } from '#skin/common/colors';
import { onPicture, redDot, value, well, whole } from '#skin/common/pieces';
import { inLine } from '#skin/common/costs/parts';

const line = { ...onPicture, size: 18 } as const;
/**
 * The reward list in the rows names this same class in its `rowClass`, so single cells and list
 * cells are of one kind.
 */
const cell = { is: 'GridTipsItemView', skin: 'GridItemSkin' } as const;
/**
 * Length of the bar in pixels; with 9 free on each side it fills the 618 of `boxExp`. `grpItem`
 * also starts at x 9, so a position on the bar holds there unchanged. A reward is 72 wide with its
 * mark in the middle, so a mark at half the bar, 300, needs the reward at 300 - 36 = 264.
 */
const BAR = 600;
/**
 * Leaves 6 below `boxExp`, which ends at 184 + 190 = 374. Make that box taller and this must grow
 * with it.
 */
const TOP = 380;

/**
 * Vertical places in `boxExp` depend on the reward skin: `grpItem` at 40 plus the mark's centre at
 * 95 + 13 gives 148, against the bar's middle at 138 + 9 = 147. Moving one of them alone takes the
 * marks off the bar.
 */
export const ActivityIntegralRebateSkin = {
  w: 640,
  h: 902,
  kids: [
    { is: 'image', src: 'syhd_bg_1_jpg', w: 640, top: 0, bottom: 0 },
    { is: 'image', src: 'syhd_bg_1_1_jpg', w: 640, h: 232 },
    { ...well, x: 8, y: 94, w: 372, h: 86 },
    { ...line, id: 'lblTm0', x: 18, y: 100, color: COLOR.caption },
    { ...line, id: 'lblTm1', x: 18, y: 126 },
    { ...line, id: 'lblDesc', x: 18, y: 152 },
    {
      is: 'group',
      id: 'boxExp',
      cx: 0,
      y: 184,
      w: 618,
      h: 190,
      kids: [
        { ...well, ...whole },
        {
          ...inLine,
          x: 14,
          y: 6,
          kids: [
            { is: 'image', src: 'syhd_icn_jf_png', w: 32, h: 32 },
            { is: 'bitmapLabel', id: 'lblCeng', font: 'js_numb_fnt', letterSpacing: -4, text: '0', scale: 0.8 },
          ],
        },
        {
          is: 'group',
          id: 'grpBar',
          x: 9,
          y: 138,
          w: BAR,
          h: 18,
          touch: false,
          touchKids: false,
          kids: [
            { is: 'image', id: 'img_di', src: 'tlxj_bar_ac_png', grid: [8, 7, 50, 4] },
            { is: 'image', id: 'imgBar', src: 'tlxj_bar_jdt_png', grid: [8, 7, 50, 4] },
            { is: 'rect', id: 'spMask', h: 18 },
          ],
        },
        { is: 'group', id: 'grpItem', x: 9, y: 40 },
      ],
    },
    {
      is: 'scroller',
      cx: 0,
      w: 618,
      top: TOP,
      bottom: 7,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'column', gap: 4, rowClass: 'ActivityIntegralRebateRender' }],
    },
  ],
} as const satisfies SkinData;

/** A reward over the progress bar. The mark below it lies on the bar, above the points that the reward needs. */
export const ActivityIntegraItemRenderSkin = {
  w: 72,
  h: 146,
  touchKids: false,
  kids: [
    { ...cell, id: 'itemView', x: 0, y: 18, scale: 0.8 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_01_png', cx: 0, cy: -28, touch: false, visible: false },
    { ...redDot, id: 'imgTip', right: -6, top: 6, visible: false },
    { is: 'image', src: 'qrhd_bar_02_png', cx: 0, y: 95, w: 24, h: 26, touch: false },
    {
      ...inLine,
      cx: 0,
      y: 120,
      kids: [
        { is: 'image', src: 'itemIcon_6168_png', w: 24, h: 24 },
        { ...value, id: 'lblNum', text: '6波', size: 18 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * `imgBg` covers a second ground that has no `id`, so hiding it uncovers the other look. The row
 * layout puts `itemView` straight after the list, however many rewards that holds.
 */
export const ActivityIntegralRebateRenderSkin = {
  w: 618,
  h: 124,
  kids: [
    { is: 'image', src: 'hddt_bg_lbdk01_png', ...whole },
    { is: 'image', id: 'imgBg', src: 'hddt_bg_lbdk01b_png', ...whole },
    {
      is: 'group',
      x: 20,
      y: 16,
      layout: 'row',
      gap: 12,
      kids: [
        { is: 'list', id: 'lstRwd', layout: 'row', gap: 12, rowClass: 'GridTipsItemView' },
        { ...cell, id: 'itemView' },
      ],
    },
    { ...claimedStamp, id: 'imgGet', cy: 0 },
    {
      is: 'group',
      id: 'boxBuy',
      right: 16,
      cy: 0,
      w: 136,
      h: 88,
      through: true,
      kids: [
        { ...value, id: 'lblLimit', cx: 0, y: 4, size: 17 },
        { is: 'ScaleButton', id: 'btnBuy', skin: 'Button5Skin', label: '', cx: 0, y: 32 },
      ],
    },
  ],
} as const satisfies SkinData;
