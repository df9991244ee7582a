/*
 * Draws one cell of goods in layers, later kids over earlier ones. The price, the `imgMark`
 * picture and the red dot lie in a group of their own above the buy button, with touch switched
 * off so that taps still go to the button. The dark `imgMask` comes after everything it has to
 * dim, and the two stamps come after the mask so that they stay bright. `imgClaimed` starts
 * hidden.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, redDot, rowGround, value, whole } from '../pieces.ts';
import { amount, coin, inLine, strike } from './parts.ts';

/**
 * One rectangle for the button and for the group over it; if they differed, the price would no
 * longer sit in the middle of the button, whose own label is empty. It ends at 116 + 172 = 288
 * across and 90 + 46 = 136 down, inside the cell of 305 by 150.
 */
const buy = { x: 116, y: 90, w: 172, h: 46 } as const;

/** Goods, their limit and their price; two stand in a line. */
export const ShopRenderSkin = {
  w: 305,
  h: 150,
  kids: [
    rowGround,
    { is: 'GridTipsItemView', id: 'itemView', x: 14, y: 34 },
    { ...caption, id: 'lblName', x: 116, y: 14, size: 22, bold: true, stroke: 1.2, strokeColor: COLOR.ink },
    { ...value, id: 'lblLimit', x: 116, y: 42, size: 17 },
    {
      ...inLine,
      id: 'grpListed',
      x: 116,
      y: 66,
      kids: [
        { ...value, text: '原价', size: 17, color: COLOR.quiet },
        { is: 'group', kids: [{ ...value, id: 'lblListed', size: 17 }, strike] },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '', ...buy },
    {
      is: 'group',
      ...buy,
      touch: false,
      touchKids: false,
      kids: [
        {
          ...inLine,
          id: 'grpPrice',
          cx: 0,
          cy: -1,
          kids: [
            { ...coin, id: 'imgPrice' },
            { ...amount, id: 'lblPrice' },
          ],
        },
        { is: 'image', id: 'imgMark', src: 'mrlb_txt_mflq_png', cx: 0, cy: -1 },
        { ...redDot, id: 'imgRed', right: -6, y: -6 },
      ],
    },
    { is: 'image', id: 'imgVolume', src: 'sd_icn_dyq_png', x: 254, y: 50, w: 38, h: 38, touch: false },
    {
      is: 'group',
      id: 'grpDiscount',
      x: 8,
      y: 6,
      w: 64,
      h: 28,
      touch: false,
      kids: [
        { is: 'image', id: 'imgDiscount', src: 'sd_bg_zk01_png', w: 64, h: 28 },
        { ...amount, id: 'lblDiscount', cx: 0, cy: -1, size: 18 },
      ],
    },
    { is: 'rect', id: 'imgMask', ...whole, left: 3, right: 3, top: 3, bottom: 4, color: 0x080416, alpha: 0.55, touch: false },
    { is: 'image', id: 'imgSold', src: 'bq_ysk_01_png', cx: 50, cy: 0, touch: false },
    { is: 'image', id: 'imgClaimed', src: 'bq_ylq_png', cx: 50, cy: 24, touch: false, visible: false },
  ],
} as const satisfies SkinData;
