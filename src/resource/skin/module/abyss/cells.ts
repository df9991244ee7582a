/*
 * Lays out the square cells of abyss equipment, of materials and of inscription holes. One builder
 * derives the equipment cells from their side, so their ids and proportions agree and a view can
 * change its skin without looking for other names. The two hole cells likewise share one list of
 * parts. Order matters in the lists of kids, since later ones are drawn over earlier ones.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture } from '#skin/common/pieces';

/** The cell of a part, `side` wide, with the name of its piece below. */
const partCell = (side: number, h: number) =>
  ({
    w: side,
    h,
    touchKids: false,
    kids: [
      { is: 'image', src: 'color_0_png', x: 0, y: 0, w: side, h: side },
      { is: 'image', id: 'imgQuality', x: 0, y: 0, w: side, h: side },
      { is: 'image', id: 'imgIcon', x: side * 0.14, y: side * 0.12, w: side * 0.72, h: side * 0.72 },
      { is: 'group', id: 'eftGrp', x: 0, y: 0 },
      { is: 'group', id: 'jieGrp', x: 6, y: 3, kids: [{ is: 'bitmapLabel', id: 'txtJie', font: 'js_numb_fnt', letterSpacing: -4, scale: 0.7 }] },
      {
        is: 'group',
        id: 'starGrp',
        cx: 0,
        y: side - 28,
        layout: 'row',
        gap: 2,
        valign: 'middle',
        kids: [
          { is: 'image', src: 'zb_icn_star_01_png', w: 19, h: 19 },
          { ...onPicture, id: 'txtStar', size: 18, bold: true },
        ],
      },
      { is: 'image', id: 'imgSelect', src: 'btn_xz_png', x: -5, y: -5, w: side + 10, h: side + 10, visible: false },
      { ...onPicture, id: 'txtName', cx: 0, y: side - 2, size: 18, bold: true },
    ],
  }) as const satisfies SkinData;

/**
 * With a side of 106 the icon starts at 14.84 and is 76.32 wide, the star row sits at 78, and the
 * name at 104 has the remaining 20 of the height.
 */
export const AbyssGridSkin = partCell(106, 124);
/**
 * The height equals the side, so it covers just the square and does not count the name, which
 * begins at 86.
 */
export const AbyssGrid1Skin = partCell(88, 88);
/** The selected part, in the middle of the others. */
export const AbyssGrid2Skin = partCell(120, 142);

/** A material with the number of chosen pieces. */
export const GridEquipCountRenderSkin = {
  w: 76,
  h: 76,
  kids: [
    { is: 'GridItemView', id: 'gridItem', x: 2, y: 2, scale: 0.8, touch: false },
    { is: 'group', id: 'btnAdd', w: 76, h: 76 },
    { is: 'image', id: 'btnSub', src: 'tl_btn_-_png', x: 42, y: -2, w: 37, h: 37 },
  ],
} as const satisfies SkinData;

/** A hole for an inscription: what sits in it, or its type and its lock. */
const hole = [
  { is: 'GridItemView', id: 'grid', x: -3, y: -3, h: 90, touch: false },
  { is: 'image', id: 'imgType', x: 16, y: 14, w: 52, h: 52, alpha: 0.55 },
  { is: 'image', id: 'imgSuo', src: 'mw_icn_suo_png', x: 25, y: 18, w: 34, h: 38, visible: false },
] as const;

/**
 * The frame of the selected hole reaches 8 beyond the 84 square on each side (84 + 16 = 100). The
 * type name uses the strip below the square, from 90 to 108.
 */
export const AbyssMwGridEquipRenderSkin = {
  w: 84,
  h: 108,
  kids: [
    ...hole,
    { ...onPicture, id: 'lblCanOpen', text: '可开孔', cx: 0, y: 56, size: 18, color: COLOR.good },
    { is: 'image', id: 'imgselected', src: 'btn_xz_png', x: -8, y: -8, w: 100, h: 100, visible: false },
    { ...onPicture, id: 'txtType', cx: 0, y: 90, size: 18, color: COLOR.caption },
  ],
} as const satisfies SkinData;

/**
 * The bare square without name, hint or frame. It keeps the ids grid, imgType and imgSuo of the
 * larger cell.
 */
export const AbyssMwPageGridItemRenderSkin = { w: 84, h: 84, kids: hole } as const satisfies SkinData;

export const AbyssHoleIndexRenderSkin = {
  w: 34,
  h: 34,
  kids: [
    { is: 'image', src: 'lmsz_icn_kd_3_png', w: 34, h: 34 },
    { ...onPicture, id: 'txtIndex', cx: 0, cy: 0, size: 18, bold: true },
  ],
} as const satisfies SkinData;
