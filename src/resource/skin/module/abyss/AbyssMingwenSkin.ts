/*
 * Describes the inscription page and its popups: opening a hole, choosing a page of inscriptions,
 * wearing one, the sum of the attributes, and taking inscriptions apart. The page and the popups
 * with lists name a row class, and several of those rows have their skins here too. Where a button
 * and a text exclude each other, they share one place, and the view has to show just one of them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';
import { resolvePopup } from '#skin/common/frame/ResolveSkin';
import { button, ground, link, maxTip, note, pageSize, pageTabs, wornRing, plainButton, title } from './parts.ts';

/**
 * The well is 336 high and the buttons start 10 below it. From y 194, three rows of 42 with gaps
 * of 4 end at 328; a fourth would end at 374, over the buttons.
 */
export const AbyssMingwenSkin = {
  ...pageSize,
  kids: [
    ground,
    wornRing,
    {
      is: 'group',
      id: 'grpPros',
      x: 16,
      top: 530,
      w: 608,
      h: 408,
      kids: [
        { ...well, w: 608, h: 336 },
        { ...title, id: 'txtNowPage', x: 24, y: 18, size: 20 },
        { ...value, id: 'lblProp', right: 84, y: 18, color: COLOR.good },
        { is: 'ScaleButton', id: 'btnWen', skin: 'Button18Skin', label: '', right: 16, y: 6 },
        { is: 'list', id: 'mwGridLst', cx: 0, top: 61, layout: 'row', gap: 26, rowClass: 'AbyssMwGridEquipRender' },
        { is: 'list', id: 'mwProLst', cx: 0, y: 194, layout: 'column', gap: 4, rowClass: 'AbyssMwProRender' },
        { ...note, id: 'txtNoSelect', cx: 0, y: 240 },
        { ...plainButton, id: 'btnPageSelect', label: '铭文页', x: 120, y: 346 },
        { ...button, id: 'btnExtra', x: 334, y: 346 },
      ],
    },
    maxTip,
  ],
} as const satisfies SkinData;

/**
 * Centred in the 608 of its group, it leaves 34 on each side. Text and link both keep 28 from the
 * edges.
 */
export const AbyssMwProRenderSkin = {
  w: 540,
  h: 42,
  kids: [rowGround, { ...caption, id: 'txtPro', x: 28, cy: 0 }, { ...link, id: 'btnLink', text: '前往洗练', right: 28, cy: 0 }],
} as const satisfies SkinData;

/**
 * The upper line is the price, the lower one what the player has. The number starts at 244, 4
 * after the picture, which ends at 196 + 44 = 240.
 */
export const AbyssEquipOpenHoleSkin = {
  w: 490,
  h: 320,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'lmsz_txt_dk_png', w: 490, h: 320 },
    { ...well, x: 24, y: 74, w: 442, h: 134 },
    { ...caption, text: '打孔消耗：', x: 92, y: 102 },
    { is: 'image', id: 'imgCost', x: 196, y: 90, w: 44, h: 44 },
    { ...value, id: 'txtNeed', x: 244, y: 102 },
    { ...caption, text: '当前拥有：', x: 92, y: 158 },
    { ...value, id: 'txtHas', x: 202, y: 158 },
    { ...link, id: 'btnLink', text: '前往获取', x: 320, y: 158 },
    { ...button, id: 'btnOpen', label: '孔位开启', cx: 0, y: 226 },
  ],
} as const satisfies SkinData;

/**
 * The text for the page in use and the button to use another share the middle below the list. Four
 * rows of 146 with gaps of 8 need 608, while the scroller has 598, so the fourth is cut by 10.
 */
export const AbyssMingwenPageSkin = {
  w: 568,
  h: 860,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'mw_txt_mwyxz_png', w: 568, h: 860 },
    pageTabs(24, 92),
    { is: 'scroller', x: 22, y: 158, w: 524, h: 598, kids: [{ is: 'list', id: 'mwLst', layout: 'column', gap: 8, rowClass: 'AbyssMingwenPageRender' }] },
    { ...value, id: 'txtUse', text: '使用方案中~~', cx: 0, y: 786, size: 22, color: COLOR.good },
    { ...button, id: 'btnUse', label: '使用', cx: 0, y: 768 },
  ],
} as const satisfies SkinData;

/**
 * The note lies where the holes would be, so it is meant for a page without any.
 */
export const AbyssMingwenPageRenderSkin = {
  w: 524,
  h: 146,
  kids: [
    rowGround,
    { ...title, id: 'lblTitle', x: 22, y: 14, size: 20 },
    { ...value, id: 'txtFight', right: 22, y: 14, color: COLOR.highlight },
    { is: 'list', id: 'lstHole', x: 24, y: 48, layout: 'row', gap: 14, rowClass: 'AbyssMwPageGridItemRender' },
    { ...note, id: 'txtNo', text: '需要穿戴猎魔装备才可以开启铭文孔位', cx: 0, y: 78 },
  ],
} as const satisfies SkinData;

/**
 * The list ends at 84 + 616 = 700, and the link below starts at 716. Rows repeat every 138, so
 * four are seen whole and the fifth in part.
 */
export const AbyssMingwenWearSkin = {
  w: 568,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'mw_txt_mwzb_png', w: 568, h: 780 },
    {
      is: 'scroller',
      x: 22,
      y: 84,
      w: 524,
      h: 616,
      kids: [{ is: 'list', id: 'mwLst', layout: 'column', gap: 8, rowClass: 'AbyssMingwenWearRender', virtual: true }],
    },
    { ...note, id: 'lblNone', text: '暂无可镶嵌的铭文', cx: 0, y: 370 },
    { ...link, id: 'btnLink', text: '铭文获取', cx: 0, y: 716, size: 22 },
  ],
} as const satisfies SkinData;

/**
 * The mark of the worn inscription lies in the area of the button, so only one of them can be
 * shown. The cell and the button both keep 16 from the sides: 390 + 118 = 508 of 524.
 */
export const AbyssMingwenWearRenderSkin = {
  w: 524,
  h: 130,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sx_jl_bg04_jpg', w: 524, h: 130 },
    { is: 'GridItemView', id: 'grid', x: 16, y: 20, h: 90 },
    { ...caption, id: 'txtName', x: 118, y: 14, bold: true, stroke: 1.5 },
    { ...value, id: 'txtPro', x: 118, y: 46, size: 18, lineSpacing: 6 },
    { ...value, id: 'lbl_curEquip', text: '当前装备', x: 410, y: 66, color: COLOR.good },
    { ...button, id: 'btnUse', label: '使用', x: 390, y: 52, w: 118, h: 50, fontSize: 22 },
  ],
} as const satisfies SkinData;

/**
 * Two cells of 216 from x 56 end at 488, inside the well, which ends at 496. The view has to show
 * grpNone itself when there is nothing to list, as it starts hidden.
 */
export const AbyssMingWenAttributeSkin = {
  w: 520,
  h: 440,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'jssx_txt_lmmwzsx_png', ...whole },
    { ...well, x: 24, y: 74, w: 472, h: 332 },
    { ...title, text: '铭文总属性', cx: 0, y: 90 },
    { is: 'list', id: 'listProp', x: 56, y: 138, layout: 'tile', columns: 2, cellW: 216, cellH: 24, gap: [0, 14], rowClass: 'PropRender' },
    { is: 'group', id: 'grpNone', cx: 0, y: 236, visible: false, kids: [{ ...note, text: '暂未激活任何铭文' }] },
  ],
} as const satisfies SkinData;

/**
 * Uses the common popup for taking things apart, and gives it the title, the id of the list, the
 * class of its rows and the text for a bag with nothing suitable.
 */
export const MingWenResolveSkin = resolvePopup('铭文分解', 'lstMingWen', 'MingWenResolveRender', '背包中没有可分解的铭文') satisfies SkinData;
