/*
 * Describes two rows of the seven day event, one for a task with its rewards and one for an offer
 * in the shop. Both place a button group and a stamp at the right edge. These two occupy the same
 * spot, so a row is meant to show one or the other, and the choice is left to view code.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, rowGround } from '#skin/common/pieces';
import { amount, coin, inLine, strike } from '#skin/common/costs/parts';

/**
 * Has no y, id or label, which the rows add. Its size equals that of grpBtn around it, so the red
 * dot in the group's corner sits on the button's corner.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', x: 0, w: 132, h: 52, fontSize: 22 } as const;
/**
 * The group starts at 608 - 16 - 132 = 460, so x 480 puts the stamp over the button's area. A
 * different row width would move the group, which hangs from the right, but not the stamp.
 */
const stamp = { is: 'image', id: 'imgGet', src: 'bq_ylq_png', x: 480, touch: false } as const;

/**
 * The rewards are drawn at a scale of 0.7 to fit under the title line.
 */
export const SevenDayTaskRenderSkin = {
  w: 608,
  h: 120,
  kids: [
    rowGround,
    {
      ...inLine,
      x: 16,
      y: 6,
      h: 26,
      gap: 10,
      kids: [
        { ...caption, id: 'lblTitle' },
        { ...onPicture, id: 'lblNum', bold: true },
      ],
    },
    { is: 'list', id: 'list', layout: 'row', gap: 12, x: 16, y: 33, scale: 0.7, rowClass: 'GridTipsItemView' },
    {
      is: 'group',
      id: 'grpBtn',
      right: 16,
      y: 42,
      w: 132,
      h: 52,
      kids: [
        { ...button, id: 'btnGet', label: '领取', y: 0 },
        { ...redDot, id: 'imgRed', right: 0, top: -4 },
      ],
    },
    { ...stamp, y: 34 },
  ],
} as const satisfies SkinData;

/**
 * The old and the new price are two rows with the same x, so their words line up. The old price
 * and its strike share a group, which makes them one item in the row and keeps the line with the
 * text. The ribbon comes before lblDiscount, which has the same x and width and so stands centred
 * over it.
 */
export const SevenDayShopRenderSkin = {
  w: 608,
  h: 150,
  kids: [
    rowGround,
    { is: 'GridTipsItemView', id: 'item', x: 16, y: 42 },
    { ...caption, id: 'lblTitle', x: 16, y: 10, size: 22, bold: true },
    {
      ...inLine,
      x: 126,
      y: 46,
      h: 32,
      kids: [
        { ...onPicture, text: '原价' },
        { ...coin, id: 'img0', w: 30, h: 30 },
        { is: 'group', kids: [{ ...onPicture, id: 'lblOriginal' }, strike] },
      ],
    },
    {
      ...inLine,
      x: 126,
      y: 84,
      h: 32,
      kids: [
        { ...onPicture, text: '现价' },
        { ...coin, id: 'img1', w: 30, h: 30 },
        { ...amount, id: 'lblPrice', color: COLOR.highlight },
      ],
    },
    { is: 'image', src: 'icn_djk_sld_png', x: 312, y: 46, w: 96, h: 34, grid: [31, 6, 11, 7], touch: false },
    { ...amount, id: 'lblDiscount', x: 312, y: 52, w: 96, align: 'center', color: COLOR.time },
    { ...onPicture, id: 'lblLimit', x: 312, y: 92, w: 96, align: 'center', size: 18 },
    {
      is: 'group',
      id: 'grpBtn',
      right: 16,
      y: 52,
      w: 132,
      h: 52,
      kids: [
        { ...button, id: 'btnBuy', label: '购买', y: 0 },
        { ...redDot, id: 'imgRed', right: 0, top: -4 },
      ],
    },
    { ...stamp, y: 46 },
  ],
} as const satisfies SkinData;
