/*
 * Describes the skins of the furniture shop, the purchase popup, the gift list with its
 * confirmation, and the popup for a new piece. The shop and the gift list share one plan: a column
 * of group tabs on the left and a column of rows on the right, each in its own scroller. The rows
 * are put together from the builders in `parts.ts`, which fix some ids themselves (`grpIcon`,
 * `imgIcon`, `grpDes`) and take others as arguments.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { button, framed, inRow, price, returned } from './parts.ts';

/**
 * Carries neither `is` nor an id, so it can be spread into the tabs and the rows alike and give
 * both the same spacing.
 */
const list = { layout: 'column', gap: 6 } as const;
/**
 * Leaves out the height, which each popup adds. The tabs end at 140 and the rows run from 146 to
 * 580, so a popup 600 wide keeps a margin of 20 on both sides.
 */
const tabs = { is: 'scroller', x: 20, y: 84, w: 120, horizontal: 'off', kids: [{ is: 'list', id: 'listTab', ...list, rowClass: 'WRoomSendLRender' }] } as const;
/**
 * The width of 434 is also the width of the two row skins below; change all three together, since
 * sideways scrolling is off.
 */
const rows = { is: 'scroller', x: 146, y: 84, w: 434, horizontal: 'off' } as const;

/**
 * Both scrollers reach down to 84 + 690 = 774 within the 800 of the popup. The list of pieces is
 * virtual and the short list of groups is not.
 */
export const WedRoomShopSkin = {
  w: 600,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 600, h: 800 },
    { ...tabs, h: 690 },
    { ...rows, id: 'scroller', h: 690, kids: [{ is: 'list', id: 'list', ...list, rowClass: 'WRoomShopRender', virtual: true }] },
  ],
} as const satisfies SkinData;

/** A group of pieces, in the shop and among gifts. */
export const WRoomSendLRenderSkin = {
  w: 120,
  h: 52,
  kids: [
    { is: 'image', src: 'btn_yq_01_png', ...whole, grid: [34, 0, 51, 51] },
    { is: 'image', id: 'img_select', src: 'btn_yq_02_png', ...whole, grid: [34, 0, 51, 51], visible: false },
    { ...value, id: 'lblName', cx: 0, cy: 0, size: 22, color: COLOR.quiet },
    { is: 'image', id: 'imgNew', src: 'tuijian_png', x: -4, y: -6, w: 44, h: 26, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * `imgHas` lies within the area of `btnBuy` and both start visible, so code must show one or the
 * other. The prices and `lblOr` are laid out as one row; the ids of the first price have no digit,
 * those of the second end in 1.
 */
export const WRoomShopRenderSkin = {
  w: 434,
  h: 124,
  kids: [
    rowGround,
    framed({ x: 12, y: 12 }),
    { ...caption, id: 'lblName', x: 126, y: 20, size: 22, bold: true },
    { is: 'group', x: 124, y: 68, ...inRow, kids: [...price('imgCost', 'lblCost'), { ...caption, id: 'lblOr', text: '或' }, ...price('imgCost1', 'lblCost1')] },
    { ...button, id: 'btnBuy', label: '购买', right: 10, y: 12, w: 104, h: 46 },
    { is: 'image', id: 'imgHas', src: 'xwhy_bq_yyy_png', right: 14, y: 14, w: 92, h: 42, touch: false },
  ],
} as const satisfies SkinData;

/** A picture to tap, with its name below. */
const act = <const G extends string, const B extends string>(group: G, id: B, src: string, text: string, y: number) =>
  ({
    is: 'group',
    id: group,
    x: 266,
    y,
    w: 64,
    h: 74,
    kids: [
      { is: 'image', id, src, cx: 0, y: 0, w: 50, h: 50, touch: false },
      { ...onPicture, text, size: 16, cx: 0, y: 52, touch: false },
    ],
  }) as const;

/** One of the two prices. */
const way = <const N extends 0 | 1>(n: N) =>
  ({
    is: 'group',
    id: `grpPrice${n}`,
    w: 190,
    h: 108,
    kids: [
      { is: 'group', cx: 0, y: 0, h: 36, ...inRow, kids: price(`imgCost${n}`, `lblCost${n}`) },
      { ...button, id: `btnBuy${n}`, label: '兑换', cx: 0, y: 42 },
    ],
  }) as const;

/**
 * The prices here are numbered from 0, so the ids are `imgCost0` and `imgCost1`, unlike those in a
 * shop row. `imgShow` has no size of its own in the skin and is centred on the frame: 18 + 130 and
 * 48 + 100 both give 148. In the two `act` groups the picture and text ignore touches, so a tap
 * belongs to `grpGive` or `grpAsk`.
 */
export const WedRoomShopBuySkin = {
  w: 568,
  h: 520,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 520 },
    { ...well, x: 22, y: 84, w: 316, h: 276 },
    { is: 'image', id: 'imgBg', src: 'sy_bg_02_png', x: 48, y: 122, w: 200, h: 200 },
    { is: 'group', x: 18, y: 122, w: 260, h: 200, touch: false, kids: [{ is: 'image', id: 'imgShow', cx: 0, cy: 0 }] },
    act('grpGive', 'btnGive', 'syxw_btn_zs_png', '赠送', 138),
    act('grpAsk', 'btnAsk', 'syxw_btn_sy_png', '索要', 228),
    { ...well, x: 346, y: 84, w: 200, h: 276 },
    { ...caption, id: 'lblName', x: 346, y: 100, w: 200, size: 22, bold: true, align: 'center' },
    { is: 'list', id: 'listProp', x: 360, y: 148, layout: 'column', gap: 10, row: 'PropRender3Skin', rowClass: 'Prop3Render' },
    { is: 'group', cx: 0, y: 374, layout: 'row', gap: 40, kids: [way(0), way(1)] },
  ],
} as const satisfies SkinData;

/**
 * The text has 90 of height before the reward row at 176. Three lines of 22 with gaps of 8 take
 * about 82; a fourth would run into that row.
 */
export const WedRoomAlertSkin = {
  w: 490,
  h: 320,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '赠送', w: 490, h: 320 },
    { ...value, id: 'lblDes', x: 40, y: 86, w: 410, size: 22, align: 'center', lineSpacing: 8, wrap: true },
    returned('lblCount', { cx: 0, y: 176 }),
    // Always hidden: gifts have no such option.
    { is: 'ScaleButton', id: 'btnCheck', skin: 'Button4Skin', x: 40, y: 228, w: 120, h: 50, visible: false },
    { ...button, id: 'btnCommon', label: '赠送', cx: 0, y: 228 },
  ],
} as const satisfies SkinData;

/** Gifts for the partner, by groups. */
export const WRoomSendSkin = {
  w: 600,
  h: 800,
  kids: [
    { is: 'WedBackPlaneView', id: 'bgView', title: '赠送家具', w: 600, h: 800 },
    { ...tabs, h: 680 },
    { ...rows, h: 680, kids: [{ is: 'list', id: 'list', ...list, rowClass: 'WRoomSendRRender', virtual: true }] },
  ],
} as const satisfies SkinData;

/**
 * The frame is centred in the height: (136 − 100) / 2 = 18. `skin`, `w` and `h` must follow the
 * spread of `button` to replace its values.
 */
export const WRoomSendRRenderSkin = {
  w: 434,
  h: 136,
  kids: [
    rowGround,
    framed({ x: 12, y: 18 }),
    { ...caption, id: 'lblName', x: 126, y: 16, size: 22, bold: true },
    { is: 'group', x: 124, y: 52, ...inRow, kids: price('imgCost', 'lblCost') },
    returned('lblReturn', { x: 126, y: 92 }),
    { ...button, id: 'btnSend', skin: 'Button4Skin', label: '赠送', right: 12, y: 26, w: 110, h: 50 },
  ],
} as const satisfies SkinData;

/** The popup with a new piece. Its background spreads from the middle. */
export const WedAlertRwdGetSkin = {
  w: 640,
  kids: [
    { is: 'image', id: 'imgBg', src: 'bb_bg_hdjl_png', x: 320, y: 233, ax: 320, ay: 233, grid: [80, 242, 480, 29] },
    { is: 'image', id: 'imgBg1', src: 'bb_bg_hdjl02_png', x: 320, y: 227, ax: 320, ay: 100 },
    { is: 'image', id: 'imgBg2', src: 'bb_bg_hd_png', x: 318, y: 232, ax: 230, ay: 73, grid: [58, 17, 348, 102] },
    { is: 'image', id: 'imgtitle', src: 'xb_title_gxhd_png', cx: 0, y: 75 },
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      y: 176,
      w: 110,
      h: 130,
      horizontal: 'off',
      vertical: 'off',
      kids: [{ is: 'list', id: 'rewardList', layout: 'tile', columns: 4, rows: 3, gap: 15, padding: [4, 0, 0, 10], rowClass: 'GridTipsItemView' }],
    },
    { is: 'group', id: 'mcGrp', x: 320, y: 226, touch: false, touchKids: false, through: true },
    { ...button, id: 'btnDress', skin: 'Button1Skin', label: '立即装扮 ', cx: 0, y: 340 },
    { is: 'image', id: 'imgClose', src: 'click_area_close_png', cx: 0, y: 424 },
  ],
} as const satisfies SkinData;
