/*
 * Lays out a popup with a bar for a pool of points and three stacked boxes that each offer a way
 * to add to it. The boxes take 3 × 116 + 2 × 8 = 364 from y 190 and end at 554, inside the 588
 * frame. The "plain" state hides the banner and also moves it to y 0, so that its bounds no longer
 * reach below the frame.
 */
import type { SkinData } from '#engine';
import { QuickBuyTipsSkin } from '#skin/common/costs/QuickBuyTipsSkin';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';

const source = { is: 'group', w: 500, h: 116 } as const;
const name = { ...caption, size: 22, bold: true, x: 118, y: 26 } as const;
const words = { ...value, size: 18, x: 118, y: 68 } as const;
const button = { is: 'ScaleButton', skin: 'Button3Skin', x: 352, y: 18, w: 134, h: 54 } as const;
/**
 * Centred under the button: 500 / 2 + 169 = 419, and 352 + 134 / 2 = 419.
 */
const daily = { ...onPicture, size: 18, cx: 169, y: 80 } as const;

/**
 * The part goes into each id, so 'low' yields item_low, lbl_lowName and btn_low.
 */
const item = <P extends 'low' | 'high'>(part: P) =>
  [
    rowGround,
    { is: 'GridTipsItemView', id: `item_${part}`, x: 14, y: 14 },
    { ...name, id: `lbl_${part}Name` },
    { ...words, id: `lbl_${part}Des` },
    { ...button, id: `btn_${part}`, label: '使用' },
    { ...daily, id: `lbl_${part}Daily` },
  ] as const;

/**
 * Both lbl_lvlDes and lbl_lvlTip take their place from words and overlap when visible together.
 */
const trade = [
  rowGround,
  { is: 'image', src: 'zs_icon_level_png', x: 20, y: 20, w: 76, h: 76 },
  {
    is: 'group',
    x: 118,
    y: 26,
    layout: 'row',
    gap: 8,
    valign: 'middle',
    kids: [
      { ...caption, text: '等级', size: 22, bold: true },
      { ...onPicture, id: 'lbl_lvlCur', size: 22 },
      { is: 'image', id: 'img_jiantou', src: 'jw_icn_jt02_png' },
      { ...onPicture, id: 'lbl_lvlNxt', size: 22 },
    ],
  },
  { ...words, id: 'lbl_lvlDes' },
  { ...words, id: 'lbl_lvlTip', text: '等级高于进阶要求才可注入', color: COLOR.highlight },
  { ...button, id: 'btn_lowlvl', label: '降级注入' },
  { ...daily, id: 'lbl_lvlDaily' },
] as const;

/** The pool of points, and the three ways to fill it. A gift's banner hangs below the frame. */
export const LifeLevelSkin = {
  w: 544,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zs_title_zrzsjy_png', w: 544, h: 588 },
    { ...well, id: 'imgBg', x: 22, y: 84, w: 500, h: 96 },
    { ...caption, text: '职业点', x: 58, y: 100 },
    { ...value, id: 'lblCount', right: 58, y: 100 },
    {
      is: 'group',
      id: 'grpBar',
      cx: 0,
      y: 134,
      w: 428,
      h: 26,
      kids: [
        { is: 'image', src: 'zs_bar_pool_01_png', w: 428, h: 26 },
        { is: 'image', id: 'imgBar', src: 'zs_pool_bar_02_png', x: 5, y: 4, w: 418, h: 18 },
      ],
    },
    {
      is: 'group',
      id: 'grp',
      x: 22,
      y: 190,
      layout: 'column',
      gap: 8,
      kids: [
        { ...source, id: 'grp1', kids: item('low') },
        { ...source, id: 'grp2', kids: item('high') },
        { ...source, id: 'grp3', kids: trade },
      ],
    },
    { is: 'image', id: 'imgBanner', x: 4, y: 588, w: 536, h: 130 },
  ],
  states: { gift: {}, plain: { imgBanner: { visible: false, y: 0 } } },
} as const satisfies SkinData;

/**
 * The same object under a second name, so a change to QuickBuyTipsSkin shows here too.
 */
export const LifetTreeQuickSkin = QuickBuyTipsSkin;
