/*
 * Describes goods on offer as constant layout trees, from price pieces up to whole rows and cards.
 * The price builders return loose kids without positions, so they need a container such as
 * `inLine` to set them side by side. Callers pass the ids, which lets one skin hold two prices, as
 * `img0` and `img1` do in the discount row. Later kids lie over earlier ones, so grounds come
 * first and stamps last.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value } from '#skin/common/pieces';
import { amount, coin, inLine, strike } from '#skin/common/costs/parts';

const item = { is: 'GridTipsItemView', skin: 'GridItemSkin' } as const;
/**
 * Has no size of its own: its users stretch it by setting all four sides to 0, so it takes the
 * size of their group.
 */
const face = { is: 'image', src: 'qrhd_bg_an01_new_png', grid: [11, 10, 107, 29] } as const;
/**
 * Hidden at first, and with touch off so that it takes no taps from the button under it once
 * shown. Each user adds its own id and place.
 */
const soldOut = { is: 'image', src: 'bq_ysk_01_png', touch: false, visible: false } as const;

/** The price: the currency's icon and the amount. `formerPrice` is the same, smaller and struck out. */
export const priceLine = <const I extends string, const L extends string>(icon: I, label: L) =>
  [
    { ...coin, id: icon, w: 28, h: 28 },
    { ...amount, id: label, size: 20 },
  ] as const;
export const formerPrice = <const I extends string, const L extends string>(icon: I, label: L) =>
  [
    { ...coin, id: icon, w: 24, h: 24 },
    { is: 'group', kids: [{ ...value, id: label, size: 18, color: COLOR.quiet }, strike] },
  ] as const;
/** A price on the button that buys. */
export const priceButton = <const I extends string, const L extends string>(icon: I, label: L) =>
  [
    { ...face, left: 0, right: 0, top: 0, bottom: 0 },
    { ...inLine, cx: 0, cy: -1, kids: priceLine(icon, label) },
  ] as const;
/** The discount, for the upper right corner of an item. The upper left corner has the item's own mark. */
export const discountTag = [
  { is: 'image', src: 'sd_bg_zk01_png', w: 64, h: 28, touch: false },
  { ...onPicture, id: 'lblDiscount', text: '3折', size: 18, bold: true, cx: 0, cy: 0, touch: false },
] as const;

/**
 * The price is a sibling laid over `btnBuy`, not its label. Button and group are both 140 by 56,
 * so centring in the group also centres on the button.
 */
export const ActivityDiscountRenderSkin = {
  w: 618,
  h: 132,
  kids: [
    rowGround,
    { ...item, id: 'item', x: 28, y: 12 },
    { is: 'group', id: 'gDiscount', x: 78, y: 4, w: 64, h: 28, touch: false, touchKids: false, kids: discountTag },
    { ...inLine, x: 150, y: 18, kids: [{ ...caption, text: '原价：' }, ...formerPrice('img0', 'lblOriginal')] },
    { ...value, id: 'lblLimit', x: 150, y: 54 },
    { ...value, id: 'lblVip', x: 150, y: 88 },
    {
      is: 'group',
      right: 20,
      cy: 0,
      w: 140,
      h: 56,
      through: true,
      kids: [
        { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '', w: 140, h: 56 },
        { ...inLine, cx: 0, cy: -1, kids: priceLine('img1', 'lblPrice') },
        { ...unlitDot, id: 'imgRed', right: -2, top: -4 },
        { ...soldOut, id: 'imgGet', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/** Goods with their limit, over the button that has the price on it. */
export const exchangeCard = (w: number) =>
  ({
    w,
    h: 165,
    kids: [
      { ...rowGround, src: 'sd_bg_db_png' },
      { ...caption, id: 'lbl_itemName', text: '商品的名称', cx: 0, y: 10, w: 270, align: 'center' },
      { ...item, id: 'itemView', x: 24, y: 48 },
      { ...value, id: 'lbl_times', text: '每日限购: 19', size: 18, x: 126, y: 52, w: 170, align: 'center' },
      {
        is: 'group',
        id: 'grp_shou',
        x: 146,
        y: 88,
        w: 130,
        h: 50,
        kids: [
          { ...face, id: 'img_icon2', left: 0, right: 0, top: 0, bottom: 0 },
          { ...inLine, cx: 0, cy: -1, kids: priceLine('img_icon', 'lbl_price') },
          { ...unlitDot, id: 'imgRed', right: -4, top: -6 },
        ],
      },
      { ...soldOut, id: 'img_chushou', cx: 57, cy: 30 },
    ],
  }) as const;
/**
 * The width matters: the stamp is placed from the card's centre, the button from its left edge. At
 * 307 the stamp's centre is 153.5 + 57 = 210.5 and the button's is 146 + 65 = 211; another width
 * would pull them apart.
 */
export const ActivityLimitDuiHuanRenderSkin = exchangeCard(307) satisfies SkinData;

export const ActivityDayRenderSkin = {
  w: 40,
  h: 90,
  kids: [
    { is: 'image', id: 'imgBg', src: 'czxg_btn_02_png', w: 40, h: 90 },
    { is: 'image', id: 'imgDay', src: 'czxg_nub_b1_png', cx: 0, cy: 0, w: 36, h: 60, touch: false },
  ],
} as const satisfies SkinData;
