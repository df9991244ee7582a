/*
 * Builds two fusion pages from one template, along with the skins for their slots, quality choices
 * and grid cells. Each page has a board with five material slots round a result, then a row of
 * qualities, a scrolling grid and the buttons. The two pages differ only in the class names of
 * their rows and slots and in the text for an empty grid, so a change to the template reaches
 * both.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { pickCell } from '#skin/common/cells/pickCell';
import { onPicture, well } from '#skin/common/pieces';
import { choice, composeButton, note, page } from './parts.ts';

/**
 * Five of these with the list's gap of 6 take 5 * 118 + 4 * 6 = 614, which just fits the 616 wide
 * page area. The hidden arrow ends at 58, so it hangs 10 below the button.
 */
export const GodTarotComposeTypeRenderSkin = {
  w: 118,
  h: 48,
  kids: [
    ...choice,
    { is: 'image', id: 'img_arrow', src: 'xsyd_ydjt_png', cx: 0, y: 40, w: 18, h: 18, touch: false, visible: false },
    { is: 'image', id: 'img_quality', src: 'color_2_png', x: 18, cy: 0, w: 26, h: 26 },
    { ...onPicture, id: 'lbl_quality', x: 54, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * Starts as an empty slot: the add sign shows, while the item and the remove sign are hidden. The
 * remove sign sticks out 15 to the right of the tile and 12 above it, so a clipping parent would
 * cut it.
 */
export const GodTarotComposeItemSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'image', src: 'color_0_png', w: 90, h: 90, touch: false },
    { is: 'GridTipsItemView', id: 'gridItem', visible: false },
    { is: 'image', id: 'img_add', src: 'tl_btn_+_png', x: 21, y: 21, w: 48, h: 48 },
    { is: 'image', id: 'img_remove', src: 'tl_btn_-_png', x: 65, y: -12, w: 40, h: 40, visible: false },
  ],
} as const satisfies SkinData;
/**
 * This is the same object under a second name, so an edit to either skin changes both.
 */
export const MingWenComposeItemSkin = GodTarotComposeItemSkin;

/**
 * The size must stay equal to cellW and cellH of list_tarots; five columns of 120 take 600 of the
 * scroller's 604.
 */
export const GodTarotComposeGridRenderSkin = { w: 120, h: 124, kids: pickCell } as const satisfies SkinData;
export const MingWenComposeGridRenderSkin = GodTarotComposeGridRenderSkin;

/** The middle of the board. */
const [X, Y] = [320, 312];
/**
 * Turns an offset between centres into the top left corner of a 90 wide square. For example,
 * at(-146, 94) gives x 320 - 146 - 45 = 129 and y 312 + 94 - 45 = 361.
 */
const at = (dx: number, dy: number) => ({ x: X + dx - 45, y: Y + dy - 45 });
/**
 * The anchor is half the size, so x and y name the ring's centre and rings of different sizes
 * share one middle. Without it, each ring would need its own corner worked out.
 */
const ring = <const N extends number>(n: N, src: string, size: number, alpha: number) =>
  ({ is: 'image', id: `img_di${n}`, src, alpha, x: X, y: Y, w: size, h: size, ax: size / 2, ay: size / 2, touch: false }) as const;
/**
 * No place is given, so the code that shows one of these must set it. The numbers 0 to 4 run
 * parallel to item0 to item4.
 */
const flying = <const N extends number>(n: N) => ({ is: 'GridItemView', id: `gridItem${n}`, visible: false, touch: false }) as const;
const effects = { is: 'group', ...at(0, 0), w: 90, h: 90, touch: false, touchKids: false } as const;

/**
 * The three type parameters keep the class names literal but are checked one by one, so callers
 * must take all three from the same family. group_matrials has no x or y of its own, which lets
 * its slots use the page coordinates from at. The grid's well ends 76 above the foot, and the
 * buttons reach 8 + 59 = 67, so they stay 9 clear of it.
 */
const fusionPage = <
  const Slot extends 'GodTarotComposeItemView' | 'MingWenComposeItemView',
  const Quality extends 'GodTarotComposeTypeRender' | 'MingWenCompseTypeRender',
  const Cell extends 'GodTarotComposeGridRender' | 'MingWenComposeGridRender',
>(
  is: Slot,
  quality: Quality,
  cell: Cell,
  none: string,
) =>
  ({
    ...page,
    kids: [
      { is: 'image', src: 'tlhc_bg_board_jpg', x: 12, y: 134, w: 616, h: 352, touch: false },
      ring(1, 'panel_fz01_png', 340, 0.5),
      ring(2, 'panel_fz03_png', 250, 0.5),
      ring(3, 'panel_fz01_png', 190, 0.4),
      ring(4, 'panel_fz03_png', 150, 0.8),
      { is: 'GridTipsItemView', id: 'gridItem', ...at(0, 0) },
      {
        is: 'group',
        id: 'group_matrials',
        w: 640,
        h: 486,
        through: true,
        kids: [
          { is, id: 'item0', ...at(-146, 94) },
          { is, id: 'item1', ...at(146, 94) },
          { is, id: 'item2', ...at(-146, -98) },
          { is, id: 'item3', ...at(146, -98) },
          { is, id: 'item4', ...at(0, -122) },
        ],
      },
      flying(0),
      flying(1),
      flying(2),
      flying(3),
      flying(4),
      { ...well, cx: 0, y: 410, w: 190, h: 68 },
      { ...onPicture, id: 'lbl_successRate', bold: true, color: COLOR.highlight, cx: 0, y: 416 },
      { ...onPicture, id: 'lbl_des', size: 18, cx: 0, y: 448 },
      { is: 'ScaleButton', id: 'img_showDes', skin: 'Button18Skin', label: '', x: 22, y: 142 },
      { is: 'list', id: 'list_quality', layout: 'row', gap: 6, x: 12, y: 492, rowClass: quality },
      { ...well, x: 12, w: 616, top: 548, bottom: 76 },
      {
        is: 'scroller',
        x: 18,
        w: 604,
        top: 552,
        bottom: 80,
        horizontal: 'off',
        kids: [{ is: 'list', id: 'list_tarots', rowClass: cell, layout: 'tile', columns: 5, cellW: 120, cellH: 124, gap: [0, 0], virtual: true }],
      },
      { is: 'group', id: 'group_noneTarots', x: 12, w: 616, top: 548, bottom: 76, touch: false, kids: [{ ...note, text: none }] },
      { is: 'ScaleButton', id: 'btn_oneKeyFull', skin: 'Button4Skin', fontSize: 24, w: 159, h: 59, label: '一键放入', x: 28, bottom: 8 },
      { is: 'CostItem2View', id: 'costItem', cx: 0, bottom: 22 },
      { ...composeButton, right: 28, bottom: 8 },
      { ...effects, id: 'group_effect' },
      { ...effects, id: 'group_result' },
    ],
  }) as const;

export const GodTarotComposeSkin = fusionPage(
  'GodTarotComposeItemView',
  'GodTarotComposeTypeRender',
  'GodTarotComposeGridRender',
  '没有该品质的塔罗',
) satisfies SkinData;
export const MingWenComposeSkin = fusionPage(
  'MingWenComposeItemView',
  'MingWenCompseTypeRender',
  'MingWenComposeGridRender',
  '没有该品质的铭文',
) satisfies SkinData;
