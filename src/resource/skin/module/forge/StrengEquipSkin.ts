/*
 * Lays out the strengthening page, with a ring of eight cells around a larger one, and the cell
 * itself. The helpers compute the positions from `MIDDLE` when the module loads. The ornament is
 * split into the layers `box0` to `box7`, which have the ring's size and no offset, so one set of
 * coordinates serves them all and each can be moved as a whole. They are listed before the cells,
 * so they lie below them, and they take no touches. In the bottom panel, `cy: -53` puts the middle
 * of the attribute list at 240 / 2 - 53 = 67, the middle of the 134 px well.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, value, well } from '#skin/common/pieces';

/** The middle of the ring, in its group. */
const MIDDLE = { x: 320, y: 264 };
/**
 * The size of one cell, used for its skin, its selection frame, its place in the ring and the
 * anchor of `item_center`, so a change here reaches them all. The arrow in the frame depends on it
 * too: its pivot is the cell's middle (51.5, 53.5), and `ay: 82` holds the picture away from that
 * pivot. Unrotated, it spans y -28.5 to 1.5, just above the cell, and a rotation swings it around
 * the cell on a circle.
 */
const CELL = { w: 103, h: 107 };
/**
 * `dx` and `dy` lead from the ring's centre to the cell's centre, and half the cell is taken off
 * to get the corner. `equip1` lands at (158.5, 0.5), just inside the top of the group, and
 * `equip5` ends at 335.5 + 107 = 442.5 of 450, so there is little room for larger offsets.
 * `item_center` uses an anchor instead: it is scaled by 1.25, and without the anchor it would grow
 * to the right and downwards, away from the middle.
 */
const cell = <N extends string>(id: N, dx: number, dy: number) =>
  ({ is: 'StrengItemView', id, x: MIDDLE.x + dx - CELL.w / 2, y: MIDDLE.y + dy - CELL.h / 2 }) as const;
/** A disc that turns about the middle. */
const disc = <N extends string>(id: N, src: string, size: number, alpha: number) =>
  ({ is: 'image', id, src, ...MIDDLE, w: size, h: size, ax: size / 2, ay: size / 2, alpha, touch: false }) as const;
/** A layer of the ring's ornament. */
const layer = <N extends string, const K extends SkinData['kids']>(id: N, ...kids: K) =>
  ({ is: 'group', id, w: 640, h: 450, touch: false, touchKids: false, kids }) as const;
/** A turning circle, of which the page only shows the left or the right half. */
const fan = <N extends 0 | 1 | 2 | 3>(n: N, size: number, alpha: number) =>
  ({
    is: 'group',
    id: `boxZ${n}`,
    x: MIDDLE.x - size / 2,
    y: MIDDLE.y - size / 2,
    w: size,
    h: size,
    kids: [{ ...disc(`imgZ${n}`, 'scene_circle_png', size, alpha), x: size / 2, y: size / 2 }],
  }) as const;
/** One of fifteen lights around the middle. */
const light = <N extends number>(n: N) => {
  // Neighbouring lights are 24 degrees apart. Sine for x and minus cosine for y make light 0 stand
  // at the top, at (320, 116), and the others follow clockwise, since y grows downwards; light 5,
  // at 120 degrees, stands at about (448, 338). The computed x and y have to come after the
  // spread, because `disc` already sets both to the middle. The divisor belongs to the indexes 0
  // to 14 in `box4`: an index of 15 would fall on light 0 again, and a different number of lights
  // needs a different divisor.
  const angle = (2 * Math.PI * n) / 15;
  return { ...disc(`imgW${n}`, 'expdian_png', 22, 1), x: MIDDLE.x + 148 * Math.sin(angle), y: MIDDLE.y - 148 * Math.cos(angle) } as const;
};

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
      bottom: 262,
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
            layer('box0', disc('imgD0', 'fm_zhen_dz_png', 470, 0.55)),
            layer('box1', fan(0, 390, 0.18), fan(1, 390, 0.18)),
            layer('box2', disc('imgD1', 'fm_zhen_dz_png', 300, 0.5)),
            layer('box3', fan(2, 250, 0.8), fan(3, 250, 0.8)),
            layer(
              'box4',
              light(0),
              light(1),
              light(2),
              light(3),
              light(4),
              light(5),
              light(6),
              light(7),
              light(8),
              light(9),
              light(10),
              light(11),
              light(12),
              light(13),
              light(14),
            ),
            layer('box5', { ...disc('imgS0', 'expdian_png', 64, 1), x: MIDDLE.x - 112 }, { ...disc('imgS1', 'expdian_png', 64, 1), x: MIDDLE.x + 112 }),
            layer('box6', disc('imgD2', 'expdian_png', 260, 0.35), disc('imgD4', 'scene_circle_png', 190, 0.6)),
            layer('box7', disc('imgD3', 'fm_zhen_dz_png', 200, 0.7)),
            cell('equip1', -110, -210),
            cell('equip2', 110, -210),
            cell('equip3', 235, -125),
            cell('equip4', 255, 0),
            cell('equip5', 235, 125),
            cell('equip6', -235, 125),
            cell('equip7', -255, 0),
            cell('equip8', -235, -125),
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
    { is: 'MasterItemView', id: 'masterView', x: 39, y: 150 },
    {
      is: 'group',
      left: 12,
      right: 12,
      bottom: 8,
      h: 240,
      kids: [
        { ...well, x: 0, y: 0, w: 616, h: 134 },
        { is: 'list', id: 'lstProp', x: 70, cy: -53, layout: 'column', gap: 5, rowClass: 'Prop2Render' },
        {
          is: 'group',
          id: 'boxUp',
          y: 138,
          w: 616,
          h: 72,
          kids: [
            { is: 'CostItemView', id: 'costItem', x: 116, y: -28 },
            { is: 'ScaleButton', id: 'btn_oper', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, cx: 0, y: 6 },
          ],
        },
        {
          is: 'group',
          id: 'maxView',
          left: 0,
          right: 0,
          y: 210,
          h: 28,
          touchKids: false,
          kids: [{ ...onPicture, id: 'maxTxt', color: COLOR.good, size: 18, cx: 0, cy: 0 }],
        },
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
