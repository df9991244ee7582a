/*
 * Lays out a page with an altar and a control panel, and the round cell for one attribute. The
 * altar stacks discs, the current equipment, the combat number and three attribute cells between
 * two columns of parts. In the panel, `boxRefine`, `boxProp` and `boxStage` fill the same space
 * and none is hidden here, so the page's code has to show the one that fits the state.
 */
import type { SkinData } from '#engine';
import { onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * The common centre of the discs, the current equipment and the attribute cells. It lies 4 px
 * above half of the altar's height of 460.
 */
const MIDDLE = { x: 320, y: 226 };
/**
 * The altar, `boxDi` and each moving group have this size and, apart from the altar's own
 * centring, no offset. Coordinates built from `MIDDLE` therefore mean the same point in all of
 * them.
 */
const ALTAR = { w: 640, h: 460 } as const;
/**
 * Here x and y are the centre, because the anchor is half the size; a disc of 420 spans x 110 to
 * 530. The discs need no touch setting of their own, as `boxDi` turns touches off for its kids.
 */
const disc = <N extends string>(id: N, src: string, size: number, alpha: number) =>
  ({ is: 'image', id, src, ...MIDDLE, w: size, h: size, ax: size / 2, ay: size / 2, alpha }) as const;
/** A part of the equipment: 1 to 4 stand at the left, 5 to 8 at the right. */
const part = <N extends number>(n: N) => ({ is: 'RoleEquipItemView', id: `equip${n}`, x: n <= 4 ? 15 : 535, y: 20 + 112 * ((n - 1) % 4) }) as const;
/** The parts that move together when the page opens. */
const moving = <N extends number, const K extends SkinData['kids']>(n: N, ...kids: K) =>
  ({ is: 'group', id: `boxTween${n}`, ...ALTAR, touch: false, touchKids: false, kids }) as const;
/**
 * `dx` and `dy` lead from the altar's centre to the centre of the cell's circle. The 44 is half of
 * the 88 px circle and leaves out the label below it. `ring(0, 0, -160)` gives x 276 and y 22.
 */
const ring = <N extends number>(n: N, dx: number, dy: number) =>
  ({ is: 'RefinePropItemView', id: `propItem${n}`, x: MIDDLE.x - 44 + dx, y: MIDDLE.y - 44 + dy }) as const;
/**
 * Three columns, at x 36, 232 and 428.
 */
const sum = <N extends number>(n: N) => ({ ...value, id: `lblSumProp${n}`, x: 36 + 196 * n, y: 12 }) as const;
/**
 * Gives a label and its icon as a pair, so it has to be spread into the kids. The label has the
 * same x as in `sum`, and both panels start 12 px from the left, so a new value stands in the
 * column of its total. The icon ends at 8 + 22 = 30, 6 px before the text.
 */
const change = <N extends number>(n: N) =>
  [
    { ...value, id: `lblProp${n}`, x: 36 + 196 * n, y: 12 },
    { is: 'image', id: `imgProp${n}`, x: 8 + 196 * n, y: 13, w: 22, h: 22 },
  ] as const;
/**
 * Spread before the other keys, so that a use can replace a default, as `btnCancle` does with its
 * skin.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, y: 92 } as const;
/**
 * The uses write `y: 52` after the spread, and the later key wins.
 */
const cost = { is: 'CostItem2View', y: 44 } as const;

export const RefineEquipSkin = {
  w: 640,
  h: 905,
  kids: [
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 200,
      bottom: 238,
      through: true,
      kids: [
        {
          is: 'group',
          ...ALTAR,
          cy: 0,
          through: true,
          kids: [
            {
              is: 'group',
              id: 'boxDi',
              ...ALTAR,
              touch: false,
              touchKids: false,
              kids: [
                disc('imgBg0', 'fm_zhen_dz_png', 420, 0.6),
                disc('imgBg1', 'fm_zhen_dz_png', 250, 0.5),
                disc('imgBg2', 'expdian_png', 240, 0.4),
                disc('imgBg3', 'scene_circle_png', 180, 0.8),
              ],
            },
            moving(0, { is: 'RoleEquipItemView', id: 'curEquip', x: MIDDLE.x - 45, y: MIDDLE.y - 45 }),
            moving(1, { is: 'bitmapLabel', id: 'fntCombat', font: 'js_numb_fnt', cx: 0, y: 392 }),
            moving(2, ring(0, 0, -160)),
            moving(3, ring(1, -140, 90)),
            moving(4, ring(2, 140, 90)),
            part(1),
            part(2),
            part(3),
            part(4),
            part(5),
            part(6),
            part(7),
            part(8),
          ],
        },
      ],
    },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 138, isShowDatail: false },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 24, y: 138 },
    { is: 'group', left: 12, right: 12, bottom: 182, h: 48, kids: [{ ...well, ...whole }, sum(0), sum(1), sum(2)] },
    {
      is: 'group',
      left: 12,
      right: 12,
      bottom: 8,
      h: 166,
      kids: [
        { ...well, ...whole },
        {
          is: 'group',
          id: 'boxRefine',
          ...whole,
          kids: [
            { ...cost, id: 'costOne', cx: -140, y: 52 },
            { ...cost, id: 'costTen', cx: 140, y: 52 },
            { ...button, id: 'btnOne', label: '附魔一次', cx: -140 },
            { ...button, id: 'btnTen', label: '附魔十次', cx: 140 },
            { is: 'checkBox', id: 'boxRed', skin: 'CheckBox1Skin', label: '材料足够时提醒', x: 220, y: 10 },
          ],
        },
        {
          is: 'group',
          id: 'boxProp',
          ...whole,
          kids: [
            ...change(0),
            ...change(1),
            ...change(2),
            { is: 'image', id: 'imgAddProp', x: 204, y: 53, w: 22, h: 22 },
            { ...value, id: 'lblAddProp', bold: true, x: 232, y: 52 },
            { ...button, id: 'btnCancle', skin: 'Button4Skin', label: '放弃', cx: -140 },
            { ...button, id: 'btnSure', label: '保留', cx: 140 },
          ],
        },
        {
          is: 'group',
          id: 'boxStage',
          ...whole,
          kids: [
            { ...value, text: '属性已达本阶上限，突破后可继续附魔', cx: 0, y: 14 },
            { ...cost, id: 'costStage', cx: 0, y: 52 },
            { ...button, id: 'btnSatge', label: '突破', cx: 0 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The same picture lies twice at the bottom, first at a quarter of its opacity. Where the upper
 * one, `imgBg`, is hidden or cut, the faint one still shows the full circle. `boxMc` is an empty
 * group with its origin at the circle's centre.
 */
export const RefinePropItemSkin = {
  w: 88,
  h: 105,
  kids: [
    { is: 'image', src: 'fm_bar_01_png', w: 88, h: 88, alpha: 0.25 },
    { is: 'image', id: 'imgBg', src: 'fm_bar_01_png', w: 88, h: 88 },
    { is: 'group', id: 'boxMc', x: 44, y: 44 },
    { is: 'image', id: 'imgIcon', x: 19, y: 19, w: 50, h: 50 },
    { ...onPicture, id: 'lblProp', size: 18, cx: 0, y: 86 },
  ],
} as const satisfies SkinData;
