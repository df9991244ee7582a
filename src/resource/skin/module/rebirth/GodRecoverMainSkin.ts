/*
 * Layouts for the goddess pages that are switched by a bar of four tabs: the frame with the bar,
 * the recovery page with its cell and helper popup, and two shops. The frame has an empty
 * stackView above the bar, and the recovery page and the skin shop are as high as that room. The
 * two shops share their goods list, currency line, price and empty note as constants, and each
 * skin adds just the positions. Pictures for currencies have no source here and must be set by
 * code through their ids.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { pickCell } from '#skin/common/cells/pickCell';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Each tab adds its tag and x. The tabs step by 130, and the last one ends at 390 + 84 = 474, the
 * width of the bar, so a further tab needs a wider bar or a smaller step.
 */
const tab = { is: 'TabBtn', skin: 'TabGetWaySkin', w: 84, h: 94, y: 0 } as const;

/**
 * The bottom of 110 must follow the spread of whole, or the full-size value would win and the
 * pages would run under the bar. It leaves 947 − 110 = 837, the height of the page skins, and 6
 * units of air above the bar of 104.
 */
export const GodRecoverMainSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'group', id: 'stackView', ...whole, bottom: 110, through: true },
    {
      is: 'group',
      id: 'group_bottom',
      left: 0,
      right: 0,
      bottom: 0,
      h: 104,
      kids: [
        { is: 'image', src: 'common_100_png', w: 640, h: 104, touch: false },
        {
          is: 'TabBar',
          id: 'tabBtn',
          cx: 0,
          y: 6,
          w: 474,
          h: 94,
          kids: [
            { ...tab, tag: 0, label: '女神装扮', icon: 'ns_icn_nszb_png', x: 0 },
            { ...tab, tag: 1, label: '回  收', icon: 'ns_btn_hs_png', x: 130 },
            { ...tab, tag: 2, label: '重  生', icon: 'ns_btn_cs_png', x: 260 },
            { ...tab, tag: 3, label: '传  承', icon: 'ns_btn_cc_png', x: 390 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Sets no width, so a line centred with cx or held by right takes its place again when a number in
 * it grows longer.
 */
const inLine = { is: 'group', layout: 'row', gap: 4, valign: 'middle' } as const;
const coin = { is: 'image', w: 34, h: 34 } as const;
/**
 * Fixes size and distance from the bottom; the user gives the horizontal offset. With offsets of
 * 200 and a width of 159 the buttons are 41 apart.
 */
const action = { is: 'ScaleButton', skin: 'Button4Skin', fontSize: 24, w: 159, h: 59, bottom: 8 } as const;

/**
 * The scroller stretches with the page inside the well, 8 in from its top and bottom. The line
 * with the gain sits at 78, between the well, which ends at 124, and the buttons, which reach up
 * to 8 + 59 = 67. The list is virtual, so a cell must take its whole state from its data and not
 * remember an earlier item.
 */
export const GodRecoverySkin = {
  w: 640,
  h: 837,
  kids: [
    { ...caption, text: '点击或长按物品，选择要回收的数量', cx: 0, y: 144 },
    { ...well, x: 12, w: 616, top: 178, bottom: 124 },
    {
      is: 'scroller',
      x: 20,
      w: 600,
      top: 186,
      bottom: 132,
      kids: [{ is: 'list', id: 'list_items', layout: 'tile', columns: 5, gap: [0, 4], rowClass: 'GodRecoveryRender', virtual: true }],
    },
    { ...value, id: 'lbl_none', text: '没有可回收的女神物品', color: COLOR.quiet, cx: 0, cy: 20 },
    {
      ...inLine,
      cx: 0,
      bottom: 78,
      kids: [
        { ...caption, text: '回收可得：' },
        { ...coin, id: 'img_gain' },
        { ...value, id: 'lbl_gain', color: COLOR.good },
      ],
    },
    { ...action, id: 'btn_help', label: '熔炼助手', cx: -200 },
    { ...action, id: 'btn_recover', skin: 'Button3Skin', label: '回  收', cx: 0 },
    { ...action, id: 'btn_shop', label: '回收商店', cx: 200 },
  ],
} as const satisfies SkinData;

/**
 * The level label is added over the shared cell parts with touch off, so that it does not catch a
 * press or long press meant for the cell.
 */
export const GodRecoveryRenderSkin = {
  w: 120,
  h: 128,
  touch: false,
  kids: [...pickCell, { ...onPicture, id: 'lbl_level', touch: false }],
} as const satisfies SkinData;

const box = { is: 'checkBox', skin: 'CheckBoxSkin', y: 132 } as const;

/**
 * The numbers in the ids follow the order of the qualities, blue, purple, orange, at steps of 140.
 * Keep number and label together when a box is added or moved.
 */
export const GodRecoverHelpSkin = {
  w: 490,
  h: 300,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'panelBg', title: '熔炼助手', w: 490, h: 300 },
    { ...caption, id: 'lblTips', text: '请选择需要回收的品质女神', cx: 0, y: 86 },
    { ...box, id: 'select0', label: '蓝色', x: 56 },
    { ...box, id: 'select1', label: '紫色', x: 196 },
    { ...box, id: 'select2', label: '橙色', x: 336 },
    { is: 'ScaleButton', id: 'btn_goto', skin: 'Button3Skin', fontSize: 24, label: '确认', w: 159, h: 59, cx: 0, y: 206 },
  ],
} as const satisfies SkinData;

// ---- the two shops ----

const goods = { is: 'list', id: 'list_shop', layout: 'tile', columns: 2, gap: [6, 6], rowClass: 'ShopRender' } as const;
const noGoods = { ...value, id: 'lbl_none', text: '暂无商品', color: COLOR.quiet, cx: 0 } as const;
/**
 * What the player holds of the shop's currency: icon and number as bare kids, to be spread into a
 * line. The ids are fixed, so spread them once per skin; the same holds for the price below.
 */
const held = [
  { ...coin, id: 'img_scorIcon' },
  { ...value, id: 'lbl_scoreNum' },
] as const;
const price = [
  { ...coin, id: 'img_Icon' },
  { ...onPicture, id: 'lbl_zs', bold: true },
] as const;
const countdown = { ...value, id: 'lbl_des', size: 18 } as const;

/**
 * The scale of 0.95 brings the 616 wide scroller to about 585, so it ends near 607 in the popup of
 * 630, and its 480 height to 456, which ends at 590 above the button. The price is held by right:
 * 400, so it ends at 230 and grows to the left, away from the button that starts at about 235. In
 * btnScore the kids take no touches, so icon, number and plus sign act as one button.
 */
export const GodShopSkin = {
  w: 630,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: '回收商店', w: 630, h: 700 },
    { ...inLine, id: 'btnScore', x: 28, y: 84, h: 44, touchKids: false, kids: [...held, { is: 'image', src: 'tl_btn_+_png', w: 30, h: 30 }] },
    { ...countdown, right: 30, y: 98 },
    { is: 'scroller', x: 22, y: 134, w: 616, h: 480, scale: 0.95, kids: [goods] },
    { ...noGoods, y: 340 },
    { ...inLine, right: 400, y: 620, kids: price },
    { is: 'ScaleButton', id: 'btn_refsh', skin: 'Button4Skin', fontSize: 24, label: '刷新', w: 159, h: 59, cx: 0, y: 608 },
  ],
} as const satisfies SkinData;

/**
 * The price line lies over the buy button, and touchKids is off, so a press on either counts for
 * grpBuy as a whole. Listen on the group, not on the button in it. The goods scroller stretches
 * from 362 down to the end of the page.
 */
export const GodSkinShopSkin = {
  w: 640,
  h: 837,
  kids: [
    { is: 'image', id: 'imgBg', src: 'nszb_banner_1_jpg', x: 12, y: 136, w: 616, h: 176 },
    { is: 'image', id: 'imgText', x: 36, y: 166 },
    {
      is: 'group',
      id: 'grpBuy',
      x: 36,
      y: 240,
      w: 170,
      h: 54,
      touchKids: false,
      kids: [
        { is: 'ScaleButton', skin: 'Button3Skin', label: '', w: 170, h: 54 },
        { ...inLine, cx: 0, cy: -2, kids: price },
      ],
    },
    { ...inLine, x: 20, y: 320, kids: held },
    { ...countdown, right: 20, y: 328 },
    { is: 'scroller', x: 12, w: 616, top: 362, bottom: 0, kids: [goods] },
    { ...noGoods, y: 560 },
  ],
} as const satisfies SkinData;
