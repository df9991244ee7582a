/*
 * Lays out the marriage screens: the hub with its tabs, the page where the couple stands above a
 * row of rings, the proposal, and the message after a wedding. The hub ties its tabs to pages by
 * module id, while the other skins are pure layout. Buttons get their skin either by name or as an
 * object, made here or by `picture`. Most places on the wedding page depend on the height it is
 * given, so its offsets have to be read together.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { onPicture, value, well, whole } from '#skin/common/pieces';
import { partnerName, picture, sheet } from './parts.ts';

/**
 * `h` comes after the spread so that 940 holds whatever height `hub` returns; before it, a height
 * from `hub` would win. Each label has to stay with its own module id, as nothing else here ties
 * the text to the page.
 */
export const WedMainSkin = {
  ...hub(
    [
      { label: '婚 礼', moduleId: Module.marriage },
      { label: '恋 爱', moduleId: Module.marriedLife },
      { label: '婚 戒', moduleId: Module.weddingRing },
      { label: '誓 约', moduleId: Module.vows },
      { label: '姻缘墙', moduleId: Module.marriageWall },
    ],
    besideGoddess,
  ),
  h: 940,
} as const satisfies SkinData;

/**
 * Used for both partners, so that they stand alike. It starts at 62, where the plate with the name
 * ends, and 62 + 250 fills the group's 312.
 */
const figure = { is: 'RewardFigure', cx: 0, y: 62, w: 230, h: 250 } as const;
/**
 * Serves `btnOk` alone. The empty states leave picture and text unchanged while the button is
 * pressed or disabled.
 */
const goOn = {
  kids: [
    { is: 'image', src: 'la_btn_xzdx_png', pw: 100, ph: 100 },
    { is: 'label', id: 'labelDisplay', size: 24, bold: true, color: 0xf8f2d4, stroke: 1.6, strokeColor: COLOR.ink, cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * The lower part is tied to the bottom and stacks upward: the button from 16 to 82, the rings from
 * 92 to 402, the hint from 403 to 433, the combat value from 438. The couple's group is tied to
 * both ends, 134 above and 460 below, so it takes up any change in height. At 909 it has 315 for
 * figures 312 high, so a lower page leaves too little room. Another row at the bottom means
 * raising each offset above it. `imgNoRole` and `otherRole` share the right half and would overlap
 * if shown together.
 */
export const WeddingSkin = {
  w: 640,
  h: 909,
  kids: [
    { is: 'image', src: 'la_qh_bg_jpg', ...whole },
    {
      is: 'group',
      cx: 0,
      top: 134,
      bottom: 460,
      w: 640,
      through: true,
      kids: [
        {
          is: 'group',
          x: 20,
          cy: 0,
          w: 280,
          h: 312,
          kids: [{ ...well, x: 20, y: 0, w: 240, h: 62 }, ...partnerName('imgMySex', 'myName', 'myLvl'), { ...figure, id: 'myRole' }],
        },
        {
          is: 'group',
          x: 340,
          cy: 0,
          w: 280,
          h: 312,
          kids: [
            { is: 'image', id: 'imgNoRole', cx: 0, y: 110, touch: false },
            {
              is: 'group',
              id: 'grpOtherInfo',
              ...whole,
              kids: [{ ...well, x: 20, y: 0, w: 240, h: 62 }, ...partnerName('imgOtherSex', 'otherName', 'otherLvl')],
            },
            { ...figure, id: 'otherRole' },
          ],
        },
        { is: 'BtnGetWayRender', id: 'btnCause', right: 10, cy: -40, w: 84, h: 84 },
        { is: 'ScaleButton', id: 'changeFriend', skin: 'Button4Skin', label: '更换', cx: 0, y: 0, w: 100, h: 44, visible: false },
      ],
    },
    {
      is: 'group',
      id: 'boxCont',
      cx: 0,
      bottom: 438,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...onPicture, text: '战力', bold: true },
        { is: 'CombatNum', id: 'fntCombat', font: 'main_numb_1_fnt', scale: 0.8 },
        { is: 'ScaleButton', id: 'btnDetail', skin: 'Button26Skin', w: 32, h: 32, visible: false },
      ],
    },
    { ...well, cx: 0, bottom: 403, w: 330, h: 30 },
    {
      is: 'group',
      cx: 0,
      bottom: 408,
      layout: 'row',
      gap: 0,
      touch: false,
      kids: [
        { ...onPicture, text: '左右滑动查看全部婚戒', size: 18 },
        { ...onPicture, id: 'lblFree', text: '，其中一枚免费', size: 18 },
      ],
    },
    {
      is: 'scroller',
      cx: 0,
      bottom: 92,
      w: 630,
      h: 310,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listRing', layout: 'row', gap: 0, rowClass: 'WeddingRender' }],
    },
    { is: 'ScaleButton', id: 'btnOk', skin: goOn, cx: 0, bottom: 16, w: 210, h: 66 },
  ],
} as const satisfies SkinData;

/**
 * Three cards of 210 without gaps fill the scroller's 630 exactly, so a fourth is reached by
 * swiping. The mark of the chosen card starts hidden and is listed last to lie over the rest; as
 * it covers the whole card, it has to let touches pass.
 */
export const WeddingRenderSkin = {
  w: 210,
  h: 306,
  kids: [
    { is: 'image', id: 'imgBg1', x: 5, y: 4, w: 200, h: 298 },
    { is: 'group', id: 'grpEff', x: 45, y: 91, w: 120, h: 90, ay: 70 },
    {
      is: 'group',
      x: 44,
      y: 176,
      touch: false,
      touchKids: false,
      kids: [{ is: 'list', id: 'listProp', layout: 'column', gap: 6, scale: 0.9, w: 190, row: 'PropRenderSkin', rowClass: 'PropRender' }],
    },
    {
      is: 'group',
      cx: 0,
      y: 258,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      touch: false,
      kids: [
        { is: 'image', id: 'imgGoldIcon', src: 'itemIcon_1_png', scale: 0.5 },
        { ...value, id: 'lblGold', size: 22 },
      ],
    },
    {
      is: 'group',
      id: 'img_select',
      ...whole,
      touch: false,
      touchKids: false,
      visible: false,
      kids: [
        { is: 'image', src: 'la_xzk_png', ...whole, grid: [20, 20, 40, 40] },
        { is: 'image', src: 'la_bq_yxz_png', x: 4, y: 4 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A proposal, over everything else. */
export const MakeMargeTipsSkin = {
  w: 640,
  h: 567,
  kids: [
    sheet('la_qh_bg_tc_png', { cx: 0, cy: 0, w: 560, h: 420 }),
    { is: 'group', id: 'grpMC', cx: 0, cy: 0, touch: false },
    { ...onPicture, id: 'lblDes', cx: 0, cy: -20, w: 364, size: 24, align: 'center', lineSpacing: 10, wrap: true },
    { is: 'ScaleButton', id: 'btnAgree', skin: picture('la_qh_btn_wyy_png'), cx: 0, y: 362, w: 170, h: 64 },
    { ...onPicture, id: 'lblNo', cx: 0, y: 446, size: 18, color: COLOR.quiet },
    { is: 'ScaleButton', id: 'btnClose', skin: picture('sc_btn_close_png'), x: 540, y: 86, w: 44, h: 44 },
  ],
} as const satisfies SkinData;

/**
 * The sheet is centred, so it spans 40 to 600 across and 60 to 500 down, and the close button ends
 * at 584, 16 inside its edge. `boxMc` is as wide as the popup, so it comes before the texts and
 * buttons and takes no touches. The message wraps at 325; four lines of 24 with 12 between them
 * need 132 of the 150 above `btnGo`.
 */
export const WedSuccessSkin = {
  w: 640,
  h: 560,
  kids: [
    sheet('la_bg_qhcg_png', { cx: 0, cy: 0, w: 560, h: 440 }),
    { is: 'group', id: 'boxMc', w: 640, y: 200, touch: false },
    { ...onPicture, text: '喜结良缘', size: 40, bold: true, color: COLOR.caption, stroke: 3, cx: 0, y: 150 },
    { ...onPicture, id: 'lbDes', text: '恭喜你成功在茫茫人海中寻得真爱牵手', cx: 0, y: 250, w: 325, size: 24, align: 'center', lineSpacing: 12, wrap: true },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '确定', cx: 0, y: 400, w: 154, h: 60 },
    { is: 'ScaleButton', id: 'btnClose', skin: picture('qrhd_btn_close_png'), x: 540, y: 74, w: 44, h: 44 },
  ],
} as const satisfies SkinData;
