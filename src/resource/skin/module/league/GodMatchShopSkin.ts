/*
 * Lays out the league's shop, with its purchase popup, and the log of past matches. Shop and log
 * are pages of 640 by 1028 on the same background, each with a scroller whose upper and lower
 * edges are fixed, so the list takes up any change in height. Their rows are found through
 * `rowClass`. A shop card shows goods and price, and the popup repeats the item with a number to
 * choose and the total cost.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { stamp } from './parts.ts';

/**
 * Two cards of 305 and the gap of 8 make 618, exactly the scroller's width, so a wider card or gap
 * would break the two columns. The scroller starts at 256, 12 below the panel with the coins,
 * which ends at 144 + 100 = 244.
 */
export const GodMatchShopSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'nsls_bg_zr_jpg', ...whole },
    {
      is: 'group',
      cx: 0,
      y: 144,
      w: 616,
      h: 100,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '持有联赛币', x: 24, y: 16 },
        { is: 'image', id: 'imgIcon', src: 'item_87_png', x: 136, y: 9, w: 34, h: 34 },
        { ...value, id: 'txtCount', size: 22, x: 178, y: 15 },
        { is: 'ScaleButton', id: 'btnJia', skin: 'ButtonJiaSkin', right: 20, y: 12, scale: 0.8 },
        { ...value, id: 'txtTime', text: '刷新倒计时', size: 18, x: 24, y: 62, color: COLOR.time },
      ],
    },
    {
      is: 'scroller',
      x: 11,
      w: 618,
      top: 256,
      bottom: 5,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'shopList', layout: 'tile', columns: 2, gap: [8, 8], rowClass: 'GodMatchShopRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * `rect_mask` darnkens the card and `img_chushou` lies on top of it; both must stay last in
 * `kids`. The layout shows them from the start, so they have to be hidden for goods that can still
 * be bought. They ignore touches, so covering the card doesn't by itself stop taps on `btnBuy`.
 * The stamp's `cx: 50` puts it at 152.5 + 50 = 202.5, over the middle of the button (116 + 86 =
 * 202).
 */
export const GodMatchShopRenderSkin = {
  w: 305,
  h: 150,
  kids: [
    rowGround,
    { is: 'GridTipsItemView', id: 'itemView', x: 14, y: 34 },
    { ...caption, id: 'lbl_itemName', x: 116, y: 14, size: 22, bold: true, stroke: 1.2, strokeColor: COLOR.ink },
    { ...value, id: 'lbl_times', text: '每日限购: 19', x: 116, y: 48, size: 17 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button6Skin', label: '500', x: 116, y: 84, w: 172, h: 50 },
    { is: 'rect', id: 'rect_mask', left: 3, right: 3, top: 3, bottom: 4, color: 0x080416, alpha: 0.55, touch: false },
    { is: 'image', id: 'img_chushou', src: 'bq_ysk_01_png', cx: 50, cy: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * `grpCost` has no width of its own: the row layout sizes it by label, icon and amount, and `cx:
 * 0` keeps it centred as the amount grows. Its icon has no picture here and needs one set. The
 * well ends at 72 + 262 = 334 and the button starts at 430 - 30 - 60 = 340, so another line would
 * need a higher popup.
 */
export const GodMatchShopBuySkin = {
  w: 501,
  h: 430,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '', ...whole },
    { ...well, x: 22, y: 72, w: 457, h: 262 },
    { is: 'GridTipsItemView', id: 'itemView', cx: 0, y: 88 },
    { ...caption, id: 'lblName', size: 22, cx: 0, y: 184 },
    { is: 'group', id: 'grpChoose', cx: 0, y: 226, w: 380, h: 44, kids: [{ is: 'NumChooseView', id: 'numChoose' }] },
    {
      is: 'group',
      id: 'grpCost',
      cx: 0,
      y: 288,
      h: 34,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { ...caption, id: 'lblCost' },
        { is: 'image', id: 'imgIcon', w: 34, h: 34 },
        { ...value, id: 'lblCount', size: 22 },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '购买', cx: 0, bottom: 30, w: 200, h: 60 },
  ],
} as const satisfies SkinData;

// ---- the log ----

export const GodMatchLogSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'nsls_bg_zr_jpg', ...whole },
    {
      is: 'scroller',
      x: 8,
      w: 625,
      top: 140,
      bottom: 0,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lst', layout: 'column', gap: 7, rowClass: 'GodMatchLogRender', virtual: true }],
    },
    {
      is: 'group',
      id: 'boxEmpty',
      cx: 0,
      cy: 40,
      touch: false,
      kids: [
        { is: 'image', src: 'phb_panel_rw01_png', cx: 0, y: 0, w: 170, h: 230 },
        { ...onPicture, text: '当前无比赛记录', size: 24, cx: 0, y: 250 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The title takes the top line, so the rest sits lower, and the button follows with `cy: 8`.
 * Server, name and power share the left edge at 312; the button starts at 625 - 18 - 120 = 487,
 * which leaves 175 for a name that neither wraps nor is cut here. The power sits in a row layout,
 * so the number follows its picture directly. The list is virtual, so what a row shows has to be
 * set anew for the entry it displays.
 */
export const GodMatchLogRenderSkin = {
  w: 625,
  h: 145,
  kids: [
    rowGround,
    { ...caption, id: 'txtTitle', x: 20, y: 12 },
    { ...stamp, id: 'resultView', x: 40, y: 62 },
    { is: 'image', src: 'nsls_icn_vs_png', x: 134, y: 66, w: 62, h: 50 },
    { is: 'DressfaceView', id: 'face', x: 216, y: 46, scale: 0.84 },
    { ...value, id: 'txtServer', text: 'xx服', size: 16, color: COLOR.caption, x: 312, y: 50 },
    { ...value, id: 'txtName', x: 312, y: 74 },
    {
      is: 'group',
      x: 312,
      y: 104,
      h: 24,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'tips_txt_zdl_png', scale: 0.7 },
        { is: 'CombatNum', id: 'fntPowerLeft0', font: 'mrlb_numb_fnt', letterSpacing: -4, scale: 0.7, text: '0' },
      ],
    },
    { is: 'ScaleButton', id: 'btnPlay', skin: 'Button3Skin', label: '回看', right: 18, cy: 8, w: 120, h: 54 },
  ],
} as const satisfies SkinData;
