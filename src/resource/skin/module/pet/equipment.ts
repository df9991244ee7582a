/*
 * Lays out the equipment page of the pet screen, its two kinds of cell, the popup for composing
 * equipment with its row, and the tooltip of a piece. Lists find their cells by class name, so the
 * sizes here have to fit one another without the compiler checking it. The tooltip is put together
 * from the shared tip parts, imported under new names because value already comes from the common
 * pieces.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, redDot, rowGround, value, well, whole } from '#skin/common/pieces';
import { band, bodyText, caption as tipCaption, frame, heading, inner, itemName, line, tipWidth, value as tipValue } from '#skin/common/tips/parts';
import { action, page, plate } from './parts.ts';

/**
 * The kids of plate are placed from the plate's own corner, not the page's. Cells of 90 plus the
 * padding of 8 above and below make 106, within the scroller's 108. The second button sets its
 * skin after spreading action, which replaces whatever skin action brings.
 */
export const PetEquipSkin = {
  ...page,
  kids: [
    { is: 'image', src: 'panel_fz01_png', x: 30, y: 440, w: 300, h: 100, alpha: 0.5, touch: false },
    { is: 'RewardFigure', id: 'petGrp', x: -5, y: 180, w: 370, h: 345 },
    { is: 'CombatModuleView', id: 'combatView', cx: -140, y: 250, isShowDatail: false, touch: false },
    { is: 'list', id: 'listPos', x: 376, y: 268, layout: 'tile', columns: 2, gap: 32, rowClass: 'PetEqpItemRender' },
    plate(548, [
      { ...well, x: 14, y: 14, w: 588, h: 116 },
      {
        is: 'scroller',
        x: 22,
        y: 18,
        w: 572,
        h: 108,
        vertical: 'off',
        kids: [{ is: 'list', id: 'listEquip', layout: 'row', gap: 14, padding: 8, rowClass: 'PetEqpWearRender', virtual: true }],
      },
      { ...value, id: 'lblNone', color: COLOR.quiet, cx: 0, y: 62 },
      { ...onPicture, id: 'lblName', size: 22, bold: true, x: 30, y: 146 },
      { is: 'list', id: 'listProps', x: 30, y: 184, layout: 'column', gap: 12, rowClass: 'PropRender', touch: false },
      { ...action, id: 'btnWear', label: '穿戴', right: 30, y: 160 },
      { ...action, id: 'btnCompose', skin: 'Button4Skin', label: '合成', right: 30, y: 240 },
    ]),
  ],
} as const satisfies SkinData;

/**
 * The label at y 98 lies below the 95 high cell, in the gap of 32 that listPos leaves between
 * cells; a smaller gap would push it into the next row. The selection ring, 92 × 1.08 = 99, also
 * reaches slightly past the cell.
 */
export const PetEqpItemSkin = {
  w: 95,
  h: 95,
  kids: [
    { is: 'image', id: 'img_bg', cx: 0, cy: 0, w: 110, h: 110, scale: 0.8 },
    { is: 'image', id: 'img_icon', cx: 0, cy: 0, w: 70, h: 70 },
    { is: 'image', id: 'img_add', src: 'hddt_btn_+_png', cx: 0, cy: 0, w: 44, h: 44 },
    { is: 'image', id: 'img_select', src: 'zc_icn_xz_png', cx: 0, cy: 0, w: 92, h: 92, scale: 1.08, touch: false },
    { ...onPicture, id: 'lblPos', size: 18, cx: 0, y: 98, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The red dot starts 4 above the cell, and the list's padding of 8 leaves it room inside the
 * scroller.
 */
export const PetEqpWearRenderSkin = {
  w: 90,
  h: 90,
  kids: [
    { is: 'GridItemView', id: 'item', x: 1, y: 1 },
    { is: 'image', id: 'img_select', src: 'zc_icn_xz_png', cx: 0, cy: 0, w: 92, h: 92, scale: 1.08, visible: false, touch: false },
    { is: 'image', id: 'imgWear', src: 'zc_ttitle_cdz_png', cx: 0, y: 4, scale: 0.62, touch: false },
    { ...redDot, id: 'imgRed', x: 74, y: -4 },
  ],
} as const satisfies SkinData;

/**
 * Three rows of 136 with two gaps of 8 take 424, which just fits the scroller's 426.
 */
export const PetEquipComposeSkin = {
  w: 544,
  h: 540,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zc_title_zbhc_png', ...whole },
    {
      is: 'scroller',
      x: 22,
      y: 84,
      w: 500,
      h: 426,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'PetEquipComposeRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Width and height follow the spread of action, so this button keeps 128 by 50 whatever action
 * sets.
 */
export const PetEquipComposeRenderSkin = {
  w: 500,
  h: 136,
  kids: [
    rowGround,
    { is: 'GridTipsItemView', id: 'item', x: 22, y: 12 },
    { ...value, text: '合成消耗', color: COLOR.caption, x: 136, y: 34 },
    { is: 'CostItem2View', id: 'cost', x: 124, y: 68, w: 220 },
    { ...action, id: 'btnCompose', label: '合成', right: 16, cy: 0, w: 128, h: 50 },
  ],
} as const satisfies SkinData;

/**
 * A caption and its value share one y, and the pairs are 30 apart: 104, 134, 164. The line and the
 * closing text hang from the bottom edge while the rest counts from the top, so a longer property
 * list needs a larger h: it starts at 292 and the line is near 324.
 */
export const PetEquipTipsSkin = {
  w: tipWidth,
  h: 390,
  kids: [
    frame,
    band('战宠装备'),
    itemName,
    { is: 'GridItemView', id: 'equipView', x: 32, y: 102 },
    tipCaption('部位：', 104),
    tipValue('lblPos', 104),
    tipCaption('类型：', 134),
    tipValue('lblType', 134),
    tipCaption('等级：', 164),
    tipValue('lblLevel', 164),
    { is: 'CombatTipsView', id: 'combatTipsView', x: inner.x, y: 200 },
    { ...heading('装备属性'), x: inner.x, y: 250 },
    { is: 'list', id: 'lstPro', x: 56, y: 292, layout: 'column', gap: 10, rowClass: 'PropRender' },
    { ...line, cx: 0, bottom: 66 },
    { ...bodyText, id: 'lblTips', x: inner.x + 8, bottom: 32, size: 18, align: 'center', color: COLOR.caption },
  ],
} as const satisfies SkinData;
