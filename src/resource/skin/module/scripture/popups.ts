/*
 * Builds the popups for learning, browsing and composing books out of a few shared blocks. The
 * helpers take a y or a height, and the skins stack their results from top to bottom with fixed
 * numbers, so making one block taller means moving the blocks below it. A shelf holds four cells
 * of 110 px and three gaps of 6 px, 458 in all, within its 460 px scroller.
 */
import type { SkinData } from '#engine';
import { caption, rowGround, value, well } from '#skin/common/pieces';

/**
 * The height repeats the h of the skin that uses it, so the two must change together.
 */
const popup = (title: string, h: number) => ({ is: 'PopupBackPlaneView', id: 'bgView', title, w: 544, h }) as const;

/** Rows of four books in a well. */
const shelf = <const Id extends string, const R extends 'ScripturesRender' | 'SComposeRender'>(id: Id, rowClass: R, y: number, h: number) =>
  ({
    is: 'group',
    x: 22,
    y,
    kids: [
      { ...well, w: 500, h },
      { is: 'scroller', x: 21, y: 8, w: 460, h: h - 16, horizontal: 'off', kids: [{ is: 'list', id, layout: 'tile', columns: 4, gap: [6, 20], rowClass }] },
    ],
  }) as const;

/** What the selected book does. */
const description = (y: number) =>
  ({
    is: 'group',
    x: 22,
    y,
    w: 500,
    h: 116,
    kids: [
      rowGround,
      { ...caption, id: 'lblName', text: '圣典名称', size: 22, bold: true, stroke: 2, x: 22, y: 16 },
      { ...value, id: 'lblDesc', x: 22, y: 50, w: 456, lineSpacing: 6, wrap: true },
    ],
  }) as const;

/**
 * Hangs from the bottom edge, so it follows a change of the popup's height while the blocks above
 * stay put.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', cx: 0, bottom: 32, w: 154, h: 60 } as const;

/**
 * The shelf ends at 84 + 324 = 408, the description runs from 418 to 534, and the button starts at
 * 640 - 32 - 60 = 548.
 */
export const ScripturesLearnSkin = {
  w: 544,
  h: 640,
  kids: [popup('sd_title_sdxx_png', 640), shelf('lstItem', 'ScripturesRender', 84, 324), description(418), { ...button, id: 'btnLearn', label: '学习' }],
} as const satisfies SkinData;

/**
 * The two shelves need different list ids because they stand in one skin. A height of 274 leaves
 * 258 px to scroll in, just enough for two rows of 118 with a gap of 20.
 */
export const ScripturesInfoSkin = {
  w: 544,
  h: 850,
  kids: [
    popup('sd_title_sdtj_png', 850),
    { ...caption, text: '普通圣典', bold: true, cx: 0, y: 84 },
    shelf('lstItem1', 'ScripturesRender', 110, 274),
    { ...caption, text: '高级圣典', bold: true, cx: 0, y: 394 },
    shelf('lstItem2', 'ScripturesRender', 420, 274),
    description(704),
  ],
} as const satisfies SkinData;

/** A frame, and over it the cell that shows a book. */
const place = <const Id extends string>(id: Id, x: number, y: number) =>
  ({
    is: 'group',
    x,
    y,
    kids: [
      { is: 'image', src: 'color_0_png', x: 13, y: 6, w: 84, h: 84 },
      { is: 'ScripturesRender', id },
    ],
  }) as const;

/**
 * The result and item2 share x 217, which puts their frames at 217 + 13 + 42 = 272, the middle of
 * the popup. item1 and item3 stand 140 px to either side. emptyView lies within the shelf's area,
 * so it takes the place of the books when there are none.
 */
export const ScripturesComposeSkin = {
  w: 544,
  h: 780,
  kids: [
    popup('sd_title_sdhc_png', 780),
    { is: 'image', src: 'panel_fz01_png', x: 142, y: 92, w: 260, h: 260, alpha: 0.4, touch: false },
    place('itemResult', 217, 90),
    place('item1', 77, 226),
    place('item2', 217, 226),
    place('item3', 357, 226),
    { ...caption, text: '选择任意三本圣典，随机合成一本新的圣典', size: 18, cx: 0, y: 364 },
    shelf('lstItem', 'SComposeRender', 394, 280),
    { is: 'MaxLimitView', id: 'emptyView', maxDesc: '背包中没有圣典', cx: 0, y: 510 },
    { ...button, id: 'btnCompose', label: '合成' },
    { is: 'group', id: 'boxMc', x: 272, y: 216, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;
