/*
 * Describes a popup with a carousel of VIP packs and the card that goes into it. The popup holds
 * two empty groups, grpCards and grpDots, which code fills with cards and page dots. A card is 530
 * high and grpCards 532, so a taller card would come close to the dots, which begin 8 below the
 * group.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, redDot, rowGround, value, well } from '#skin/common/pieces';
import { amount, cells, coin, inLine, strike } from '#skin/common/costs/parts';

/** The packs of the VIP levels in a carousel. */
export const VipTeGiftSkin = {
  w: 636,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'vip_title_tqlb_png', w: 636, h: 700 },
    { is: 'group', id: 'grpCards', cx: 0, y: 84, w: 600, h: 532 },
    { is: 'group', id: 'grpDots', cx: 0, y: 624, layout: 'row', gap: 0 },
  ],
} as const satisfies SkinData;

/**
 * imgBig and grpAvatar share the picture area, y 12 to 244, as two ways to show the main reward.
 * With ay 34 the image's 150 run from 76 to 226, and the avatar's x of 191 is half of the card's
 * 382. The front of the card is gathered in grpFace, so it can be switched as one. The strike
 * shares a small group with txtOriginal, which keeps it off the label and the coin. imgDim has to
 * stay last: it darkens whatever is drawn before it, and with touch off it takes no taps.
 */
export const VipGiftPacRderSkin = {
  w: 382,
  h: 530,
  kids: [
    rowGround,
    { is: 'image', src: 'vip_bg_lbk_jpg', x: 12, y: 12, w: 358, h: 232, touch: false },
    { is: 'image', id: 'imgBig', cx: 0, y: 110, w: 150, h: 150, ay: 34, touch: false },
    { is: 'group', id: 'grpAvatar', x: 191, y: 193, touch: false },
    {
      is: 'group',
      id: 'grpFace',
      w: 382,
      h: 530,
      through: true,
      kids: [
        {
          ...inLine,
          cx: 0,
          y: 22,
          gap: 6,
          kids: [
            { is: 'image', id: 'imgVip', src: 'main_txt_gg0_png' },
            { ...amount, text: '特权礼包', size: 24, color: COLOR.caption },
          ],
        },
        { ...well, x: 12, y: 250, w: 358, h: 132 },
        { ...cells, id: 'listItem', cx: 0, y: 262, gap: 22 },
        {
          ...inLine,
          x: 22,
          y: 396,
          gap: 0,
          kids: [
            { ...caption, text: 'VIP', size: 18 },
            { ...caption, id: 'txtVip', size: 18 },
            { ...caption, id: 'txtLimit', size: 18 },
          ],
        },
        {
          ...inLine,
          right: 22,
          y: 392,
          kids: [
            { ...value, text: '原价', size: 18, color: COLOR.quiet },
            { ...coin, id: 'imgOriginal', w: 26, h: 26 },
            { is: 'group', kids: [{ ...value, id: 'txtOriginal', size: 18 }, strike] },
          ],
        },
        {
          ...inLine,
          id: 'grpPrice',
          x: 22,
          y: 456,
          kids: [
            { ...caption, text: '现价' },
            { ...coin, id: 'imgPrice' },
            { ...amount, id: 'txtPrice', size: 26 },
          ],
        },
        { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', right: 20, y: 444, w: 159, h: 59 },
        { ...redDot, id: 'imgRed', right: 16, y: 440 },
        { is: 'image', id: 'imgGet', src: 'bq_ysk_01_png', cx: 0, y: 428, touch: false },
      ],
    },
    { is: 'rect', id: 'imgDim', color: 0x080416, alpha: 0.55, left: 3, right: 3, top: 3, bottom: 4, touch: false },
  ],
} as const satisfies SkinData;
