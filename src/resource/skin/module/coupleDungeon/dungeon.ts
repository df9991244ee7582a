/*
 * Lays out a couple's dungeon as plain data, from the entry page through the display during the
 * fight and a strip with one picture to the result. The constants and small builder functions are
 * spread into nodes first, so a key written after the spread replaces the shared one. Code finds a
 * node by its id; as const keeps these ids as literal types, and satisfies checks the shape
 * without widening them.
 */
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Holds no position, so a user adds x, cx or y after the spread, or leaves the placing to an outer
 * row as gain does. The gap of 6 is a default: the row with the two buttons replaces it with 40.
 */
const inLine = { is: 'group', layout: 'row', gap: 6, valign: 'middle' } as const;
/**
 * Two of these with a gap of 40 take 420 of the 580 px panel, which leaves 80 px on either side
 * when centred.
 */
const button = { is: 'ScaleButton', w: 190, h: 66 } as const;

/** The page before the dungeon: rules above, rewards and tickets below. */
export const WedFuBenSkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'lacj_bg_jpg', ...whole, touch: false },
    {
      is: 'group',
      cx: 0,
      top: 146,
      w: 580,
      h: 340,
      kids: [
        { is: 'image', id: 'img_dt', src: 'common_bg_row_png', grid: [20, 20, 80, 60], x: 0, y: 60, w: 580 },
        { is: 'group', cx: 0, y: 0, w: 580, h: 52, kids: [rowGround, { ...caption, id: 'title', size: 26, bold: true, cx: 0, cy: 0 }] },
        {
          is: 'scroller',
          id: 'scroller',
          left: 0,
          right: 0,
          top: 60,
          bottom: 0,
          horizontal: 'off',
          kids: [{ is: 'group', id: 'desc_grp', w: 580, kids: [{ ...value, id: 'lbl_desc', x: 28, y: 24, w: 524, size: 22, wrap: true }] }],
        },
      ],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 30,
      w: 580,
      h: 286,
      kids: [
        rowGround,
        { ...caption, text: '奖励预览', size: 22, cx: 0, y: 16 },
        { is: 'list', id: 'listRwd', cx: 0, y: 50, layout: 'row', gap: 18, rowClass: 'GridTipsItemView' },
        {
          ...inLine,
          cx: 0,
          y: 176,
          kids: [
            { ...caption, text: '拥有门票：' },
            { ...value, id: 'lbl_times', size: 22 },
          ],
        },
        {
          ...inLine,
          cx: 0,
          y: 208,
          gap: 40,
          kids: [
            { ...button, id: 'btn_buy', skin: 'Button4Skin', label: '购买次数' },
            { ...button, id: 'btn_oper', skin: 'Button1Skin', label: '进入副本' },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The size comes after onPicture and so wins over it; lblDes in turn lowers it to 16.
 */
const small = { ...onPicture, size: 18 } as const;
/**
 * Has no src, and none of its users adds one, so the picture has to be set through the id.
 */
const icon = { is: 'image', w: 32, h: 32 } as const;

/**
 * Both groups refuse touches, so the display does not get in the way of the fight. The icon beside
 * imgLvl numbered 1 is in the upper row and the one numbered 0 in the lower. That lower row has
 * its own id, grp1, and can be hidden as a whole while the upper one stays.
 */
export const WedFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      id: 'grpCd',
      cx: 0,
      y: 130,
      w: 260,
      h: 36,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblCd', size: 22, color: COLOR.time, cx: 0, cy: 0 },
      ],
    },
    {
      is: 'group',
      x: 8,
      y: 176,
      w: 232,
      h: 216,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        {
          ...inLine,
          x: 14,
          y: 12,
          kids: [
            { ...small, text: '击败怪物', color: COLOR.caption },
            { ...onPicture, id: 'lblNum', size: 24, bold: true, color: COLOR.highlight },
          ],
        },
        {
          ...inLine,
          x: 14,
          y: 44,
          kids: [
            { ...small, text: '击败奖励', color: COLOR.caption },
            { ...icon, id: 'imgIcon' },
            { ...small, id: 'lblCount' },
          ],
        },
        { is: 'image', id: 'imgLvl', x: 14, y: 88, w: 84, h: 72 },
        {
          is: 'group',
          x: 106,
          y: 86,
          w: 120,
          h: 76,
          kids: [
            {
              ...inLine,
              y: 4,
              kids: [
                { ...icon, id: 'imgIcon1' },
                { ...small, id: 'lblCount1' },
              ],
            },
            {
              ...inLine,
              id: 'grp1',
              y: 40,
              kids: [
                { ...icon, id: 'imgIcon0' },
                { ...small, id: 'lblCount0' },
              ],
            },
          ],
        },
        { ...small, id: 'lblDes', x: 10, y: 172, w: 212, size: 16, align: 'center', wrap: true },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The size stands both here and on group_all, so a new height has to be entered twice or the
 * backing no longer fills the strip.
 */
export const WedSaySkin = {
  w: 640,
  h: 45.85,
  through: true,
  kids: [
    {
      is: 'group',
      id: 'group_all',
      w: 640,
      h: 45.85,
      touch: false,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'img_bg', src: 'lacj_txt_laky_png', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Builds one rating card 240 px wide. With x at 30 and 290 the cards cover 30 to 270 and 290 to
 * 530, leaving equal margins of 30 in the 560 px window. The type parameter carries the literal id
 * into the skin's type. imgNew is placed separately at x 188, over the right edge of the first
 * card's picture, which ends at 196, so moving that card means moving the mark too.
 */
const rated = <const Id extends string>(id: Id, text: string, x: number) =>
  ({
    is: 'group',
    x,
    y: 44,
    w: 240,
    h: 128,
    touch: false,
    kids: [
      { ...well, ...whole },
      { ...caption, text, cx: 0, y: 10 },
      { is: 'image', id, cx: 0, y: 40, w: 92, h: 78 },
    ],
  }) as const;
/**
 * Pairs a picture with its amount under two separate ids. No position is given because the outer
 * row spaces the pairs 28 px apart, while the inner gap stays at 6.
 */
const gain = <const I extends string, const L extends string>(img: I, label: L) =>
  ({
    ...inLine,
    kids: [
      { is: 'image', id: img, w: 40, h: 40 },
      { ...value, id: label },
    ],
  }) as const;

/** The result of a fight. */
export const WinWedSkin = {
  w: 560,
  h: 330,
  kids: [
    {
      ...inLine,
      cx: 0,
      y: 4,
      kids: [
        { ...caption, text: '共击败怪物：', size: 22 },
        { ...value, id: 'lblWedCount', size: 26, bold: true, color: COLOR.highlight },
      ],
    },
    rated('imgLvl', '本次评价', 30),
    rated('imgHisLvl', '历史最高', 290),
    { is: 'image', id: 'imgNew', src: 'lacj_icn_new_png', x: 188, y: 134 },
    { ...inLine, cx: 0, y: 186, gap: 28, touch: false, kids: [gain('imgRwd1', 'lblRwd1'), gain('imgRwd2', 'lblRwd2'), gain('imgIcon2', 'lblCount2')] },
    { is: 'ScaleButton', id: 'btnWedClose', skin: 'Button3Skin', label: '确定', cx: 0, y: 240, w: 154, h: 60 },
    { ...value, id: 'lblWedCd', size: 18, color: COLOR.time, cx: 0, y: 306 },
  ],
} as const satisfies SkinData;
