/*
 * Lays out one article of a shop as an upright card: name, item, limit, price, button.
 */
import type { SkinData } from '#engine';
import { caption, value } from '#skin/common/pieces';
import { inLine } from '#skin/common/costs/parts';

/**
 * `imgBuyed` has the same `cx` and `y` as `btnGet` and starts hidden, so it can take the button's
 * place without moving anything. It lets taps through. The cost is a row of icon and number,
 * centred as a whole whatever the number's length.
 */
export const ThemeTreasureShopRenderSkin = {
  w: 156,
  h: 279,
  kids: [
    { is: 'image', src: 'fzxb_bg_kj_png', w: 156, h: 279 },
    { is: 'image', src: 'fzxb_bg_zs_png', cx: 0, y: 40, touch: false },
    { ...caption, id: 'lblName', text: '', cx: 0, y: 14, w: 140, align: 'center' },
    { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin', cx: 0, y: 50 },
    { ...value, id: 'lbLimit', text: '限购1', size: 18, cx: 0, y: 152, w: 150, align: 'center' },
    {
      ...inLine,
      cx: 0,
      y: 176,
      kids: [
        { is: 'image', id: 'imgCost', src: 'itemIcon_1_png', w: 35, h: 35 },
        { ...value, id: 'lbLCost', text: '0' },
      ],
    },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '购买', cx: 0, y: 216, w: 128, h: 50 },
    { is: 'image', id: 'imgBuyed', src: 'xslb_bq_ygm_png', cx: 0, y: 216, touch: false, visible: false },
  ],
} as const satisfies SkinData;
