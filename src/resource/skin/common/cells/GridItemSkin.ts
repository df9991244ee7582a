import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** Readable over any icon. */
const onIcon = { is: 'label', size: 18, bold: true, color: COLOR.white, stroke: 2, strokeColor: 0x150e24 } as const;

/**
 * An item: its frame by quality, the picture, how many there are, and the name below. It stands several hundred times
 * in the game, so what only some kinds show has layouts of its own.
 */
export const GridItemSkin = {
  w: 90,
  h: 108,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'color_0_png', w: 90, h: 90 },
    { is: 'image', id: 'imgIcon', cx: 0, cy: -10 },
    { is: 'image', id: 'imgGloss', src: 'item_gloss_png', visible: false },
    { is: 'image', id: 'imgChip', left: 0, y: 0 },
    { is: 'group', id: 'boxCount', x: 4, y: 65, w: 79, h: 20, visible: false, kids: [{ ...onIcon, id: 'lblCount', right: 0 }] },
    { is: 'label', id: 'lblName', cx: 0, y: 90, size: 18, bold: true, stroke: 1.2, strokeColor: 0x0d0824 },
  ],
} as const satisfies SkinData;

/** The dark strip behind a level or stars on the lower edge of a cell. */
const strip = { is: 'image', src: 'icn_djk_sld_png', x: 6, y: 65, w: 77, h: 19, grid: [31, 6, 11, 7] } as const;

/** The level that a piece of equipment takes. */
export const GridEquipSkin = { w: 90, h: 90, kids: [strip, { ...onIcon, id: 'lblLevel', right: 9, y: 66, size: 16 }] } as const satisfies SkinData;

/** Stars of jewelry; stage and stars of abyss equipment. */
export const GridAbyssSkin = {
  w: 90,
  h: 90,
  kids: [
    { ...strip, id: 'starDi' },
    { is: 'list', id: 'lstAbyssStar', layout: 'row', gap: -2, cx: 0, y: 65, scale: 0.45, row: 'StarItemSkin', rowClass: 'AbyssStarRender' },
    { is: 'bitmapLabel', id: 'txtAbyssJie', font: 'js_numb_fnt', letterSpacing: -4, x: 4, y: 1, scale: 0.7 },
    {
      is: 'group',
      id: 'abyssStarGrp',
      cx: 0,
      y: 66,
      layout: 'row',
      gap: 2,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'zb_icn_star_01_png', w: 19, h: 19 },
        { ...onIcon, id: 'txtStar1', size: 16 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The mark of thunder equipment, whose icon is an animation. */
export const GridThunderSkin = {
  w: 90,
  h: 90,
  kids: [
    // The animations are drawn for larger cells.
    { is: 'group', id: 'boxThunderIcon', x: 45, y: 45, scale: 0.3 },
    { ...onIcon, id: 'lblThunderStar', right: 6, y: 65 },
  ],
} as const satisfies SkinData;
