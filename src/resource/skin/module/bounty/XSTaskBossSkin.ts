/*
 * Lays out the page on which a player picks one of five bosses and starts the fight. From top to
 * bottom it stacks a strip of statistics, the board of cards, a row of controls and the panel with
 * the chosen boss's rewards. The strip hangs from the top and the other parts are tied to the
 * bottom, so a change of page height is absorbed by the board. Cards get numbered ids from one
 * helper, and the literal types of those ids survive into the exported skin.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';

/**
 * The place of a card on the board. It becomes the suffix of each id in the card, so place 2 gives
 * item2, imgBg2, lblName2 and so on. The card sets no x or y of its own.
 */
type Place = 0 | 1 | 2 | 3 | 4;
/**
 * Spread into groups that only decorate, so that neither they nor their kids catch a tap meant for
 * the card or button around them.
 */
const still = { touch: false, touchKids: false } as const;

/** A boss of the board. */
const card = <const I extends Place>(i: I) =>
  ({
    is: 'group',
    id: `item${i}` as `item${I}`,
    w: 132,
    h: 236,
    kids: [
      { is: 'image', id: `imgBg${i}` as `imgBg${I}`, src: 'xsrw_dz_1_png', ...whole },
      { is: 'group', id: `boxEff${i}` as `boxEff${I}`, x: 66, y: 150, ...still },
      { is: 'RewardFigure', id: `boxAvatar${i}` as `boxAvatar${I}`, x: 66, y: 192, ax: 58, ay: 150, w: 116, h: 150 },
      { ...onPicture, id: `lblName${i}` as `lblName${I}`, x: 0, y: 187, w: 132, align: 'center', size: 18, multiline: false, touch: false },
      { is: 'image', id: `imgStatue${i}` as `imgStatue${I}`, cx: 0, y: 84, touch: false },
      {
        is: 'group',
        id: `boxSelect${i}` as `boxSelect${I}`,
        ...whole,
        ...still,
        kids: [{ is: 'image', src: 'gh_ghboss_xz_png', left: -6, right: -6, top: -6, bottom: -6 }],
      },
      { is: 'image', id: `imgAdvance${i}` as `imgAdvance${I}`, src: 'xsrw_icn_jj_png', right: 0, y: 0, w: 40, h: 40, visible: false, touch: false },
    ],
  }) as const;

const plus = { is: 'ScaleButton', skin: pictureOnly('main_btn_jh_png'), w: 36, h: 36 } as const;
/**
 * Drawn pointing one way only; the left button reuses it with scaleX -1. The flip happens about
 * its x, so at x 64 it covers 12 to 64, the mirror image of the right one at 576 to 628 on a page
 * 640 wide.
 */
const arrow = { is: 'ScaleButton', skin: pictureOnly('wjzt_btn_jt_png'), w: 52, h: 52, y: 16 } as const;

/**
 * Positions are relative to this group, not to the page. Values start at fixed x beside their
 * captions: five characters of size 18 from x 100 end near 190, hence 192, and six end near 208,
 * hence 210. A longer caption needs its value moved too.
 */
const head = {
  is: 'group',
  x: 10,
  y: 138,
  w: 620,
  h: 96,
  kids: [
    { ...well, ...whole },
    { is: 'image', id: 'imgDifficulty', src: 'xsrw_icn_nd1_png', x: 8, y: 8, w: 80, h: 80 },
    { ...caption, text: '最高秒伤：', x: 100, y: 10, size: 18 },
    { ...value, id: 'lblDPS', x: 192, y: 10, size: 18 },
    { ...caption, text: '距下一难度：', x: 100, y: 37, size: 18 },
    { ...value, id: 'lblDiffUp', x: 210, y: 37, size: 18 },
    { ...value, id: 'lblRwdUp', x: 100, y: 64, size: 18 },
    { ...value, id: 'lblXSCount', x: 372, y: 18 },
    { ...plus, id: 'btnAdd', x: 520, y: 10 },
    { ...value, id: 'lblHelpCount', x: 372, y: 56 },
    { is: 'ScaleButton', id: 'btnInfo', skin: 'Button18Skin', label: '', right: 8, y: 16 },
  ],
} as const;

/** The chosen boss's rewards, and the way into the fight. */
const reward = {
  is: 'group',
  x: 10,
  w: 620,
  h: 230,
  bottom: 8,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xsrw_panel_a1_png', ...whole, touch: false },
    { ...onPicture, id: 'lblName', x: 20, y: 14, size: 22, bold: true, color: COLOR.caption },
    { is: 'image', src: 'sjboss_bstx02_png', x: 18, y: 56 },
    { is: 'group', x: 18, y: 56, w: 84, h: 84, ...still, kids: [{ is: 'image', id: 'imgBoss', cx: 0, cy: 0, scale: 0.74 }] },
    {
      is: 'scroller',
      x: 112,
      y: 48,
      w: 500,
      h: 112,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'row', gap: 18, padding: [2, 8, 0, 8], scale: 0.9, rowClass: 'GridTipsItemView' }],
    },
    {
      is: 'ScaleButton',
      id: 'btnFight',
      skin: { kids: [{ is: 'image', id: 'iconDisplay', cx: 0, cy: 0 }], states: { up: {}, down: {}, disabled: {} } },
      icon: 'xsrw_btn_tz_png',
      cx: 0,
      bottom: 8,
      w: 190,
      h: 60,
    },
    { ...onPicture, id: 'lblTm', right: 16, bottom: 26, size: 18, color: COLOR.time },
  ],
} as const;

/**
 * The order of the cards matters. Cards 0, 1, 4 and 3 come before imgMask and are dimmed by it,
 * while card 2 comes after and stays bright on top. The mask ignores taps, so the dimmed cards can
 * still be tapped. The board ends at y 557 (847 - 290), and the controls begin at 551, so they
 * overlap its lower edge slightly; their group is marked through.
 */
export const XSTaskBossSkin = {
  w: 640,
  h: 847,
  kids: [
    head,
    {
      is: 'group',
      id: 'group_items',
      left: 0,
      right: 0,
      top: 240,
      bottom: 290,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'boxItem',
          ...whole,
          through: true,
          kids: [card(0), card(1), card(4), card(3), { is: 'rect', id: 'imgMask', color: COLOR.ink, ...whole, alpha: 0.4, touch: false }, card(2)],
        },
      ],
    },
    {
      is: 'group',
      x: 0,
      w: 640,
      h: 60,
      bottom: 236,
      through: true,
      kids: [
        { ...arrow, id: 'btnLeft', x: 64, y: 4, scaleX: -1 },
        { ...arrow, id: 'btnRight', x: 576, y: 4 },
        { is: 'ScaleButton', id: 'btnRefresh', skin: pictureOnly('btn_sx_png'), x: 440, y: 4, w: 50, h: 50 },
        {
          is: 'group',
          id: 'boxCost',
          x: 496,
          y: 4,
          h: 50,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          ...still,
          kids: [
            { is: 'image', id: 'imgIcon', src: 'itemIcon_1_png', w: 28, h: 28 },
            { ...onPicture, id: 'lblCost', size: 18 },
          ],
        },
      ],
    },
    reward,
  ],
} as const satisfies SkinData;
