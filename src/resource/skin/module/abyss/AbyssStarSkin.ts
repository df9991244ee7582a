/*
 * Describes, as plain data, the page where a worn piece of abyss equipment gains stars, the popup
 * that feeds materials to it, and the rows their lists show. Nothing runs here: an id marks a part
 * for code to find, and a rowClass string names the class of a list's rows, so both must stay in
 * step with that code. The pages build on shared pieces by spreading them first and then adding or
 * replacing keys. Coordinates are relative to the enclosing group.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { button, ground, note, pageSize, wornRing, plainButton, title } from './parts.ts';

/**
 * The ring ends at 140 + 380 = 520, which leaves 10 before grpInfo. In there grpPros and grpNo1
 * overlap, and grpNo shares its place at y 346 with btnStar and starts hidden, so showing the one
 * calls for hiding the other.
 */
export const AbyssStarSkin = {
  ...pageSize,
  kids: [
    ground,
    wornRing,
    {
      is: 'group',
      id: 'grpInfo',
      x: 16,
      top: 530,
      w: 608,
      h: 408,
      kids: [
        { ...well, w: 608, h: 330 },
        {
          is: 'group',
          id: 'grpPros',
          w: 608,
          h: 330,
          kids: [
            { ...title, text: '装备属性', cx: 0, y: 22 },
            { is: 'list', id: 'lstPro', cx: 0, y: 76, layout: 'column', gap: 14, rowClass: 'AbyssStarProRender' },
            { ...note, text: '吞噬升星材料或多余的深渊装备可提升星级\n装备阶数越高，星级上限越高', size: 18, cx: 0, bottom: 20 },
          ],
        },
        { is: 'group', id: 'grpNo1', cx: 0, y: 150, kids: [{ ...note, text: '穿戴深渊装备后即可升星' }] },
        { is: 'MaxLimitView', id: 'grpNo', maxDesc: '已达本阶最高星级', cx: 0, y: 346, visible: false },
        { ...button, id: 'btnStar', label: '升星', cx: 0, y: 346 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The x of grpPro comes from the state. In starred the pair sits at 30 with the stars at 240; in
 * plain the stars are hidden and the pair moves to 136, nearer the middle of the 440.
 */
export const AbyssStarProRenderSkin = {
  w: 440,
  h: 28,
  kids: [
    {
      is: 'group',
      id: 'grpPro',
      kids: [
        { ...caption, id: 'lblName' },
        { ...value, id: 'lblValue', x: 100 },
      ],
    },
    { is: 'group', id: 'starGrp', x: 240, kids: [{ ...value, id: 'txtStar', color: COLOR.good }] },
  ],
  states: { starred: { grpPro: { x: 30 } }, plain: { grpPro: { x: 136 }, starGrp: { visible: false } } },
} as const satisfies SkinData;

/**
 * Leaves out x and colour, so that the two levels can stand on either side of the arrow and the
 * next one can turn green.
 */
const starLabel = { ...value, y: 106, size: 26, bold: true } as const;

/**
 * The fill of the bar is inset by 6 on its four sides (6 + 342 + 6 = 354), so a full bar is 342
 * wide, not 354. Six material cells of 76 with gaps of 8 and padding of 4 take 504 of the
 * scroller's 508; a wider cell needs fewer columns. boxEmpty covers the same area as the well
 * behind the materials. boxAddExp comes last, over the rest, and ignores touches so that it blocks
 * nothing below.
 */
export const AbyssEquipStarOperateSkin = {
  w: 568,
  h: 790,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 790 },
    { is: 'image', src: 'color_0_png', x: 36, y: 90, w: 106, h: 106 },
    { is: 'image', id: 'imgIcon', x: 51, y: 103, w: 76, h: 76 },
    { ...starLabel, id: 'lblCurLv', x: 170 },
    { is: 'image', src: 'jw_icn_jt02_png', x: 242, y: 106, w: 36, h: 28 },
    { ...starLabel, id: 'lblNextLv', x: 296, color: COLOR.good },
    { ...caption, id: 'lblMax', right: 42, y: 112, size: 18 },
    {
      is: 'group',
      id: 'boxProgress',
      x: 168,
      y: 154,
      w: 354,
      h: 30,
      kids: [
        { is: 'image', src: 'sysz_bar_01_png', w: 354, h: 30, grid: [16, 8, 60, 14] },
        { is: 'image', id: 'imgProgress', src: 'sysz_bar_02_png', x: 6, y: 6, w: 342, h: 18, grid: [9, 4, 60, 10] },
        { ...onPicture, id: 'lblProgress', cx: 0, cy: 0, size: 18 },
      ],
    },
    { ...well, x: 22, y: 208, w: 524, h: 156 },
    {
      is: 'group',
      x: 22,
      y: 208,
      w: 524,
      h: 156,
      kids: [{ is: 'list', id: 'lstPro', cx: 0, cy: 0, layout: 'column', gap: 8, rowClass: 'AbyssLvlStarProRender' }],
    },
    { ...caption, text: '点击或长按选择吞噬材料', cx: 0, y: 376 },
    { ...well, x: 22, y: 408, w: 524, h: 276 },
    {
      is: 'scroller',
      x: 32,
      y: 414,
      w: 508,
      h: 264,
      kids: [{ is: 'list', id: 'lstItem', layout: 'tile', columns: 6, gap: [8, 8], padding: 4, rowClass: 'GridEquipCountRender', virtual: true }],
    },
    { is: 'group', id: 'boxEmpty', x: 22, y: 408, w: 524, h: 276, kids: [{ ...note, text: '暂无可吞噬的材料', cx: 0, cy: 0 }] },
    { ...plainButton, id: 'btnKeyAdd', label: '一键添加', x: 100, y: 698 },
    { ...button, id: 'btnUp', label: '升星', x: 314, y: 698 },
    { is: 'group', id: 'boxAddExp', x: 168, y: 76, w: 354, h: 64, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;

/**
 * grpAdd gets no x here. Within it the arrow is 20 wide and lblAdd starts at 24, so the two stay 4
 * apart wherever the group is put.
 */
export const AbyssLvlStarProRenderSkin = {
  w: 320,
  h: 26,
  kids: [
    { ...caption, id: 'lblName' },
    { ...value, id: 'lblValue', x: 104 },
    {
      is: 'group',
      id: 'grpAdd',
      kids: [
        { is: 'image', src: 'js_icn_jt_png', w: 20, h: 20 },
        { ...value, id: 'lblAdd', x: 24, color: COLOR.good },
      ],
    },
  ],
} as const satisfies SkinData;
