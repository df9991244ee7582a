/*
 * Lays out the card collection and its popups: the main page with three lists, a card's details, a
 * card set's details, combining, and the total of the properties. The card face is one shared
 * array, used in the small card of the lists and, at one and a half times the size, in the detail
 * window. Its ids are therefore the same in both places, and one drawing routine can fill either.
 * Strips that are centred and limited by maxW stay in the middle while they are short and scroll
 * once they are longer.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, value, well, whole } from '#skin/common/pieces';

/**
 * The id is part of the constant, so the rows that spread it offer the same handle. Position is
 * added by each user.
 */
const dot = { ...redDot, id: 'imgTip' } as const;
/**
 * An entry can replace the skin after the spread, as the combine button in the card details does.
 * Put the override behind the spread, or the base value wins.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60, fontSize: 24 } as const;

/**
 * The three scrollers stack without touching: the strip on top ends at 300, the card area runs
 * from 316 to 132 above the bottom, and the last strip is 114 high at 6. Four cards fill 4 * 150 +
 * 3 * 6 = 618 of the 624 available, so a wider card or gap needs a new column count. The card list
 * is virtual because it can hold many entries.
 */
export const IntrodeSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'tj_bg_library_jpg', ...whole, touch: false },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 134 },
    {
      is: 'scroller',
      cx: 0,
      y: 192,
      maxW: 616,
      h: 108,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listFetter', layout: 'row', gap: 8, rowClass: 'IntrodeTopRender' }],
    },
    { ...well, x: 6, w: 628, top: 308, bottom: 126 },
    {
      is: 'scroller',
      x: 11,
      w: 624,
      top: 316,
      bottom: 132,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listCard', layout: 'tile', columns: 4, gap: [6, 12], rowClass: 'IntrodeCenterRender', virtual: true }],
    },
    {
      is: 'scroller',
      cx: 0,
      bottom: 6,
      maxW: 616,
      h: 114,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listGroup', layout: 'row', gap: 20, rowClass: 'IntrodeBottomRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Three of these with gaps of 8 take 616, exactly the limit of the strip, so scrolling starts with
 * the fourth. With touchKids off, the tap goes to the row and not to one of its pictures.
 */
export const IntrodeTopRenderSkin = {
  w: 200,
  h: 108,
  touchKids: false,
  kids: [
    { is: 'image', src: 'tj_panel_01_png', y: 6, w: 200, h: 100 },
    { is: 'image', id: 'imgTopIcon', x: 12, y: 20, w: 72, h: 72 },
    { ...caption, id: 'lblName', bold: true, x: 94, y: 28 },
    { ...value, id: 'lblNum', x: 94, y: 62 },
    { ...dot, right: 0, y: 0 },
  ],
} as const satisfies SkinData;

/**
 * The selection frame starts hidden and lies behind the icon, so code has to show it on the chosen
 * row. Four rows take 500 of the strip's 616; the fifth brings them to 630 and makes it scroll.
 */
export const IntrodeBottomRenderSkin = {
  w: 110,
  h: 114,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_select', src: 'jzxt_btn_jzxz_png', cx: 0, y: 0, scale: 0.9, visible: false },
    { is: 'image', id: 'imgIcon', cx: 0, y: 8, w: 76, h: 76 },
    { ...onPicture, id: 'lblName', bold: true, cx: 0, y: 90 },
    { ...dot, right: 8, y: 2 },
  ],
} as const satisfies SkinData;

/**
 * Size of a card, kept in one place because picture, frame, effect layer and row must cover each
 * other exactly.
 */
const card = { w: 150, h: 210 } as const;

/** The parts that `drawCardFace` fills. */
const face = [
  { is: 'image', id: 'imgHead', ...card },
  { is: 'image', id: 'imgBg', ...card },
  { is: 'image', src: '0yg_icn_zld_png', x: 6, y: 6, w: 138, h: 26, alpha: 0.85 },
  {
    is: 'group',
    cx: 0,
    y: 7,
    h: 24,
    layout: 'row',
    gap: 2,
    valign: 'middle',
    kids: [
      { is: 'image', src: 'zldb_title_zdl_png', scale: 0.55 },
      { is: 'CombatNum', id: 'fntCombat', font: '0yg_numb_fnt', letterSpacing: -4, scale: 0.65 },
    ],
  },
  { is: 'IntrodeStarView', id: 'starView', cx: 0, y: 154, scale: 0.5 },
  { ...onPicture, id: 'lblName', bold: true, cx: 0, y: 180 },
] as const;

/**
 * The anchor at 105 is offset by y 105, so the card still starts at the top edge, but a scaling
 * works from half its height. The effect group comes last and thus lies above the face and the
 * mark for cards not yet active. The state fetter lifts that mark from 124 to 96.
 */
export const IntrodeCenterRenderSkin = {
  ...card,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'group_all',
      ...card,
      y: 105,
      ay: 105,
      kids: [
        { is: 'group', id: 'grp', ...card, kids: face },
        { is: 'image', id: 'imgNoAct', src: 'tj_bq_wjh_png', cx: 0, y: 124 },
        { is: 'group', id: 'grpEff', ...card },
      ],
    },
  ],
  states: { normal: {}, fetter: { imgNoAct: { y: 96 } } },
} as const satisfies SkinData;

/**
 * Takes the place of the upgrade button once nothing is left to raise. Its y is 8 lower than the
 * button's, because the picture is centred by eye against a button 60 high and is not part of the
 * constant.
 */
const top = { is: 'group', id: 'grpMax', cx: 0, kids: [{ is: 'image', src: 'ns_txt_ymj_png' }] } as const;

/**
 * The face is 150 by 210 scaled by 1.5, so it spans 92 to 407, and the effect group at (285, 250)
 * marks its middle. In the state withChips the upgrade button moves to 110 beside the combine
 * button at -110, which leaves 66 between them. In the state whole it returns to the centre, where
 * the two would overlap by 44, so the combine button has to be hidden then. grpMax moves along
 * with the button it replaces.
 */
export const IntrodeGodInfoSkin = {
  w: 570,
  h: 740,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'tj_title_tjxq_png', w: 570, h: 740 },
    { is: 'group', ...card, cx: 0, y: 92, scale: 1.5, kids: face },
    { is: 'group', id: 'grpEff', x: 285, y: 250, touch: false },
    { ...well, x: 22, y: 424, w: 526, h: 156 },
    { is: 'list', id: 'listProp', x: 22, y: 446, layout: 'column', gap: 16, rowClass: 'Prop2Render' },
    { is: 'CostItem2View', id: 'costItem', cx: 0, y: 598, w: 340 },
    { ...button, id: 'btnHc', skin: 'Button4Skin', label: '合成', cx: -110, y: 648 },
    { ...button, id: 'btnUp', label: '激活', cx: 0, y: 648 },
    { ...top, y: 656 },
  ],
  states: { whole: {}, withChips: { btnUp: { cx: 110 }, grpMax: { cx: 110 } } },
} as const satisfies SkinData;

/**
 * Reuses the card row of the main page. Three cards with gaps of 16 take 482 and stay centred
 * under the title; a fourth brings them to 648, beyond the 526 limit, and the strip scrolls.
 */
export const IntrodeDroganInfoSkin = {
  w: 570,
  h: 620,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'tj_title_tjzh_png', w: 570, h: 620 },
    { ...caption, id: 'lblTitle', size: 24, bold: true, color: COLOR.highlight, cx: 0, y: 92 },
    {
      is: 'scroller',
      cx: 0,
      y: 136,
      maxW: 526,
      h: 214,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 16, rowClass: 'IntrodeCenterRender' }],
    },
    { ...well, x: 22, y: 364, w: 526, h: 148 },
    { ...caption, text: '组合属性', bold: true, cx: 0, y: 378 },
    { is: 'list', id: 'listProp', x: 60, y: 418, layout: 'tile', columns: 2, gap: [0, 12], rowClass: 'Prop3Render' },
    { ...button, id: 'btnUp', label: '激活', cx: 0, y: 528 },
    { ...top, y: 536 },
  ],
} as const satisfies SkinData;

/**
 * The player picks a quantity in numChoose, and lblCount is the place for what it costs, so a
 * change of the quantity has to refresh that label. bgView has no title in this skin, unlike the
 * other windows here that carry that id.
 */
export const IntrodeHengChengSkin = {
  w: 520,
  h: 470,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 520, h: 470 },
    { ...well, x: 22, y: 84, w: 476, h: 276 },
    { is: 'GridTipsItemView', id: 'itemView', cx: 0, y: 104 },
    { ...caption, text: '合成所需：', x: 70, y: 244 },
    { ...value, id: 'lblCount', x: 180, w: 236, align: 'center', y: 244 },
    { is: 'NumChooseView', id: 'numChoose', type: 0, x: 108, y: 292 },
    { ...caption, text: '合成数量：', x: 70, y: 304 },
    { ...button, id: 'btnHc', label: '合成', cx: 0, y: 378 },
  ],
} as const satisfies SkinData;

/**
 * The row gets its skin by name through row, apart from the class in rowClass, so this list can
 * look different from others of the same class. The second ornament is mirrored by scaleX -1 to
 * frame the heading. The notice for no properties lies over the list and starts visible, so code
 * must hide it when there are entries.
 */
export const IntrodePropSkin = {
  w: 500,
  h: 380,
  kids: [
    { is: 'PopupTipsBackPlaneView', title: '图 鉴', w: 500, h: 380 },
    {
      is: 'group',
      cx: 0,
      y: 78,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'js_icn_hw_png' },
        { ...caption, text: '图鉴总属性', size: 22, bold: true },
        { is: 'image', src: 'js_icn_hw_png', scaleX: -1 },
      ],
    },
    { ...well, x: 22, y: 118, w: 456, h: 230 },
    {
      is: 'scroller',
      x: 44,
      y: 136,
      w: 420,
      h: 198,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listProp', layout: 'tile', columns: 2, gap: [16, 10], row: 'PropRender5Skin', rowClass: 'PropRender' }],
    },
    { is: 'group', id: 'grpNo', cx: 0, y: 222, kids: [{ ...value, id: 'lblNo', text: '暂未激活任何卡片', color: COLOR.quiet }] },
  ],
} as const satisfies SkinData;
