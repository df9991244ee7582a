/*
 * Lays out the recipe page: a column of tags and recipes on the left, and on the right the chosen
 * recipe with its result, materials, success chance and quantity. The tags and the recipe lists go
 * into boxTag, which is empty here and filled by code. Shared looks such as bench, choice and
 * materialCell come from the parts module, so a change there reaches this page too.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';
import { bench, choice, dot, materialCell, note, page } from './parts.ts';

/**
 * Sets the width of tag, recipe row, list and scroller alike. The ground is 8 wider and shows 4 on
 * both sides, ending at 8 + 204 = 212. The bench starts at a literal 216, so a wider column also
 * needs that number and the recipe box moved.
 */
const COLUMN = 196;

/**
 * The state down changes just the colour of the text; up is empty and falls back to the base
 * values.
 */
export const ComposeTagSkin = {
  w: COLUMN,
  h: 54,
  kids: [
    { is: 'image', id: 'iconDisplay', src: 'hc_panel_zbt01_png', w: COLUMN, h: 54 },
    { ...onPicture, id: 'labelDisplay', size: 22, bold: true, color: COLOR.text, cx: 0, cy: 0 },
    { ...dot, id: 'imgRed', right: 4, y: 4 },
  ],
  states: { up: {}, down: { labelDisplay: { color: COLOR.highlight } } },
} as const satisfies SkinData;

/**
 * Ground and mark use the same insets, so the mark covers the ground exactly. The 3 above and
 * below make a visible gap of 6 between rows, although the list's own gap is 0. The mark is taken
 * from choice by index, so the order in that array matters here.
 */
export const ComposeItemRenderSkin = {
  w: COLUMN,
  h: 64,
  kids: [
    { ...rowGround, left: 8, right: 8, top: 3, bottom: 3 },
    { ...choice[1], left: 8, right: 8, top: 3, bottom: 3 },
    { ...onPicture, id: 'lblName', bold: true, cx: 0, cy: 0 },
    { ...dot, id: 'imgRed', right: 8, y: 4 },
  ],
} as const satisfies SkinData;

/**
 * The height shows 352 / 64 = 5.5 rows, so with six or more recipes the last visible one is cut in
 * half and the rest is scrolled to.
 */
export const ComposeItemListSkin = {
  w: COLUMN,
  h: 352,
  kids: [
    {
      is: 'scroller',
      id: 'itemScroller',
      x: 0,
      w: COLUMN,
      top: 0,
      bottom: 0,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstItem', layout: 'column', gap: 0, rowClass: 'ComposeItemRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Its size must equal cellW and cellH of lstSmall. Four of them with gaps of 2 take 414 of the 416
 * in the recipe box.
 */
export const ComposeSmallRenderSkin = { w: 102, h: 44, kids: [...choice, { ...onPicture, id: 'lblName', size: 15, cx: 0, cy: 0 }] } as const satisfies SkinData;

/**
 * The ids are handed over by position, so their order must match the parameters of materialCell.
 */
export const ComposeItemSkin = materialCell('imgBg', 'imgIcon', 'imgChip', 'lblName', 'boxCount', 'lblCount') satisfies SkinData;

/**
 * The three slots start at the same centre, so code has to spread them to suit the number of
 * materials. Side by side they need 3 * 116 = 348 of the 416 available.
 */
const material = <const N extends number>(n: N) =>
  ({ is: 'group', id: `boxItem${n}`, cx: 0, y: 322, w: 116, h: 142, kids: [{ is: 'ComposeMaterialItemView', id: `material${n}` }] }) as const;
/**
 * Shared by minus and plus, which flank the quantity with gaps of 6: 36 to 80, the field from 86
 * to 196, then 202 to 246.
 */
const step = { is: 'ScaleButton', y: 554, w: 44, h: 44 } as const;

/** The accordion of recipes, and beside it the one that is chosen. */
export const ComposeSkin = {
  ...page,
  kids: [
    { ...well, x: 8, w: COLUMN + 8, top: 134, bottom: 6 },
    { is: 'scroller', id: 'ScrollerTag', x: 12, w: COLUMN, top: 140, bottom: 12, horizontal: 'off', kids: [{ is: 'group', id: 'boxTag' }] },
    { is: 'image', id: 'imgArrow', src: 'xsyd_ydjt_png', x: 94, bottom: 8, w: 32, h: 32, touch: false, visible: false },
    { ...bench, x: 216, w: 416, top: 134 },
    { ...note, id: 'lblNone', text: '没有可用的合成配方', cx: 104, visible: false },
    {
      is: 'group',
      id: 'boxRecipe',
      x: 216,
      cy: 64,
      w: 416,
      h: 700,
      kids: [
        { is: 'list', id: 'lstSmall', layout: 'tile', columns: 4, cellW: 102, cellH: 44, gap: [2, 4], x: 1, y: 8, rowClass: 'ComposeSmallRender' },
        { is: 'group', id: 'boxName', cx: 0, y: 88, w: 300, h: 36, kids: [{ ...onPicture, id: 'lblName', size: 24, bold: true, cx: 0, cy: 0 }] },
        { is: 'group', id: 'boxMc0', x: 163, y: 172, w: 90, h: 90, touch: false },
        { is: 'GridTipsItemView', id: 'composeItem', x: 163, y: 172 },
        { is: 'group', id: 'boxMc1', x: 0, y: 290, w: 416, h: 20, touch: false },
        material(0),
        material(1),
        material(2),
        { is: 'group', id: 'boxBack', cx: 0, y: 472, w: 400, h: 30, kids: [{ ...onPicture, id: 'lblItem', size: 18, color: COLOR.caption, cx: 0, cy: 0 }] },
        { ...onPicture, ...caption, id: 'lblSucP', cx: 0, y: 512 },
        { ...step, id: 'btnSub', skin: 'ButtonJianSkin', x: 36 },
        {
          is: 'group',
          x: 86,
          y: 554,
          w: 110,
          h: 44,
          kids: [
            { ...well, w: 110, h: 44 },
            { ...value, id: 'lblCount', size: 22, cx: 0, cy: 0 },
          ],
        },
        { ...step, id: 'btnAdd', skin: 'ButtonJiaSkin', x: 202 },
        { is: 'ScaleButton', id: 'btnMax', skin: 'Button4Skin', label: '最大', x: 260, y: 551 },
        { is: 'ScaleButton', id: 'btnCompose', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '合 成', cx: 0, y: 622 },
      ],
    },
  ],
} as const satisfies SkinData;
