/*
 * Lays out two crafting pages that share one workshop: a two-column list of products on the left
 * and a bench with the selected result on the right. Each page spreads the workshop between its
 * own row of choices and its own materials. The workshop fixes the ids of the list, the empty
 * note, the result and the button, so both pages expose those under the same names.
 */
import type { ListProps, SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, well } from '#skin/common/pieces';
import { bench, choice, chosenFrame, composeButton, dot, materialCell, note, page } from './parts.ts';

/**
 * The ids go in by position: ground, icon, overlay, name, count box, count label. Swapping two
 * still compiles but puts an id on the wrong part.
 */
export const GodEauipComposeItemRenderSkin = materialCell('img_bg', 'img_icon', 'img_chip', 'lbl_name', 'group_count', 'lbl_count') satisfies SkinData;
export const ComposeGodJewelryItemSkin = GodEauipComposeItemRenderSkin;

/**
 * Width and height must match cellW and cellH of list_items in the workshop. Two cells, the 16
 * between them and 11 at each side fill the scroller: 11 + 90 + 16 + 90 + 11 = 218.
 */
export const GodEquipTuZhiGridRenderSkin = { w: 90, h: 112, kids: [{ is: 'GridItemView', id: 'gridItem' }, chosenFrame] } as const satisfies SkinData;

export const ComposeGodJewelryMaterialRenderSkin = {
  w: 90,
  h: 112,
  kids: [
    { is: 'GridItemView', id: 'composeItem' },
    chosenFrame,
    { is: 'image', id: 'imgWeared', src: 'bb_bq_cdz_png', x: 0, y: 0, visible: false },
    { ...dot, id: 'img_red', x: 74, y: -4 },
  ],
} as const satisfies SkinData;

/**
 * Four tags with the gap of 6 take 4 * 146 + 3 * 6 = 602 of the 616 wide page area; a fifth would
 * run off the page.
 */
export const ComposeGodJewelryTagSkin = {
  w: 146,
  h: 48,
  kids: [...choice, { ...onPicture, id: 'lbl_name', cx: 0, cy: 0 }, { ...dot, id: 'img_red', right: 0, y: 0 }],
} as const satisfies SkinData;

/**
 * Each page adds the id and the row class. Choices 48 high end at 184, which leaves 12 above the
 * workshop at 196.
 */
const choices = { is: 'list', layout: 'row', gap: 6, x: 12, y: 136 } as const;
/** How far the middle of the bench lies to the right of the middle of the page. */
const MIDDLE = 112;

/** The list of what can be made, and beside it the bench with the selected item. */
const workshop = <const R extends NonNullable<ListProps['rowClass']>>(rowClass: R, none: string) =>
  [
    { ...well, x: 8, w: 222, top: 196, bottom: 6 },
    {
      is: 'scroller',
      x: 10,
      w: 218,
      top: 200,
      bottom: 10,
      horizontal: 'off',
      kids: [
        { is: 'list', id: 'list_items', rowClass, layout: 'tile', columns: 2, cellW: 90, cellH: 112, gap: [16, 10], padding: [10, 0, 0, 11], virtual: true },
      ],
    },
    { is: 'group', id: 'group_none', x: 8, w: 222, top: 196, bottom: 6, touch: false, kids: [{ ...note, text: none }] },
    { ...bench, top: 196 },
    { is: 'group', id: 'group_effectBg', cx: MIDDLE, y: 280, w: 90, h: 90, touch: false },
    { is: 'group', id: 'group_composeItem', x: 432, y: 325, w: 90, h: 90, ax: 45, ay: 45, kids: [{ is: 'GridTipsItemView', id: 'item_result' }] },
    { ...composeButton, cx: MIDDLE, y: 720 },
  ] as const;

export const GodEquipMaterialComposeSkin = {
  ...page,
  kids: [
    { ...choices, id: 'list_quality', rowClass: 'GodEquipTypeRender' },
    ...workshop('GodEquipTuZhiGridRender', '材料不足\n暂无可合成的物品'),
    { is: 'list', id: 'list_materials', layout: 'row', gap: 12, cx: MIDDLE, y: 470, rowClass: 'GodEauipComposeItemRender' },
  ],
} as const satisfies SkinData;

const cell = { is: 'ComposeGodJewelryItemView' } as const;

/**
 * The materials are three fixed cells here, not a list. With their gaps they take 3 * 116 + 2 * 12
 * = 372, inside the 392 wide bench.
 */
export const ComposeGodJewelrySkin = {
  ...page,
  kids: [
    { ...choices, id: 'list_tags', rowClass: 'ComposeGodJewelryTagRender' },
    ...workshop('ComposeGodJewelryMaterialRender', '暂无首饰配方'),
    {
      is: 'group',
      layout: 'row',
      gap: 12,
      cx: MIDDLE,
      y: 470,
      kids: [
        { ...cell, id: 'item0' },
        { ...cell, id: 'item1' },
        { ...cell, id: 'item2' },
      ],
    },
    { ...onPicture, id: 'lbl_successRate', color: COLOR.caption, cx: MIDDLE, y: 664 },
  ],
} as const satisfies SkinData;
