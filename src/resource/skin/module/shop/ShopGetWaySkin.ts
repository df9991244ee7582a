/*
 * Describes the purchase popup, whose middle area serves two ways of buying. grpCount with
 * grpPrice is for choosing an amount, grpFull with grpVolume for ticking direct payment or a
 * voucher. The two sets overlap: grpCount and grpFull both start at y 252, and grpPrice at 322
 * falls within grpVolume, which runs from 310 to 354. View code has to show the set that applies
 * and hide the other. Ids such as chekbox1 and img_curreny must be used with exactly this
 * spelling.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';
import { amount, coin, inLine } from '#skin/common/costs/parts';

/**
 * With one, makes up the counter, which fills its 380 px group: buttons at 0 and 74, the number
 * from 122 to 258, then buttons at 266 and 316, the last ending at 380.
 */
const ten = { is: 'ScaleButton', skin: 'Button4Skin', w: 64, h: 44, y: 0, fontSize: 20 } as const;
/**
 * The offset of 2 px lines these buttons up with the top of the well that holds the number.
 */
const one = { is: 'ScaleButton', w: 44, h: 44, y: 2 } as const;
/**
 * Carries no label of its own. The caption beside it starts at x 52, 8 px after the box, and is a
 * separate part because the voucher's text is set by id.
 */
const tick = { is: 'checkBox', skin: 'CheckBoxSkin', label: '', x: 0, w: 44, h: 44 } as const;

/** The popup that buys goods: with a count, or in the mystery shop with or without a voucher. */
export const ShopGetWaySkin = {
  w: 520,
  h: 470,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'spgm_title_spgm_png', w: 520, h: 470 },
    { ...well, x: 22, y: 84, w: 476, h: 144 },
    { is: 'GridTipsItemView', id: 'itemView', x: 44, y: 102 },
    { ...value, id: 'lblDesc', x: 160, y: 104, w: 320, lineSpacing: 6, wrap: true },
    { ...amount, id: 'lblLv', right: 38, y: 192, color: COLOR.highlight },
    {
      is: 'group',
      id: 'grpCount',
      cx: 0,
      y: 252,
      w: 380,
      h: 46,
      kids: [
        { ...ten, id: 'btnSubTen', bgIcon: 'btn_-10_png', label: '-10', x: 0 },
        { ...one, id: 'btnSub', skin: 'ButtonJianSkin', x: 74 },
        { ...well, x: 122, y: 2, w: 136, h: 40 },
        { ...amount, id: 'lblUseNum', x: 122, y: 9, w: 136, size: 24, align: 'center' },
        { ...one, id: 'btnAdd', skin: 'ButtonJiaSkin', x: 266 },
        { ...ten, id: 'btnAddTen', bgIcon: 'btn_+10_png', label: '+10', x: 316 },
      ],
    },
    {
      ...inLine,
      id: 'grpPrice',
      cx: 0,
      y: 322,
      kids: [
        { ...caption, text: '总价：' },
        { ...coin, id: 'img_curreny' },
        { ...amount, id: 'lbl_gold' },
      ],
    },
    {
      is: 'group',
      id: 'grpFull',
      x: 44,
      y: 252,
      w: 432,
      h: 44,
      kids: [
        { ...tick, id: 'chekbox1' },
        { ...caption, text: '直接购买', x: 52, cy: 0 },
        {
          ...inLine,
          right: 0,
          cy: 0,
          kids: [
            { ...coin, id: 'img_curreny0' },
            { ...amount, id: 'lbl_gold0' },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpVolume',
      x: 44,
      y: 310,
      w: 432,
      h: 44,
      kids: [
        { ...tick, id: 'chekbox2' },
        { ...caption, id: 'lbl_volume', x: 52, cy: 0 },
        {
          ...inLine,
          right: 0,
          cy: 0,
          kids: [
            { ...coin, id: 'img_curreny1' },
            { ...amount, id: 'lbl_gold1' },
          ],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', fontSize: 24, label: '购买', cx: 0, y: 378, w: 180, h: 60 },
  ],
} as const satisfies SkinData;
