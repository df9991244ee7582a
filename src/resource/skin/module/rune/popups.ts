/*
 * Describes the rune popups for resolving, replacing, resonance and the core, with the rows of
 * their lists. Parts that occur twice are shared: `rune` serves the worn rune and the runes to
 * choose from, `skillBox` both skills of the core, `props` both of its attribute lists. Ids are
 * built into these parts, so a change there reaches each skin that uses them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { resolvePopup } from '#skin/common/frame/ResolveSkin';

/**
 * The common resolve popup is only filled with the rune texts, list id and row name. `satisfies`
 * checks the returned object but keeps its own type.
 */
export const RuneResolveSkin = resolvePopup('符文分解', 'lstRune', 'RuneRender', '背包中没有可分解的符文') satisfies SkinData;

// ---- wearing ----

const runeLine = { w: 508, h: 110 } as const;
/**
 * Placed for a line of 508 by 110: the 84 high tile has 13 pixels above and below, and the icon
 * sits 4 inside it. The attribute list ends at 500, so a wider one would leave the line. Anything
 * added here appears in the worn box and in each row.
 */
const rune = [
  { is: 'image', src: 'color_0_png', x: 14, y: 13, w: 84, h: 84 },
  { is: 'image', id: 'imgIcon', x: 18, y: 17, w: 76, h: 76 },
  { ...onPicture, id: 'lblName', text: '力量符文', x: 112, y: 24, size: 22, bold: true },
  { ...value, id: 'lblLvl', text: '5级', x: 112, y: 62 },
  { is: 'list', id: 'lstProps', x: 270, w: 230, cy: 0, layout: 'column', gap: 6, rowClass: 'Prop10Render', touch: false },
] as const;

/**
 * The selection frame covers the whole row, so it has touch off; otherwise it could take the taps
 * meant for the row.
 */
export const ReplaceRenderSkin = {
  ...runeLine,
  kids: [rowGround, ...rune, { is: 'image', id: 'img_select', src: 'fw_panel_xz_png', grid: [30, 30, 42, 42], ...whole, touch: false }],
} as const satisfies SkinData;

/**
 * `empty` means that no rune is worn, not that the list is empty: it hides `boxWorn` and lets the
 * scroller start at 84, where that box stood. As the scroller is held by `top` and `bottom`, it
 * grows from 482 to 602 pixels and still ends 12 above the button. Neither state touches
 * `boxEmpty`, which has to be switched separately.
 */
export const ReplaceSkin = {
  w: 552,
  h: 790,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'fw_title_fwth_png', w: 552, h: 790 },
    {
      is: 'group',
      id: 'boxWorn',
      x: 22,
      y: 84,
      ...runeLine,
      kids: [{ ...well, ...runeLine }, ...rune, { ...value, text: '当前镶嵌', x: 176, y: 63, size: 18, color: COLOR.good }],
    },
    {
      is: 'scroller',
      id: 'scroller',
      x: 22,
      w: 508,
      top: 204,
      bottom: 104,
      kids: [{ is: 'list', id: 'lstRune', layout: 'column', gap: 6, rowClass: 'ReplaceRender', virtual: true }],
    },
    { is: 'group', id: 'boxEmpty', cx: 0, y: 390, kids: [{ is: 'MaxLimitView', maxDesc: '没有可镶嵌的符文' }] },
    { is: 'ScaleButton', id: 'btnWear', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '装备', cx: 0, y: 698 },
  ],
  states: { worn: {}, empty: { boxWorn: { visible: false }, scroller: { top: 84 } } },
} as const satisfies SkinData;

// ---- resonance ----

const tab = <const I extends string>(tag: number, icon: I) => ({ is: 'TabBtn', skin: 'TabBtn12Skin', label: '', tag, icon, x: tag * 150 }) as const;

/**
 * Three rows of 100 with two gaps of 2 take 304 of the 306 pixels. Vertical scrolling is off, so a
 * fourth row would not fit. The tabs stand 150 apart by their tag, at 0, 150 and 300.
 */
export const RuneResonanceSkin = {
  w: 552,
  h: 560,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'fw_title_fwgm_png', w: 552, h: 560 },
    { is: 'TabBar', id: 'tabBtn', x: 64, y: 88, kids: [tab(0, 'fw_btn_wjgm_png'), tab(1, 'fw_btn_dzgm_png'), tab(2, 'fw_btn_szgm_png')] },
    {
      is: 'scroller',
      x: 22,
      y: 220,
      w: 508,
      h: 306,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstProps', layout: 'column', gap: 2, rowClass: 'ResonanceRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Both attributes share one line, the second from 200 on, so the first has 178 pixels. The small
 * panel runs from 30 to 70 and has its middle at 50, where `cy: 0` also puts `lblAct`.
 */
export const ResonanceRenderSkin = {
  w: 508,
  h: 100,
  kids: [
    rowGround,
    { ...caption, id: 'lblDesc', x: 22, y: 18, size: 22 },
    { ...value, id: 'lblProp', x: 22, y: 58 },
    { ...value, id: 'lblProp0', x: 200, y: 58 },
    { ...well, x: 394, y: 30, w: 96, h: 40 },
    { ...value, id: 'lblAct', x: 412, cy: 0, bold: true },
  ],
} as const satisfies SkinData;

/**
 * The scroller has a width but no height. It is centred 40 below the middle of the popup, at 229 +
 * 40 = 269, which keeps it balanced under the title whatever height it takes.
 */
export const ResonanceTipsSkin = {
  w: 560,
  h: 458,
  kids: [
    { is: 'image', src: 'jhcg_bg01_png', left: 0, right: 0, top: 0, bottom: 0, grid: [80, 80, 215, 148] },
    { is: 'image', src: 'jhcg_title_jhcg_png', cx: 0, y: 40 },
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      cy: 40,
      w: 500,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstTips', layout: 'column', gap: 10, rowClass: 'ResonanceTipsRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Uses the ids `lblDesc`, `lblProp` and `lblProp0` just as the row of the resonance popup does,
 * but shows a picture in place of the state.
 */
export const ResonanceTipsRenderSkin = {
  w: 500,
  h: 130,
  kids: [
    rowGround,
    { is: 'image', id: 'imgIcon', x: 14, cy: 0 },
    { ...caption, id: 'lblDesc', x: 136, y: 28, size: 22 },
    { ...value, id: 'lblProp', x: 136, y: 76 },
    { ...value, id: 'lblProp0', x: 310, y: 76 },
  ],
} as const satisfies SkinData;

// ---- the core ----

const skillBox = <const N extends string>(n: N, x: number) =>
  ({
    is: 'group',
    id: `grp${n}`,
    x,
    y: 180,
    w: 120,
    h: 150,
    kids: [
      { is: 'group', id: `grpIcon${n}`, x: 22, kids: [{ is: 'image', id: `imgIcon${n}`, w: 76, h: 76 }] },
      { is: 'group', id: `grpLvl${n}`, w: 120, y: 54, kids: [{ ...onPicture, id: `lbl${n}`, size: 18, right: 26 }] },
      { is: 'group', id: `grpNoAct${n}`, x: 43, y: 19, kids: [{ is: 'image', src: 'js_icn_suo_png' }] },
      { ...onPicture, id: `lblName${n}`, color: COLOR.caption, cx: 0, y: 82 },
      { ...onPicture, id: `lblStates${n}`, size: 18, color: COLOR.highlight, cx: 0, y: 108 },
    ],
  }) as const;
/**
 * Each use adds `id` and `y`. In the core popup the first list has 110 pixels before the second
 * title at 156, the second one 106 before the panel ends at 296.
 */
const props = { is: 'list', x: 30, layout: 'column', gap: 6, rowClass: 'Prop2Render', touch: false } as const;

/**
 * The first argument of `skillBox` becomes the ending of each id in the box, as in `grp0`,
 * `imgIcon0` and `lblName0`, so the two boxes must differ in it. They stand 40 from either edge:
 * 408 + 120 = 528. Disc and core picture share the centre height 202, from 92 + 110 and 147 + 55.
 * `imgMax` lies in the area of `btnUp`, so the two are meant to be shown in turn.
 */
export const RuneUpSkin = {
  w: 568,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'fwzx_title_fwzx_png', w: 568, h: 780 },
    { is: 'image', src: 'fwzx_bg_xk_png', x: 22, y: 84, w: 524, h: 270, touch: false },
    { is: 'image', src: 'panel_fz02_png', cx: 0, y: 92, w: 220, h: 220, touch: false },
    { is: 'image', id: 'imgTopIcon', src: 'fwzx_icn_fwzx_png', cx: 0, y: 147, w: 110, h: 110 },
    {
      is: 'group',
      cx: 0,
      y: 310,
      w: 120,
      h: 36,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lbLvl', size: 24, bold: true, cx: 0, cy: 0 },
      ],
    },
    skillBox('0', 40),
    skillBox('', 408),
    {
      is: 'group',
      x: 22,
      y: 364,
      w: 524,
      kids: [
        { ...well, w: 524, h: 296 },
        { is: 'PropTitleView', title: '核心属性', w: 524, y: 12 },
        { ...props, id: 'lstPro', y: 46 },
        { is: 'PropTitleView', title: '符文加成', w: 524, y: 156 },
        { ...props, id: 'lstPro1', y: 190 },
      ],
    },
    { is: 'image', id: 'imgMax', src: 'fwzx_txt_ymj_png', cx: 0, y: 696 },
    { is: 'CostItemView', id: 'costItem', x: 108, y: 650 },
    { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '激活', cx: 0, y: 684 },
  ],
} as const satisfies SkinData;
