/*
 * Lays out the daily sign-in: a progress bar with five reward boxes over a scrolling grid of days,
 * the cell of that grid, and two popups. The bar's rectangle is shared by its track, its fill and
 * the horizontal position of the boxes, so these move together sideways. The cell is tied to the
 * grid by the row class name. States such as signed, missed or highlighted are separate overlays
 * with ids, and the skins don't decide which of them is seen.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, value, well, whole } from '#skin/common/pieces';
import { amount, cells } from '#skin/common/costs/parts';

/**
 * The distance between the middles of two boxes. Box 0 starts at 54 + 106 - 45 = 115, so its
 * middle is at 160, one step along the bar; box 4 has its middle at 584, close to the bar's end at
 * 587. Boxes are 90 wide, which leaves 16 between neighbours.
 */
const STEP = 106;
/**
 * Changing x shifts the boxes too, but their y is a fixed 62, so a change of y here must be
 * carried over by hand. The day plates start at 62 + 104 = 166, just under the bar's lower edge at
 * 162.
 */
const BAR = { x: 54, y: 146, w: 533, h: 16 } as const;
const effects = { is: 'group', touch: false, touchKids: false } as const;

/** A box above the bar, with the number of days below. */
const box = <N extends number>(i: N) =>
  ({
    is: 'group',
    id: `r${i}`,
    x: BAR.x + STEP * (i + 1) - 45,
    y: 62,
    w: 90,
    h: 128,
    kids: [
      { is: 'GridItemView', id: `item${i}`, x: 9, y: 0, scale: 0.8, touch: false },
      { ...effects, id: `grpEff${i}`, x: 9, y: 0, w: 72, h: 72 },
      { is: 'image', id: `state${i}`, src: 'bq_ylq_png', x: 4, y: 14, w: 82, touch: false },
      { ...redDot, id: `img_tip${i}`, x: 70, y: -6 },
      { is: 'image', id: `img_di${i}`, src: 'icn_djk_sld_png', cx: 0, y: 104, h: 21, grid: [31, 6, 11, 7], touch: false },
      { ...onPicture, id: `lvl_day${i}`, cx: 0, y: 105, size: 17, touch: false },
    ],
  }) as const;

/**
 * Five cells of 113 with four gaps of 8 take 597 of the scroller's 604, so a wider cell or gap no
 * longer fits. The scroller hangs between top and bottom instead of having a height, and begins 8
 * below the well, which ends at 194.
 */
export const WelfareDailySignSkin = {
  w: 640,
  h: 838,
  kids: [
    { is: 'image', src: 'fldt_bg_mrqd_jpg', ...whole },
    { ...well, x: 8, y: 32, w: 624, h: 162 },
    { ...caption, text: '已签到', x: 22, y: 70 },
    { ...amount, id: 'lbl_allday', x: 22, y: 98, w: 62, size: 34, align: 'center', color: COLOR.highlight },
    { is: 'image', src: 'ghrw_bar_ac_png', ...BAR, grid: [3, 2, 25, 20], touch: false },
    { is: 'image', id: 'img_bar', src: 'ghrw_bar_z_png', ...BAR, grid: [5, 6, 17, 5], touch: false },
    box(0),
    box(1),
    box(2),
    box(3),
    box(4),
    {
      is: 'scroller',
      x: 18,
      top: 202,
      w: 604,
      bottom: 6,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 5, gap: 8, padding: [2, 0, 8, 3], virtual: true, rowClass: 'WelfareDailySignRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The dark rect has exactly the place of the item, 90 by 90 at (11, 12), and the tick follows it
 * in order to stay bright on top. None of the marks starts invisible, so the class has to set
 * their visibility for each day it shows. can and grp_vip share the top strip and would overlap
 * between x 35 and 66.
 */
export const WelfareDailySignRenderSkin = {
  w: 113,
  h: 141,
  kids: [
    { is: 'image', src: 'fldt_bg_qddk_png', ...whole },
    { is: 'GridItemView', id: 'itemView', x: 11, y: 12, touch: false },
    { is: 'rect', id: 'gouBg', color: COLOR.ink, alpha: 0.6, x: 11, y: 12, w: 90, h: 90, touch: false },
    { is: 'image', id: 'gou', src: 'bag_gou_png', cx: 0, y: 32, w: 52, h: 52, touch: false },
    { is: 'image', id: 'can', src: 'fldt_bq_bq_png', x: 4, y: 4, w: 62, h: 30, touch: false },
    {
      is: 'group',
      id: 'grp_vip',
      right: 4,
      y: 4,
      w: 74,
      h: 24,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'icn_djk_sld_png', ...whole, grid: [31, 6, 11, 7] },
        { ...onPicture, id: 'tip', cx: 0, cy: 0, size: 17, bold: true, color: COLOR.highlight },
      ],
    },
    { ...onPicture, id: 'lbl_day', cx: 0, y: 112, size: 18, touch: false },
    { ...redDot, id: 'img_red', x: 92, y: 0 },
    { ...effects, id: 'grp_eff', x: 11, y: 12, w: 90, h: 90 },
  ],
} as const satisfies SkinData;

/**
 * Both buttons share this height and size; x, skin and label differ. With x 60 and 266 and a width
 * of 154, the margins are 60 on either side of the 480 wide popup.
 */
const button = { is: 'ScaleButton', y: 252, w: 154, h: 60, fontSize: 22 } as const;

export const WelfareDailySignPromptSkin = {
  w: 480,
  h: 340,
  kids: [
    { is: 'PopupTipsBackPlaneView', title: '提示', w: 480, h: 340 },
    { ...well, x: 14, y: 63, w: 452, h: 170 },
    { ...value, id: 'lblMsg', cx: 0, y: 118, w: 436, align: 'center', lineSpacing: 14, wrap: true },
    { ...button, id: 'btnSign', skin: 'Button4Skin', label: '直接签到', x: 60 },
    { ...button, id: 'btnVip', skin: 'Button3Skin', label: '前往提升', x: 266 },
  ],
} as const satisfies SkinData;

/**
 * The gap of 26 is given after the spread so that it replaces whatever cells brings. The scroller
 * stays 14 inside the well on both sides.
 */
export const WelfareDaiyTipSkin = {
  w: 566,
  h: 385,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 566, h: 385 },
    { ...caption, text: '宝箱奖励如下', cx: 0, y: 102, size: 22 },
    { ...well, x: 24, y: 142, w: 518, h: 186 },
    { is: 'scroller', x: 38, y: 182, w: 490, h: 112, vertical: 'off', kids: [{ ...cells, id: 'list', gap: 26 }] },
  ],
} as const satisfies SkinData;
