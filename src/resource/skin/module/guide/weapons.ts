/*
 * Lays out the weapon pages: a main page with two views, the rows of its lists, a panel shown on
 * activation and a small reminder. The main page holds a level view and a hidden overview list in
 * one layout, so going from one to the other is a matter of visibility. Goals reuse the parts of
 * the growth page. Figures, picture buttons and the skill cell are local building blocks, spread
 * into place and given their position there.
 */
import type { SkinData } from '#engine';
import { buttonStates, caption as buttonCaption } from '#skin/common/controls/buttons/parts';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { goalList, goalParts } from './parts.ts';

/**
 * An empty holder that takes no touches, nor do its children, so a figure put into it doesn't
 * block what lies around it.
 */
const figure = { is: 'group', touch: false, touchKids: false } as const;

/**
 * The picture fills the button by percentage, so one skin serves sizes as different as 136 by 54
 * and 80 by 80. Whoever uses it must give w and h.
 */
const pictureButton = (src: string) =>
  ({
    kids: [
      { is: 'image', src, pw: 100, ph: 100 },
      { ...buttonCaption, cx: 0, cy: 0 },
    ],
    states: buttonStates,
  }) as const satisfies SkinData;

/**
 * Giving new kids after spreading this replaces the two pictures, so users spread skillCell.kids
 * again before adding their own.
 */
const skillCell = {
  is: 'group',
  id: 'grpSkill',
  w: 84,
  h: 84,
  kids: [
    { is: 'image', id: 'bg', src: 'color_5_png', w: 84, h: 84 },
    { is: 'image', id: 'icon', x: 4, y: 4, w: 76, h: 76 },
  ],
} as const;

/** The level's page begins this far above the layout. */
const UP = 188;

/**
 * grpInfo starts 188 above the layout, so its children add UP to be placed in layout terms: y UP +
 * 134 comes out at 134. A part added there without UP would sit 188 too high. Parts tied to the
 * bottom need no such correction, as the group still ends at the layout's foot; the goal area thus
 * runs from 676 to 893. In the skill cell the name reaches outside the 84 wide cell on purpose of
 * position: 23 + 98 = 121, in line with lblDes.
 */
export const ExperienceSkin = {
  w: 640,
  h: 909,
  kids: [
    {
      is: 'group',
      id: 'grpInfo',
      cx: 0,
      w: 634,
      top: -UP,
      bottom: 0,
      through: true,
      kids: [
        { is: 'image', src: 'll_bg_sb_jpg', x: 9, y: UP + 134, w: 616, h: 380, touch: false },
        { ...well, x: 9, y: UP + 522, w: 616, h: 108 },
        { ...figure, id: 'itemEff', cx: 0, y: UP + 200, w: 300, h: 300 },
        { ...figure, id: 'itemDroag', cx: 0, y: UP + 200, w: 300, h: 300 },
        { is: 'group', id: 'grp', x: 9, w: 616, top: UP + 676, bottom: 16, kids: [goalList('ExperienceRender')] },
        { is: 'image', id: 'imgDes', cx: 0, y: UP + 146 },
        { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 20, y: UP + 310 },
        { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight9Skin', right: 20, y: UP + 310 },
        { is: 'group', cx: 0, y: UP + 642, kids: [{ ...caption, id: 'lblTitle', size: 22, bold: true }] },
        {
          ...skillCell,
          x: 23,
          y: UP + 534,
          kids: [
            ...skillCell.kids,
            { ...caption, id: 'txtSkillName', x: 98, y: 8, size: 22, bold: true },
            { ...value, id: 'lblSkillLvl', x: 230, y: 10, color: COLOR.highlight },
          ],
        },
        { is: 'ScaleButton', id: 'btnBing', skin: pictureButton('ll_btn_sbyl_png'), label: '神兵一览', right: 20, y: UP + 148, w: 136, h: 54 },
        { is: 'group', id: 'grpAct', cx: 0, y: UP + 446, kids: [{ is: 'ScaleButton', id: 'btnAct', skin: 'Button1Skin', label: '激活神兵', w: 159, h: 59 }] },
        {
          is: 'group',
          id: 'grpLvl',
          x: 24,
          y: UP + 152,
          w: 78,
          h: 42,
          kids: [
            { is: 'image', src: 'll_bg_dj2_png', w: 78, h: 42 },
            { ...onPicture, id: 'lblLvl', cx: 0, cy: 0, size: 22, bold: true },
          ],
        },
        { ...value, id: 'lblDes', x: 121, y: UP + 580, w: 488, wrap: true },
      ],
    },
    {
      is: 'group',
      id: 'grpBing',
      ...whole,
      through: true,
      visible: false,
      kids: [
        {
          is: 'scroller',
          id: 'scrolBing',
          cx: 0,
          w: 591,
          top: 138,
          bottom: 104,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'listBing', layout: 'column', gap: 8, rowClass: 'ExperienceBingRender', virtual: true }],
        },
        { is: 'ScaleButton', id: 'btnBottom', skin: 'Button1Skin', label: '当前神兵', cx: 0, bottom: 28, w: 159, h: 59 },
        { is: 'ScaleButton', id: 'btnBack', skin: pictureButton('ns_btn_fh_png'), label: '返回', x: 40, bottom: 18, w: 80, h: 80 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The limit text lies over the reward icons, x 14 to 166, and starts hidden. Unlike the growth
 * page's row, this one has no cover for goals that aren't open.
 */
export const ExperienceRenderSkin = {
  w: 306,
  h: 164,
  kids: [rowGround, ...goalParts, { ...value, id: 'lblLimit', x: 14, y: 84, w: 152, align: 'center', lineSpacing: 4, wrap: true, visible: false }],
} as const satisfies SkinData;

/**
 * Two holders share this box, and the even state has to move both.
 */
const box = { ...figure, x: 368, y: 0, w: 142, h: 134 } as const;
/**
 * Used for a left and a right label, the right one hidden at first.
 */
const state = { ...onPicture, y: 86, bold: true } as const;

/**
 * Rows alternate sides through the states. The odd state is empty because the base layout already
 * is the odd row; the even one mirrors it inside the 521 wide group: the number goes from 10 to
 * 521 - 10 - 60 = 451, and the figures from 368 to 521 - 368 - 142 = 11. The group itself moves by
 * 70 to end at 591. Title and limit come as left and right pairs, which the states leave alone.
 * Keys in a state have to match the ids above.
 */
export const ExperienceBingRenderSkin = {
  w: 591,
  h: 135,
  kids: [
    {
      is: 'group',
      id: 'grp',
      x: 0,
      w: 521,
      h: 135,
      through: true,
      kids: [
        { ...rowGround, id: 'imgBg', scaleX: -1 },
        { is: 'image', id: 'imgIcon', visible: false },
        { ...onPicture, id: 'lblIdx', x: 10, cy: 0, w: 60, size: 34, bold: true, align: 'center', color: COLOR.caption },
        { is: 'image', id: 'imgTitle', x: 76, y: 22 },
        { is: 'image', id: 'imgTitle0', right: 76, y: 22 },
        { ...state, id: 'lblLimit', x: 80 },
        { ...state, id: 'lblLimit0', right: 80, visible: false },
        { ...box, id: 'grp1' },
        { ...box, id: 'grp2' },
      ],
    },
  ],
  states: { odd: {}, even: { grp: { x: 70 }, imgBg: { scaleX: 1 }, lblIdx: { x: 451 }, grp1: { x: 11 }, grp2: { x: 11 } } },
} as const satisfies SkinData;

/**
 * The two figure holders differ in size but share a centre near y 315, 116 + 199 and 152 + 163.5,
 * so change their y and h together. The upright name is centred in its narrow well, both at x 58.
 * The skill cell gets a third picture on top of the usual two.
 */
export const ExperienceActiveSkin = {
  h: 684.09,
  kids: [
    { is: 'image', src: 'll_bg_jh_jpg', x: 0, y: 44, w: 560, h: 640 },
    { is: 'image', src: 'jhcg_title_jhcg_png', cx: 0, y: 64 },
    { ...figure, id: 'grpEff', cx: 0, y: 116, w: 398, h: 398 },
    { ...figure, id: 'itemDroag', cx: 0, y: 152, w: 327, h: 327 },
    { ...well, x: 30, y: 200, w: 56, h: 198 },
    { ...caption, id: 'lblName', x: 42, y: 208, w: 32, h: 182, size: 28, bold: true, align: 'center', valign: 'middle', lineSpacing: 6 },
    { ...well, x: 30, y: 536, w: 500, h: 120 },
    { ...skillCell, x: 48, y: 554, kids: [...skillCell.kids, { is: 'image', src: 'nv_jnicon_jnbk_png', w: 84, h: 84 }] },
    { ...caption, id: 'lblSkillName', x: 148, y: 556, size: 22, bold: true },
    { ...value, id: 'lblSkillDes', x: 148, y: 592, w: 364, lineSpacing: 4, wrap: true },
  ],
} as const satisfies SkinData;

/** A small reminder of the growth road. */
export const ExperienceMainAlertSkin = {
  w: 311,
  h: 91,
  kids: [
    {
      is: 'group',
      id: 'grp',
      w: 306,
      h: 91,
      kids: [
        { ...well, ...whole },
        { ...caption, id: 'lblName', text: '神恩之路', x: 66, y: 12, bold: true },
        { is: 'image', src: 'll_line_png', x: 8, y: 40, w: 196, h: 10 },
        { ...value, id: 'lblDes', x: 8, y: 56, w: 196, size: 18, align: 'center' },
        { is: 'ScaleButton', id: 'btn_goto', skin: pictureButton('qrhd_bg_an01_new_png'), label: '前往', x: 210, y: 24, w: 145, h: 70, scale: 0.6 },
      ],
    },
  ],
} as const satisfies SkinData;
