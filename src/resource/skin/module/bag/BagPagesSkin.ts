/*
 * Lays out two pages of the bag and the cell that their lists show. Both pages share the ground,
 * the tiled list and the text for an empty bag. In the equipment page, the state `wide` lowers the
 * ground and the scroller by 56 each, the height of `optionView`, so the cells take over that
 * strip when it is not shown.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/**
 * The pages add `top` and `bottom`; the scroller has to stay 6 inside both.
 */
const panel = { is: 'image', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], left: 12, right: 12 } as const;
/**
 * Five cells and four gaps take 5 * 90 + 4 * 27 = 558. With 15 at the left that is 573 of the
 * scroller's 588, which leaves 15 at the right too. `cellW` and `cellH` must match the size of
 * `BagGridItemSkin`.
 */
const cells = {
  is: 'list',
  id: 'lstItem',
  layout: 'tile',
  columns: 5,
  cellW: 90,
  cellH: 108,
  gap: [27, 3],
  padding: [10, 0, 0, 15],
  rowClass: 'BagGridItemView',
  virtual: true,
} as const;
/**
 * Starts hidden in both pages, so it doesn't flash before the items are known.
 */
const none = { is: 'label', id: 'lblNone', text: '当前背包为空', cx: 0, size: 22, color: COLOR.quiet } as const;

/** The player's items. */
export const BagItemSkin = {
  w: 640,
  h: 947,
  kids: [
    { ...panel, top: 134, bottom: 12 },
    { is: 'scroller', id: 'scroller', left: 26, right: 26, top: 140, bottom: 18, kids: [cells] },
    { ...none, top: 480, visible: false },
  ],
} as const satisfies SkinData;

/** The page for equipment or treasures: cells, actions for all items, and a strip that selects the kind. */
export const BagEquipSkin = {
  w: 640,
  h: 947,
  kids: [
    { ...panel, id: 'imgPanel', top: 134, bottom: 126 },
    { is: 'scroller', id: 'scroller', left: 26, right: 26, top: 140, bottom: 132, kids: [cells] },
    { ...none, top: 440, visible: false },
    { is: 'BagOptionView', id: 'optionView', left: 12, right: 12, bottom: 66, h: 56 },
    { is: 'BagBtnView', id: 'btnView', left: 12, right: 12, bottom: 8, h: 54 },
  ],
  states: { panel: {}, wide: { imgPanel: { bottom: 70 }, scroller: { bottom: 76 } } },
} as const satisfies SkinData;

/**
 * Lies along the lower edge of the cell, from y 89 to 109.
 */
const BAR = { w: 90, h: 20, x: 0, y: 89 } as const;

/**
 * The red dot reaches 6 beyond the cell at the top and right, since 72 + 24 = 96. The gaps of the
 * list leave room for it.
 */
export const BagGridItemSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'GridItemView', id: 'itemView' },
    {
      is: 'group',
      id: 'BoxCollect',
      ...BAR,
      visible: false,
      kids: [
        { is: 'image', src: 'ghrw_bar_ac_png', w: 90, h: 20, grid: [3, 2, 25, 16] },
        { is: 'image', id: 'imgBar', src: 'ghrw_bar_z_png', w: 90, h: 20, grid: [5, 6, 17, 5] },
        { is: 'label', id: 'lblCount', cx: 0, cy: 0, size: 16, bold: true, color: COLOR.white, stroke: 1.6 },
      ],
    },
    { is: 'image', id: 'imgWeared', src: 'bb_bq_cdz_png', x: 0, y: 0, visible: false },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', w: 24, h: 24, x: 72, y: -6, visible: false },
  ],
} as const satisfies SkinData;
