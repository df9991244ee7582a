import type { SkinData } from '#engine';
import { gain, name, onPicture, upArrow, value, well } from '#skin/module/goddess/parts';

/** The middle of the ring, in its group. */
const MIDDLE = { x: 320, y: 264 };
const CELL = { w: 103, h: 107 };
const cell = <N extends string>(id: N, dx: number, dy: number) =>
  ({ is: 'StrengItemView', id, x: MIDDLE.x + dx - CELL.w / 2, y: MIDDLE.y + dy - CELL.h / 2 }) as const;
/** A disc that turns about the middle. */
const disc = <N extends string>(id: N, src: string, size: number, alpha: number) =>
  ({ is: 'image', id, src, ...MIDDLE, w: size, h: size, ax: size / 2, ay: size / 2, alpha, touch: false }) as const;

/** The eight parts of the equipment around the one whose turn it is, and what its next level takes and gives. */
export const StrengEquipSkin = {
  w: 640,
  h: 909,
  kids: [
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 190,
      bottom: 226,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'boxRing',
          cx: 0,
          cy: 0,
          w: 640,
          h: 450,
          through: true,
          kids: [
            disc('imgD0', 'fm_zhen_dz_png', 520, 0.55),
            disc('imgD1', 'scene_circle_png', 250, 0.8),
            cell('equip1', 235, 125),
            cell('equip2', 255, 0),
            cell('equip3', -235, 125),
            cell('equip4', -235, -125),
            cell('equip5', 235, -125),
            cell('equip6', 110, -210),
            cell('equip7', -255, 0),
            cell('equip8', -110, -210),
            { is: 'StrengItemView', id: 'item_center', ...MIDDLE, ax: CELL.w / 2, ay: CELL.h / 2, scale: 1.25 },
            {
              is: 'group',
              id: 'boxName',
              cx: 0,
              y: 356,
              w: 250,
              h: 36,
              touchKids: false,
              kids: [
                { ...well, left: 0, right: 0, top: 0, bottom: 0 },
                { ...value, id: 'lblName', cx: 0, cy: 0 },
              ],
            },
            { ...onPicture, id: 'lblSumLvl', cx: 0, y: 404 },
          ],
        },
      ],
    },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 138, isShowDatail: false },
    { is: 'MasterItemView', id: 'masterView', x: 14, y: 196 },
    {
      is: 'group',
      left: 12,
      right: 12,
      bottom: 8,
      h: 212,
      kids: [
        { ...well, x: 0, y: 0, w: 372, h: 176 },
        { ...well, x: 380, y: 0, w: 236, h: 176 },
        { is: 'list', id: 'lstProp', x: 18, y: 18, layout: 'column', gap: 12, rowClass: 'ForgePropRender' },
        {
          is: 'group',
          id: 'boxUp',
          x: 380,
          y: 0,
          w: 236,
          h: 176,
          kids: [
            { is: 'CostItemView', id: 'costItem', cx: 0, y: -24, scale: 1.15 },
            { is: 'ScaleButton', id: 'btn_oper', skin: 'Button1Skin', w: 159, h: 59, cx: 0, y: 106 },
          ],
        },
        { is: 'group', id: 'maxView', left: 0, right: 0, y: 180, h: 28, touchKids: false, kids: [{ ...gain, id: 'maxTxt', size: 18, cx: 0, cy: 0 }] },
      ],
    },
  ],
} as const satisfies SkinData;

/** A part of the equipment with its level. */
export const StrengItemSkin = {
  ...CELL,
  touchKids: false,
  kids: [
    { is: 'image', src: 'dz_qh_bg_03_png', cx: 0, cy: 0, w: 96, h: 96 },
    { is: 'image', id: 'imgBg', cx: 0, cy: 0, w: 80, h: 80 },
    { is: 'image', id: 'imgPart', cx: 0, cy: 0, w: 56, h: 56 },
    { is: 'image', id: 'imgIcon', cx: 0, cy: 0, w: 70, h: 70 },
    {
      is: 'group',
      id: 'boxLv',
      cx: 0,
      y: 72,
      w: 76,
      h: 24,
      kids: [
        { is: 'image', src: 'icn_djk_sld_png', left: 0, right: 0, top: 0, bottom: 0, grid: [31, 6, 11, 7] },
        { is: 'label', id: 'lblLv', size: 20, bold: true, stroke: 1.6, right: 6, cy: 0 },
      ],
    },
    {
      is: 'group',
      id: 'boxSelect',
      ...CELL,
      visible: false,
      kids: [
        { is: 'image', src: 'dz_qh_bg_xz_png', left: 0, right: 0, top: 0, bottom: 0 },
        // Turning about the middle of the cell, it points to the middle of the ring.
        { is: 'image', id: 'imgArrow', src: 'js_icn_jt_png', x: CELL.w / 2, y: CELL.h / 2, w: 30, h: 30, ax: 15, ay: 82 },
      ],
    },
  ],
} as const satisfies SkinData;

/** An attribute with what the next level adds. */
export const ForgePropRenderSkin = {
  w: 340,
  h: 26,
  kids: [
    { ...name, id: 'lblProp', cy: 0 },
    { ...value, id: 'lblValue', x: 96, cy: 0 },
    {
      is: 'group',
      id: 'grpAdd',
      x: 226,
      h: 26,
      kids: [
        { ...upArrow, cy: 0 },
        { ...gain, id: 'lblAdd', x: 26, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;
