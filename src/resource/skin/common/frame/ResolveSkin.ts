/*
 * Lays out a popup for picking things from a grid to break down. `resolvePopup` takes the title,
 * the list's id, the cell class and the note for an empty list; the rest is fixed, from the
 * quality filters to the row of gains and the button.
 */
import type { ListProps, SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, value, well } from '../pieces.ts';

/**
 * Its 90 by 110 matches `cellW` and `cellH` of the list, so change them together. The check box
 * takes no touch and only shows a state that code has to set.
 */
export const SelectResolveRenderSkin = {
  w: 90,
  h: 110,
  kids: [
    { is: 'GridItemView', id: 'gridItem' },
    { is: 'checkBox', id: 'checkBox', skin: 'CheckBoxSkin', label: '', x: 58, y: -4, w: 47, h: 46, scale: 0.8, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;

/**
 * Steps 100 to the right per quality, starting at 2: quality 2 stands at x 10 and quality 6 at
 * 410. The number also forms the id, such as `select4`, so code can find a box by its quality.
 */
const qualityBox = <const Q extends number>(quality: Q, label: string) =>
  ({ is: 'checkBox', id: `select${quality}`, skin: 'CheckBox1Skin', label, x: 10 + (quality - 2) * 100, cy: 0, z: quality }) as const;
/**
 * Without `src`: the pictures of the gains are set from outside.
 */
const icon = { is: 'image', w: 32, h: 32 } as const;

/**
 * The layout of a `ResolveView`: its title, the name of its list and the class of the cells, and the note for an empty
 * list.
 */
export const resolvePopup = <const Id extends string, const R extends NonNullable<ListProps['rowClass']>>(title: string, id: Id, rowClass: R, none: string) =>
  ({
    w: 568,
    h: 790,
    kids: [
      { is: 'PopupBackPlaneView', id: 'bgView', title, w: 568, h: 790 },
      { ...well, x: 22, y: 84, w: 524, h: 506 },
      {
        is: 'scroller',
        id: 'scroller',
        x: 26,
        y: 88,
        w: 516,
        h: 498,
        kids: [{ is: 'list', id, rowClass, layout: 'tile', columns: 5, cellW: 90, cellH: 110, gap: [12, 14], padding: [8, 0, 0, 8], virtual: true }],
      },
      { is: 'group', id: 'boxEmpty', cx: 0, y: 320, kids: [{ is: 'MaxLimitView', maxDesc: none }] },
      {
        is: 'group',
        id: 'boxSelect',
        cx: 0,
        y: 598,
        w: 503,
        h: 46,
        kids: [qualityBox(2, '绿色'), qualityBox(3, '蓝色'), qualityBox(4, '紫色'), qualityBox(5, '橙色'), qualityBox(6, '红色')],
      },
      {
        is: 'group',
        id: 'boxResolve',
        cx: 0,
        y: 652,
        h: 34,
        layout: 'row',
        gap: 4,
        valign: 'middle',
        kids: [
          { ...caption, text: '可获得：' },
          { ...icon, id: 'imgIcon0' },
          { ...value, id: 'lblName0' },
          { ...value, id: 'lblDian', color: COLOR.caption },
          { ...icon, id: 'imgIcon1' },
          { ...value, id: 'lblName1' },
        ],
      },
      { is: 'ScaleButton', id: 'btnResolve', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '分解', cx: 0, y: 698 },
    ],
  }) as const;

/**
 * Checked against `SkinData` here, since `resolvePopup` itself only ends in `as const`.
 */
export const ResolveSkin = resolvePopup('分解', 'lstCells', 'SelectResolveRender', '没有可分解的物品') satisfies SkinData;
