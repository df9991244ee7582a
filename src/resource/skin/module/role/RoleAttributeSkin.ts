/*
 * Describes, as constant data, the views that list attributes: a popup and a page that share two
 * headed lists, and a popup that splits the values by source. What repeats is kept in small
 * objects and functions. These are spread first in an entry, so keys written after them win. Lists
 * name their row through `rowClass`, and `satisfies` checks the shape while the literal types
 * stay.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { well } from '#skin/common/pieces';

/**
 * Sets the title between two copies of one picture, the right one mirrored by `scaleX: -1`. The
 * const type parameter keeps the literal type of the title, so an `id` such as `imgTitle` stays
 * exact in the finished skin. The result has no `y`; a caller that needs one spreads the group and
 * adds it.
 */
const between = <const Title extends object>(title: Title) =>
  ({
    is: 'group',
    cx: 0,
    h: 34,
    layout: 'row',
    gap: 14,
    valign: 'middle',
    kids: [{ is: 'image', src: 'jhcg_icn_hw_png' }, title, { is: 'image', src: 'jhcg_icn_hw_png', scaleX: -1 }],
  }) as const;
const heading = (text: string) => between({ is: 'label', text, size: 24, bold: true, color: 0xfce5bb });
/**
 * Holds neither `id` nor `gap`, so each use adds its own. Two cells of 230 with a gap of 10 take
 * 470 pixels, which fits the 524 wide panel of the popup.
 */
const rows = { is: 'list', layout: 'tile', columns: 2, cx: 0, rowClass: 'RoleAttributeRender' } as const;

/** All attributes in a popup, which grows with them. */
export const RoleAttributeSkin = {
  w: 568,
  h: 600,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panel_bg', title: 'js_title_jssx_png', w: 568, top: 0, bottom: 0 },
    { ...well, id: 'img_bg', x: 22, w: 524, top: 84, bottom: 32 },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 34, y: 18 },
    { ...heading('基础属性'), id: 'grp_ord', y: 98 },
    { ...rows, id: 'list1', y: 144, gap: [10, 10] },
    { ...heading('高级属性'), id: 'grp_sen', y: 300 },
    { ...rows, id: 'list2', y: 346, gap: [10, 10] },
  ],
} as const satisfies SkinData;

/**
 * Name and value stand in fixed columns: the value starts at 112, so a name starting at 4 has 108
 * pixels before it runs into the value.
 */
export const RoleAttributeRenderSkin = {
  w: 230,
  h: 26,
  kids: [
    { is: 'label', id: 'txtName', x: 4, cy: 0, size: 20, color: COLOR.caption },
    { is: 'label', id: 'txtValue', x: 112, cy: 0, size: 20, color: COLOR.text },
  ],
} as const satisfies SkinData;

/** All attributes, as a page of the hero's hub. */
export const NewRoleAttributeSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 150, isShowDatail: false },
    { ...well, left: 12, right: 12, top: 208, bottom: 84 },
    {
      is: 'scroller',
      left: 24,
      right: 24,
      top: 222,
      bottom: 96,
      horizontal: 'off',
      kids: [
        {
          is: 'group',
          w: 592,
          layout: 'column',
          gap: 20,
          align: 'center',
          kids: [heading('基础属性'), { ...rows, id: 'listBase', gap: [40, 18] }, heading('高级属性'), { ...rows, id: 'listHigh', gap: [40, 18] }],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnDetails', skin: 'Button4Skin', fontSize: 24, label: '详细属性', w: 159, h: 59, cx: 0, bottom: 14 },
  ],
} as const satisfies SkinData;

/**
 * Base for the sums and the cells below. The value cells override its size with 18, which works
 * because their own keys follow the spread.
 */
const number = { is: 'label', size: 20 } as const;
/**
 * Used for the sum and for the cells alike, so the colour means the same source in both places.
 */
const ORANGE = 0xffaa00;

/** The attributes by their sources: green without the equipment, orange what the equipment adds. */
export const NewRoleAttributeDetailSkin = {
  w: 568,
  h: 740,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panel_bg', title: 'jssx_txt_jsxxsx_png', w: 568, top: 0, bottom: 0 },
    { ...well, id: 'img_bg', x: 22, w: 524, top: 84, bottom: 78 },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 34, y: 18 },
    {
      is: 'scroller',
      x: 30,
      w: 508,
      top: 96,
      bottom: 88,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 20, rowClass: 'NewDetailRender' }],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 36,
      h: 30,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { ...number, text: '详细属性：', color: COLOR.caption },
        { ...number, id: 'lblBaseNum', color: COLOR.good },
        { ...number, text: '+', color: COLOR.caption },
        { ...number, id: 'lblEquipNum', color: ORANGE },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Sets no height of its own. The list starts at 46, which leaves 12 pixels under the 34 high
 * title.
 */
export const NewDetailRenderSkin = {
  w: 508,
  kids: [
    between({ is: 'image', id: 'imgTitle' }),
    { is: 'list', id: 'list', x: 10, y: 46, layout: 'tile', columns: 2, gap: [4, 10], rowClass: 'NewDetailPropRender' },
  ],
} as const satisfies SkinData;

/**
 * Two cells take 492 of the 498 pixels to the right of the list's `x` of 10, so at most 6 remain
 * for the gap between the columns. Widen a cell only together with the row.
 */
export const NewDetailPropRenderSkin = {
  w: 246,
  h: 26,
  kids: [
    { ...number, id: 'txtName', x: 4, cy: 0, color: COLOR.caption },
    { ...number, id: 'txtValue', x: 106, cy: 0, size: 18, color: COLOR.good },
    { ...number, id: 'txtValue1', x: 170, cy: 0, size: 18, color: ORANGE },
  ],
} as const satisfies SkinData;
