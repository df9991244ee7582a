/*
 * Describes the page where an inscription is picked from a grid and washed, with the present
 * attributes on the left and the result on the right, and the popup and tip that go with it. The
 * grid is tied to top and bottom and takes the height that the fixed parts below leave free. Rows
 * are separate skins, whose widths have to match the lists that hold them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well } from '#skin/common/pieces';
import { button, ground, maxTip, note, pageSize, pageTabs, plainButton, title } from './parts.ts';

/**
 * The scroller lies 8 inside its well on each side, so both need the same change. The lower well
 * reaches up to 116 + 222 = 338 from the bottom, 10 below the upper one. The prompt txtNo lies in
 * the area of proGrp, and txtUnwashed in that of lstPre, so the view shows the one that applies.
 */
export const AbyssEquipXiLianSkin = {
  ...pageSize,
  kids: [
    ground,
    pageTabs(16, 148, '背包'),
    { ...plainButton, id: 'btnPreview', label: '属性预览', x: 498, y: 152, w: 126, h: 50, fontSize: 22 },
    { ...well, x: 16, w: 608, top: 212, bottom: 348 },
    {
      is: 'scroller',
      x: 24,
      w: 592,
      top: 220,
      bottom: 356,
      kids: [{ is: 'list', id: 'msLst', layout: 'tile', columns: 2, gap: [8, 8], rowClass: 'AbyssXilianMwGridRender', virtual: true }],
    },
    { ...note, id: 'txtNoList', text: '这里还没有铭文', cx: 0, y: 390 },
    { ...well, x: 16, w: 608, h: 222, bottom: 116 },
    { ...note, id: 'txtNo', text: '请选择要洗练的铭文', cx: 0, bottom: 216 },
    {
      is: 'group',
      id: 'proGrp',
      x: 16,
      w: 608,
      h: 222,
      bottom: 116,
      kids: [
        { ...title, text: '当前属性', x: 52, y: 16 },
        { is: 'list', id: 'lstPre', x: 52, y: 52, layout: 'column', gap: 0, rowClass: 'AbyssXilianMwPreProRender' },
        { ...note, id: 'txtUnwashed', text: '尚未洗练', x: 52, y: 60 },
        { is: 'image', src: 'jw_icn_jt02_png', cx: 0, y: 92, w: 36, h: 28 },
        { ...title, text: '洗练结果', x: 366, y: 16 },
        { is: 'group', id: 'nextGrp', x: 366, y: 60, kids: [{ ...caption, id: 'txtXilianPro', lineSpacing: 18 }] },
        {
          is: 'group',
          id: 'upGrp',
          x: 366,
          y: 180,
          layout: 'row',
          gap: 6,
          valign: 'middle',
          kids: [
            { ...value, id: 'txtFighDiff', color: COLOR.highlight },
            { is: 'image', id: 'imgUpDown', src: 'js_icn_jt_png', w: 22, h: 22 },
          ],
        },
      ],
    },
    { is: 'CostItem2View', id: 'costItem', cx: 0, bottom: 76 },
    { ...plainButton, id: 'btnCompose', label: '铭文合成', x: 40, bottom: 8 },
    { ...button, id: 'btnXilian', label: '洗练', cx: 0, bottom: 8 },
    { ...button, skin: 'Button4Skin', id: 'btnReplace', label: '替换', x: 446, bottom: 8 },
    maxTip,
  ],
} as const satisfies SkinData;

/**
 * Two of these and the gap of 8 give 592, the width of the scroller. The selection mark comes
 * last, to lie over the cell, and is hidden until the view shows it.
 */
export const AbyssXilianMwGridRenderSkin = {
  w: 292,
  h: 108,
  kids: [
    rowGround,
    { is: 'GridItemView', id: 'grid', x: 10, y: 9, h: 90, touch: false },
    { is: 'image', id: 'imgType', x: 68, y: 66, w: 34, h: 34 },
    { ...value, id: 'txtPro', x: 110, cy: 0, size: 18, lineSpacing: 8 },
    { is: 'image', id: 'imgSelect', src: 'btn_xz_png', x: 5, y: 4, w: 100, h: 100, visible: false },
  ],
} as const satisfies SkinData;

/**
 * Four rows of 38 from y 52 end at 204, inside the group's 222; a fifth would run out of it.
 */
export const AbyssXilianMwPreProRenderSkin = { w: 220, h: 38, kids: [{ ...caption, id: 'txtPro', cy: 0 }] } as const satisfies SkinData;

/**
 * Eleven rows of 52 with gaps of 4 take 612 of the scroller's 618. The headings are placed by hand
 * above the columns of the rows, so move them along with those.
 */
export const AbyssXiLianPreSkin = {
  w: 568,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'xl_title_xlyl_png', w: 568, h: 780 },
    { ...title, text: '部位孔位', x: 58, y: 90 },
    { ...title, text: '最大属性预览', x: 286, y: 90 },
    { is: 'scroller', x: 22, y: 126, w: 524, h: 618, kids: [{ is: 'list', id: 'lstPreview', layout: 'column', gap: 4, rowClass: 'AbyssPreviewRender' }] },
    { ...note, id: 'lblNone', text: '该部位暂无可洗练的属性', cx: 0, y: 400 },
  ],
} as const satisfies SkinData;

/**
 * MAX is a fixed text without an id; the view fills only the holes, the name and the value.
 */
export const AbyssPreviewRenderSkin = {
  w: 524,
  h: 52,
  kids: [
    rowGround,
    { is: 'list', id: 'lstHole', x: 26, y: 9, layout: 'row', gap: 6, rowClass: 'AbyssHoleIndexRender' },
    { ...caption, id: 'lblPro', x: 230, cy: 0 },
    { ...value, id: 'txtValue', x: 330, cy: 0 },
    { ...value, text: 'MAX', right: 24, cy: 0, bold: true, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/**
 * Neither the tip nor its kids take touches, so it doesn't block what lies under it.
 */
export const AbyssMaxProSkin = {
  w: 300,
  h: 92,
  touch: false,
  touchKids: false,
  kids: [rowGround, { ...caption, id: 'lblName', cx: 0, y: 18 }, { ...value, id: 'lblPro', cx: 0, y: 52, color: COLOR.highlight }],
} as const satisfies SkinData;
