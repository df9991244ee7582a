/*
 * Describes the cross-server shop with its goods, the popup for buying a number of them, and the
 * popup for splitting items. Two goods of 305 with a gap of 6 make exactly the 616 of the shop's
 * scroller, so these three numbers depend on each other. Prices are put together from the same
 * shared coin and amount pieces, which keeps them alike in the shop, in a card and in the popup.
 * In a card, the dark cover and the stamp come last so that they lie over the goods, and both let
 * touches through.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { banner, caption, rowGround, value, well, whole } from '#skin/common/pieces';
import { amount, coin, inLine, strike } from '#skin/common/costs/parts';

/** The player's coins above the goods of the period. */
export const CrossShopSkin = {
  w: 640,
  h: 1143,
  kids: [
    { ...banner('kfsd_banner_png', '跨服商店', '用跨服币兑换珍稀道具'), x: 12, y: 136 },
    {
      is: 'group',
      x: 12,
      y: 318,
      w: 616,
      h: 56,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'img_add', src: '3ji_bg_9g_01_png', grid: [26, 20, 52, 45], x: 10, cy: 0, w: 180, h: 40 },
        {
          ...inLine,
          id: 'grp_add',
          x: 20,
          cy: 0,
          kids: [
            { ...coin, id: 'img_scorIcon' },
            { ...amount, id: 'lbl_scoreNum' },
          ],
        },
        { is: 'ScaleButton', id: 'btnScore', skin: 'ButtonJiaSkin', x: 198, cy: 0, w: 44, h: 44 },
        { ...value, id: 'lbl_time', right: 18, cy: 0, color: COLOR.time },
      ],
    },
    {
      is: 'scroller',
      x: 12,
      w: 616,
      top: 382,
      bottom: 12,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_shop', layout: 'tile', columns: 2, gap: 6, rowClass: 'CrossShopRender' }],
    },
    { ...value, id: 'lblEmpty', text: '商品正在准备中', color: COLOR.quiet, size: 22, cx: 0, cy: 120 },
  ],
} as const satisfies SkinData;

/**
 * One rectangle for both the buy button and the price drawn over it, so that they cannot drift
 * apart. The button has an empty label because the price takes its place. The price group comes
 * later and covers the button fully, so its touches are off; otherwise it would take the taps.
 */
const buy = { x: 116, y: 90, w: 172, h: 46 } as const;
/** Goods of the shop; two stand in a line. */
export const CrossShopRenderSkin = {
  w: 305,
  h: 150,
  kids: [
    rowGround,
    { is: 'GridTipsItemView', id: 'itemView', x: 14, y: 34 },
    { ...caption, id: 'lbl_itemName', x: 116, y: 14, size: 22, bold: true, stroke: 1.2, strokeColor: COLOR.ink },
    { ...value, id: 'lbl_times', x: 116, y: 42, size: 17 },
    {
      ...inLine,
      id: 'grpReal',
      x: 116,
      y: 64,
      kids: [
        { ...value, text: '原价', size: 17, color: COLOR.quiet },
        { ...coin, id: 'img_realIcon', w: 22, h: 22 },
        {
          is: 'group',
          kids: [
            { ...value, id: 'lbl_Realprice', size: 17 },
            { ...strike, id: 'redLine' },
          ],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnGm', skin: 'Button3Skin', label: '', ...buy },
    {
      is: 'group',
      ...buy,
      touch: false,
      touchKids: false,
      kids: [
        {
          ...inLine,
          cx: 0,
          cy: -1,
          kids: [
            { ...coin, id: 'img_icon' },
            { ...amount, id: 'lbl_price' },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpDiscost',
      x: 8,
      y: 6,
      w: 64,
      h: 28,
      touch: false,
      kids: [
        { is: 'image', id: 'imgdisCount', src: 'sd_bq_01_png', w: 64, h: 28 },
        { ...amount, is: 'DiscountNum', id: 'discount', cx: 0, cy: -1, size: 18 },
      ],
    },
    { is: 'rect', id: 'rect_mask', ...whole, left: 3, right: 3, top: 3, bottom: 4, color: 0x080416, alpha: 0.55, touch: false },
    { is: 'image', id: 'img_chushou', src: 'bq_ysk_01_png', cx: 50, cy: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The total has no fixed place for its parts: label, coin and amount form one centred row, which
 * stays in the middle as the amount gets longer. The popup plane has the id view here, not bgView
 * as in CrossItemSplitSkin, so code that reaches for it by id must tell the two apart.
 */
export const CrossShopGetWaySkin = {
  w: 520,
  h: 440,
  kids: [
    { is: 'PopupBackPlaneView', id: 'view', title: 'spgm_title_spgm_png', ...whole },
    { ...well, x: 22, y: 84, w: 476, h: 130 },
    { is: 'GridTipsItemView', id: 'itemView', cx: 0, y: 96 },
    { is: 'NumChooseView', id: 'numChoose', cx: 0, y: 232 },
    {
      ...inLine,
      cx: 0,
      y: 296,
      kids: [
        { ...caption, text: '总价：' },
        { ...coin, id: 'img_curreny' },
        { ...amount, id: 'lbl_gold' },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', fontSize: 24, label: '购买', cx: 0, y: 348, w: 180, h: 60 },
  ],
} as const satisfies SkinData;

// ---- things that are split in one go ----

export const CrossItemSplitSkin = {
  w: 480,
  h: 440,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'kfzc_title_yjfj_png', ...whole },
    { ...well, x: 12, y: 58, w: 456, h: 364 },
    {
      is: 'scroller',
      cx: 0,
      y: 65,
      w: 443,
      h: 350,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lsts', layout: 'column', gap: 6, row: 'CrossSplitItemRenderSkin' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Shared by both grids of a row, so that what is split and what it gives stand at the same height
 * and scale.
 */
const split = { is: 'GridTipsItemView', y: 14, scale: 0.8 } as const;

/**
 * Reads from left to right: grid0, the arrow, grid1, then the button. Rows are 112 high with a gap
 * of 6, so three take 348 and fit whole in the scroller's 350. The width of 443 is the scroller's
 * too. The list names this skin through row and gives no rowClass, unlike the list of the shop.
 */
export const CrossSplitItemRenderSkin = {
  w: 443,
  h: 112,
  kids: [
    { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole },
    { ...split, id: 'grid0', x: 24 },
    { is: 'image', src: 'jw_icn_jt02_png', x: 118, cy: 0 },
    { ...split, id: 'grid1', x: 176 },
    { is: 'ScaleButton', id: 'btnSplit', skin: 'Button3Skin', label: '分解', right: 16, cy: 0, w: 120, h: 52 },
  ],
} as const satisfies SkinData;
