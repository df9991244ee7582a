/*
 * Stacks a full-screen frame in one column 640 wide: a plain ground, the background picture,
 * `contView`, two heads, the bottom box and the back button above them all. The heads,
 * `topBgGroup` and `topGroup`, take the same place, and the first starts hidden. Both hold a
 * title, a close button and the two currencies, so the ids of the first end in 1 to stay distinct.
 * `purse` builds its plates, while the second head lists the same parts with absolute positions:
 * 226 + 38 = 264 for the money label in both.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/**
 * Zero on all four sides makes `boxClose` as large as the frame, also where that is wider than the
 * column.
 */
const edges = { left: 0, right: 0, top: 0, bottom: 0 } as const;
/**
 * Names the three button states without any change, so a skin that uses it looks the same in each.
 */
const plain = { up: {}, down: {}, disabled: {} } as const;

/** A picture that fills its button. */
const picture = (src: string) =>
  ({
    kids: [
      { is: 'image', src, pw: 100, ph: 100 },
      { is: 'label', id: 'labelDisplay', cx: 0, cy: 0 },
    ],
    states: plain,
  }) as const satisfies SkinData;
/**
 * For the two currency buttons of `topGroup`; the picture is sized in percent and follows their 36
 * by 36.
 */
const more = picture('hddt_btn_+_png');
/**
 * The counterpart for the plates that `purse` builds.
 */
const moreOfThat = picture('main_btn_jh_png');

/** A picture with room around it, which takes taps as well. */
const corner = {
  w: 72,
  h: 72,
  kids: [{ is: 'image', id: 'iconDisplay', src: 'common_103_png', w: 48, h: 48, cx: 0, cy: 0 }],
  states: plain,
} as const satisfies SkinData;
/**
 * Shared by both heads, which add their own id. The cross of 48 is centred in 72, so 12 on each
 * side takes taps without showing a picture.
 */
const close = { is: 'ScaleButton', skin: corner, right: 0, y: 1 } as const;

/**
 * Centred within the width of 112 its users give it: in a plate it runs from 38 to 150, just short
 * of the button at 152.
 */
const amount = { is: 'label', size: 18, bold: true, align: 'center', color: COLOR.text, stroke: 1.6 } as const;
/**
 * Starts 16 to the right of the icon, so the icon juts out on the left, and ends at 184 beneath
 * the button.
 */
const capsule = { is: 'image', src: 'common_bg_hbk_png', w: 168, h: 34 } as const;

/**
 * Both heads take their icons from these two names, so a currency looks the same in either.
 */
const GOLD = 'itemIcon_1_png';
const MONEY = 'itemIcon_2_png';
/**
 * Has no picture of its own; each use has to add `src`.
 */
const coin = { is: 'image', w: 36, h: 36 } as const;

/** The plate of a currency: icon, amount, and the button that leads to more. */
const purse = <const N extends string>(name: N, src: string, x: number) =>
  ({
    is: 'group',
    id: `grp${name}1`,
    x,
    w: 196,
    h: 36,
    kids: [
      { ...capsule, x: 16, y: 1 },
      { ...coin, src, x: 0, y: 0 },
      { ...amount, id: `lblMy${name}1`, x: 38, w: 112, cy: 0 },
      { is: 'ScaleButton', id: `btn${name}1`, skin: moreOfThat, x: 152, cy: 0, w: 36, h: 36 },
    ],
  }) as const;

/** The frame around every module that fills the screen. */
export const BackplaneSkin = {
  w: 640,
  h: 1062,
  kids: [
    { is: 'group', id: 'boxClose', ...edges },
    {
      is: 'group',
      id: 'boxView',
      w: 640,
      cx: 0,
      top: 0,
      bottom: 0,
      through: true,
      kids: [
        // Hides the scene while the picture loads: it was freed if no module was open for some time.
        { is: 'rect', id: 'groundColor', x: 0, y: 0, w: 640, h: 1700, color: 0x3a3075, touch: false },
        // Higher than any stage, so that it never has to stretch.
        { is: 'image', id: 'imgBg', src: 'common_bg_mk_png', x: 0, y: 0 },
        { is: 'group', id: 'contView', x: 0, y: 0, through: true },
        {
          is: 'group',
          id: 'topBgGroup',
          w: 640,
          h: 130,
          through: true,
          visible: false,
          kids: [
            { is: 'image', id: 'imgBg1', x: 0, y: 0, touch: false },
            { is: 'image', id: 'imgTitle1', cx: 0, y: 11, touch: false },
            { ...close, id: 'btnBgClose' },
            { is: 'group', id: 'topGroup1', x: 0, y: 92, w: 640, h: 36, through: true, kids: [purse('Money', MONEY, 226), purse('Gold', GOLD, 434)] },
          ],
        },
        {
          is: 'group',
          id: 'topGroup',
          w: 640,
          h: 130,
          through: true,
          kids: [
            { is: 'group', id: 'grphg', kids: [{ is: 'image', src: 'common_bg_diku_png', w: 640, h: 100 }] },
            { is: 'image', id: 'imgTitle', cx: 0, y: 11, touch: false },
            { ...close, id: 'btnClose' },
            {
              is: 'group',
              id: 'boxMoney',
              x: 0,
              y: 92,
              w: 640,
              h: 36,
              through: true,
              kids: [
                { ...capsule, x: 242, y: 1 },
                { ...coin, id: 'imgIcon1', src: MONEY, x: 226, y: 0 },
                { ...amount, id: 'lblMyMoney', x: 264, w: 112, cy: 0 },
                { is: 'ScaleButton', id: 'btnMoney', skin: more, x: 378, cy: 0, w: 36, h: 36 },
                { ...capsule, x: 450, y: 1 },
                { ...coin, id: 'imgIcon2', src: GOLD, x: 434, y: 0 },
                { ...amount, id: 'lblMyGold', x: 472, w: 112, cy: 0 },
                { is: 'ScaleButton', id: 'btnGold', skin: more, x: 586, cy: 0, w: 36, h: 36 },
              ],
            },
          ],
        },
        { is: 'group', id: 'boxBottom', left: 0, right: 0, bottom: 0, through: true },
        { is: 'ScaleButton', id: 'btnBack', skin: corner, icon: 'common_102_png', x: 0, y: 1 },
      ],
    },
  ],
} as const satisfies SkinData;
