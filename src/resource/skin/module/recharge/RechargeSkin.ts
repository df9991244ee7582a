/*
 * Lays out the store page and the cells its goods list can show. The page stacks a header under
 * `TOP` and a scroller that stretches down to `BOTTOM`: the header ends at 97 + 120 = 217 and the
 * scroller starts at 97 + 126 = 223. Two builders, `card` and `wide`, hold what their cells have
 * in common and take only the price parts, which they spread in after the button so that the price
 * lies on it. The voucher dialog stands apart and shares just the small text and coin pieces.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well } from '#skin/common/pieces';
import { amount, coin, inLine, vipHead } from '#skin/common/costs/parts';
import { BOTTOM, face, page, priceFont, priceLabel, TOP } from './parts.ts';

/** The store, with the progress to the next VIP level. */
export const RechargeSkin = {
  ...page,
  kids: [
    {
      is: 'group',
      x: 12,
      y: TOP,
      w: 616,
      h: 120,
      kids: [
        ...vipHead,
        { is: 'ScaleButton', id: 'btnBluezuan', skin: 'Button64Skin', right: 16, y: 44, w: 64, h: 64 },
        { is: 'image', id: 'lbl_qq1', right: 16, y: 8 },
        { ...caption, id: 'lbl_qq', text: '适度游戏，理性消费', right: 110, y: 52, size: 18 },
        { ...inLine, id: 'grpPlt', right: 16, y: 12, visible: false, kids: [{ ...value, id: 'txtPlt' }] },
        { ...value, id: 'lbl_buyRepair', right: 12, y: 80, color: COLOR.good },
      ],
    },
    {
      is: 'scroller',
      x: 8,
      w: 624,
      top: TOP + 126,
      bottom: BOTTOM,
      kids: [{ is: 'list', id: 'rechargeList', layout: 'tile', columns: 3, gap: 0, rowClass: 'RechargeItemRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The list has no gap between cells, so these margins make it. Two cards side by side show 4 + 4 =
 * 8 of space, and two rows show 3 + 3 = 6.
 */
const inset = { ...rowGround, left: 4, right: 4, top: 3, bottom: 3 } as const;
const bonus = { ...amount, id: 'txtSong', size: 20, color: COLOR.time } as const;

/** Goods as a card. `price` are the parts on its button. */
const card = <const P extends SkinData['kids']>(w: number, h: number, badge: string, price: P) =>
  ({
    w,
    h,
    kids: [
      inset,
      { is: 'image', id: 'imgZs', src: 'czsc_z1_png', cx: 0, y: 18 },
      {
        ...inLine,
        id: 'grpGet',
        cx: 0,
        y: 132,
        kids: [
          { ...coin, src: 'item_1_png' },
          { ...amount, id: 'txtGet', size: 24 },
        ],
      },
      { ...inLine, id: 'grpSong', cx: 0, y: 164, kids: [{ is: 'image', src: 'zssd_bq_zs_png', scale: 0.85 }, bonus] },
      { ...face, cx: 0, bottom: 14, w: 160, h: 50 },
      ...price,
      { is: 'image', id: 'imgDouble', src: badge, x: 4, y: 4 },
    ],
  }) as const;
/**
 * The button face covers 14 to 64 above the card's bottom, so a price at 24 lies on it. Move this
 * together with the face in `card`.
 */
const onFace = { cx: 0, bottom: 24 } as const;

/**
 * The width is tied to the list above: 3 columns of 208 without a gap fill its 624 exactly, so a
 * wider card would no longer fit three to a row. Both price parts lie on the same spot and would
 * overlap if shown together. `bottom: 27` must follow the spread of `onFace`, or the 24 in there
 * would win.
 */
export const RechargeItemRenderSkin = card(208, 261, 'zssd_txt_scsb_png', [
  { ...priceFont, id: 'txtRmb', ...onFace },
  { ...priceLabel, id: 'txtPrice', ...onFace, bottom: 27 },
]) satisfies SkinData;

// ---- rows for other builds ----

export const RechargeItem1Skin = card(204, 272, 'vip_bq_scsb_png', [{ ...priceFont, id: 'txtRmb', text: '6y', ...onFace }]) satisfies SkinData;
export const RechargeItem1V1Skin = card(204, 272, 'vip_bq_scsb_png', [{ ...priceLabel, id: 'txtPrice', ...onFace }]) satisfies SkinData;

/**
 * Goods as a low, wide cell, with the price over a button and the amount received below it. `eff`
 * has no size and sits on the button's centre: 254 / 2 = 127 across and 12 + 64 / 2 = 44 down.
 * Move it whenever the button moves. The type parameter is `const` so that the ids in `price` stay
 * literal types in the result.
 */
const wide = <const P extends SkinData['kids']>(price: P) =>
  ({
    w: 254,
    h: 120,
    kids: [
      { is: 'ScaleButton', id: 'btnRmb', skin: 'Button3Skin', label: '', cx: 0, y: 12, w: 230, h: 64 },
      ...price,
      {
        ...inLine,
        cx: 0,
        y: 82,
        kids: [
          { ...caption, text: '获得' },
          { ...coin, src: 'item_1_png' },
          { ...amount, id: 'txtZs' },
        ],
      },
      { is: 'group', id: 'eff', x: 127, y: 44, touch: false },
      { is: 'image', id: 'img_tj', src: 'sc_bq_tj_png', x: 0, y: 0, visible: false },
      { is: 'image', id: 'img_zdv', src: 'sc_bq_01_png', x: 0, y: 0, visible: false },
    ],
  }) as const;

/**
 * The price is a row of picture, number and picture, centred as a whole, so it stays in the middle
 * of the button however many digits `fntNum` gets.
 */
export const RechargeItemSkin = wide([
  {
    ...inLine,
    cx: 0,
    y: 26,
    kids: [
      { is: 'image', src: 'sc_txt_cz_png' },
      { ...priceFont, id: 'fntNum' },
      { is: 'image', src: 'sc_txt_y_png' },
    ],
  },
]) satisfies SkinData;
export const RechargeItemV1Skin = wide([{ ...priceLabel, id: 'txtCoin', cx: 0, y: 28 }]) satisfies SkinData;

/** Lets the player pay with a voucher or with money. */
export const KimsVolumeSkin = {
  w: 606,
  h: 424,
  kids: [
    { is: 'image', src: '2ji_bg01_png', w: 606, h: 424, grid: [92, 80, 370, 350] },
    { is: 'image', src: 'djq_title_png', cx: 0, y: 21 },
    { is: 'group', id: 'boxClose', right: 28, y: 7, w: 50, h: 50, kids: [{ is: 'image', src: '2ji_btn_close_png', cx: 0, cy: 0, touch: false }] },
    { ...well, x: 22, y: 84, w: 562, h: 160 },
    { is: 'GridTipsItemView', id: 'itemView', x: 56, y: 118 },
    { ...caption, id: 'lblName', x: 176, y: 122, size: 26, bold: true },
    {
      ...inLine,
      x: 176,
      y: 174,
      kids: [
        { ...caption, text: '当前拥有:' },
        { ...value, id: 'lblCount' },
      ],
    },
    {
      ...inLine,
      cx: 0,
      y: 266,
      gap: 8,
      kids: [
        { ...caption, text: '本次需支付', size: 22 },
        { ...priceFont, id: 'fntMoney' },
        { ...priceLabel, id: 'lblMoney' },
      ],
    },
    { is: 'ScaleButton', id: 'btnRecharge', skin: 'Button2Skin', label: '直接充值', x: 84, y: 332, w: 190, h: 60 },
    { is: 'ScaleButton', id: 'btnVolume', skin: 'Button1Skin', label: '代金券充值', x: 332, y: 332, w: 190, h: 60 },
  ],
} as const satisfies SkinData;
