/*
 * Builds the page of a lost fight from a frame and a body of the same size, so positions in one
 * hold in the other. The frame adds the empty `grpContent` above the body for further content. Its
 * ground is anchored at half its height, so it covers 60 to 860 and scales vertically from its
 * middle. In the body, `grp_Rwd` and `grp_Des` share the same area, as one holds rewards and the
 * other says that there are none. The state `withDivision` moves the ways down by 82 and shrinks
 * the link, whose x of 73 keeps it centred: 500 * 0.85 = 425.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/**
 * Spread this first: the keys that follow replace its own. That is how `txtStr` becomes a
 * `RichTextField` and other labels change their colour while they keep size and stroke.
 */
const caption = { is: 'label', size: 20, color: COLOR.caption, stroke: 1.2 } as const;
/**
 * `btnGet` has an empty label, and `txtBtn` writes its words over it with the same x, width and
 * text size, without taking touches. A change of size here must be repeated in that label.
 */
const button = { is: 'ScaleButton', w: 154, h: 60, fontSize: 24 } as const;

/** The y position of the buttons. */
const BUTTONS = 768;

/** A fight was lost. */
export const BattleFailSkin = {
  w: 572,
  h: 860,
  kids: [
    { is: 'image', id: 'img_bg', src: 'sb_bg_sb01_png', x: 0, y: 460, ay: 400, w: 572, h: 800, grid: [60, 60, 291, 170] },
    { is: 'group', id: 'grpEffect', x: 286, y: 132, touch: false, touchKids: false },
    { is: 'FailSameView', id: 'subView', x: 0, y: 0 },
    { is: 'group', id: 'grpContent', w: 572, h: 860, through: true },
    { is: 'BattlePropBtnView', id: 'linkProp', cx: -110, y: BUTTONS },
  ],
} as const satisfies SkinData;

/** The body of a lost fight's page: the reason, the rewards, and ways to become stronger. */
export const FailSameSkin = {
  w: 572,
  h: 860,
  kids: [
    {
      is: 'group',
      id: 'grpTop',
      w: 572,
      y: 196,
      h: 76,
      kids: [
        { ...caption, is: 'RichTextField', id: 'txtStr', x: 36, w: 500, align: 'center', color: COLOR.text },
        { ...caption, id: 'txtName', cx: 0, y: 26 },
        { ...caption, id: 'lbl_outTime', text: '战斗超时，未能在限定时间内击败对手', cx: 0, y: 52, color: 0xff6a5a },
        { ...caption, id: 'txtDouble', text: '双倍', x: 486, y: -60, color: COLOR.time },
      ],
    },
    {
      is: 'group',
      id: 'grp_Rwd',
      w: 572,
      y: 276,
      h: 124,
      kids: [
        {
          is: 'scroller',
          cx: 0,
          y: 0,
          maxW: 452,
          h: 124,
          vertical: 'off',
          kids: [{ is: 'list', id: 'rwdhList', layout: 'row', gap: 18, rowClass: 'GridTipsItemView' }],
        },
      ],
    },
    { is: 'group', id: 'grp_Des', w: 572, y: 296, h: 30, kids: [{ ...caption, text: '这次没有获得奖励', cx: 0, cy: 0, color: 0x9a93b8 }] },
    {
      is: 'group',
      id: 'grpWay',
      w: 572,
      y: 414,
      h: 140,
      kids: [
        { ...caption, text: '提升实力', cx: 0, y: 0 },
        { is: 'list', id: 'lstWay', cx: 0, y: 34, layout: 'row', gap: 14, rowClass: 'BattleLinkRender' },
      ],
    },
    {
      is: 'group',
      id: 'grpLink',
      x: 36,
      y: 580,
      w: 500,
      h: 130,
      kids: [
        { is: 'image', id: 'img_icn', src: 'sb_bq01_jpg', w: 500, h: 130 },
        { ...button, id: 'btnGet', skin: 'Button3Skin', label: '', x: 34, y: 35 },
        { is: 'label', id: 'txtBtn', text: '前往变强', x: 34, y: 52, w: 154, align: 'center', size: 24, color: 0xffffff, stroke: 2, touch: false },
        // The effect stands beside the button, as it would cover the button's words.
        { is: 'group', id: 'grpEff', x: 194, y: 35, w: 60, h: 60, touch: false, touchKids: false },
      ],
    },
    {
      is: 'group',
      id: 'grpOenBtn',
      w: 572,
      y: BUTTONS - 38,
      h: 98,
      through: true,
      kids: [
        { ...caption, id: 'txtTime', cx: 0, y: 0, color: COLOR.time },
        { ...button, id: 'btnExit', skin: 'Button4Skin', label: '离开', cx: 0, y: 38 },
      ],
    },
  ],
  states: { plain: {}, withDivision: { grpWay: { y: 496 }, grpLink: { x: 73, y: 640, scale: 0.85 } } },
} as const satisfies SkinData;

/** A module that makes the player stronger. */
export const BattleLinkRenderSkin = { w: 100, h: 100, kids: [{ is: 'BtnGetWayRender', id: 'btnWay', cx: 0, y: 0 }] } as const satisfies SkinData;
