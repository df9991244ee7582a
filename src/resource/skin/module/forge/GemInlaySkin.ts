/*
 * Lays out the gem page and the four kinds of rows in its lists: equipment parts at the top, the
 * slots of a part below, then the attributes they give, and at the bottom the gems to choose from.
 * The upper lists are placed from the top and the gem panel from the bottom, while the well and
 * the scroller between them stretch with the page height. Alternative states share one place, such
 * as the gem and lock boxes of an attribute row, which both start at the origin. Neither is hidden
 * here, so the row's code has to choose.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption as name, onPicture, value, well } from '#skin/common/pieces';

/**
 * The mark carries its own id, so a skin can use it only once without a clash; the part cell and
 * the slot each do so. It starts hidden and takes no touches, and each use adds the position. On
 * the part cell it ends flush with the right edge, at 82 + 22 = 104. On the slot it sticks out by
 * 2 px, since 68 + 22 = 90 against a width of 88. Being the last kid in both, it lies over the
 * rest.
 */
const dot = { is: 'image', id: 'imgRed', src: 'icn_yd_png', w: 22, h: 22, touch: false, visible: false } as const;
/**
 * Size and height of the five lights in `boxGem`. A y of 3 centres 14 px in the strip's 20. The x
 * values go up by 19, which is 14 for the light and 5 for the gap, so the last light ends at 81 +
 * 14 = 95 and leaves the same 5 px margin as on the left. A sixth light would not fit without a
 * smaller step.
 */
const small = { w: 14, h: 14, y: 3 } as const;

/** The gems of one part of the equipment, and those that could be put there. */
export const GemInlaySkin = {
  w: 640,
  h: 909,
  kids: [
    { is: 'MasterItemView', id: 'masterView', bindmoduleId: Module.gem, x: 39, y: 190 },
    { is: 'list', id: 'lstEquip', x: 142, y: 138, layout: 'tile', columns: 4, gap: [16, 4], rowClass: 'GemItemRender' },
    { ...well, left: 12, right: 12, top: 394, bottom: 206 },
    { is: 'list', id: 'lstSlot', cx: 0, y: 404, layout: 'row', gap: 26, rowClass: 'StrengGemIconItemView' },
    {
      is: 'scroller',
      left: 44,
      right: 24,
      top: 520,
      bottom: 212,
      kids: [{ is: 'list', id: 'lstProp', layout: 'column', gap: 8, rowClass: 'StrengGemLockRender' }],
    },
    {
      is: 'group',
      left: 12,
      right: 12,
      bottom: 8,
      h: 190,
      kids: [
        { ...well, x: 0, y: 0, w: 424, h: 190 },
        { ...well, x: 432, y: 0, w: 184, h: 190 },
        { ...name, id: 'lblType', x: 18, y: 12 },
        {
          is: 'scroller',
          x: 14,
          y: 46,
          w: 398,
          h: 138,
          vertical: 'off',
          kids: [{ is: 'list', id: 'lstGem', layout: 'row', gap: 18, rowClass: 'GemWearRender' }],
        },
        { ...value, id: 'lblNone', color: COLOR.quiet, x: 100, y: 92, w: 224, align: 'center' },
        { is: 'ScaleButton', id: 'btnPut', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, x: 445, y: 28 },
        { is: 'ScaleButton', id: 'btnTake', skin: 'Button4Skin', fontSize: 24, w: 159, h: 59, x: 445, y: 104 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A part of the equipment, with a light for each of its gems. */
export const GemItemSkin = {
  w: 104,
  h: 122,
  touchKids: false,
  kids: [
    { is: 'GridItemView', id: 'itemBase', x: 7, y: 6 },
    { is: 'image', id: 'imgSelect', src: 'ns_panel_xz_png', x: 2, y: 1, w: 100, h: 100, visible: false },
    {
      is: 'group',
      id: 'boxGem',
      x: 2,
      y: 100,
      w: 100,
      h: 20,
      kids: [
        { is: 'image', src: 'icn_djk_sld_png', left: 0, right: 0, top: 0, bottom: 0, grid: [31, 6, 11, 7] },
        { is: 'image', id: 'imgIcon1', ...small, x: 5 },
        { is: 'image', id: 'imgIcon2', ...small, x: 24 },
        { is: 'image', id: 'imgIcon3', ...small, x: 43 },
        { is: 'image', id: 'imgIcon4', ...small, x: 62 },
        { is: 'image', id: 'imgIcon5', ...small, x: 81 },
      ],
    },
    { ...dot, x: 82, y: 0 },
  ],
} as const satisfies SkinData;

/** A slot with its gem. */
export const StrengGemIconItemSkin = {
  w: 88,
  h: 100,
  touchKids: false,
  kids: [
    { is: 'image', src: 'dz_qh_bg_03_png', x: 0, y: 0, w: 88, h: 88 },
    { is: 'image', id: 'imgBg', x: 7, y: 7, w: 74, h: 74 },
    { is: 'image', id: 'imgAdd', src: 'bs_icn+_png', x: 24, y: 24, w: 40, h: 40 },
    { is: 'image', id: 'imgIcon', x: 14, y: 14, w: 60, h: 60 },
    { is: 'image', id: 'imgLock', src: 'btn_icn_close_png', x: 24, y: 24, w: 40, h: 40, visible: false },
    { is: 'group', id: 'boxOpenLock', w: 88, h: 88, visible: false, kids: [{ ...onPicture, text: '可开孔', size: 18, color: COLOR.good, cx: 0, cy: 0 }] },
    { is: 'image', id: 'imgSelect', src: 'dz_qh_bg_xz_png', x: -3, y: -3, w: 94, h: 94, visible: false },
    { is: 'group', id: 'boxLvl', cx: 0, y: 88, w: 88, h: 22, kids: [{ ...name, id: 'lblLvl', size: 18, cx: 0 }] },
    { ...dot, x: 68, y: -2 },
  ],
} as const satisfies SkinData;

/** The attributes that a slot gives to its part. */
export const StrengGemLockRenderSkin = {
  h: 27,
  kids: [
    {
      is: 'group',
      id: 'boxGem',
      h: 27,
      kids: [
        { is: 'image', id: 'imgBg', w: 27, h: 27 },
        { is: 'image', id: 'imgIcon', x: 2, y: 2, w: 23, h: 23 },
        { ...name, id: 'lblLvl', x: 38, cy: 0 },
        { ...value, id: 'lblProp', x: 180, cy: 0 },
      ],
    },
    {
      is: 'group',
      id: 'boxLock',
      h: 27,
      kids: [
        { is: 'image', id: 'imgLock', src: 'bs_icn_wxq_png', w: 27, h: 27 },
        { ...value, id: 'lblLock', color: COLOR.quiet, x: 38, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A gem that could be put into the slot. */
export const GemWearRenderSkin = {
  w: 90,
  h: 108,
  touchKids: false,
  kids: [
    { is: 'GridItemView', id: 'itemView' },
    { is: 'image', id: 'img_select', src: 'icn_djk_ns_xz_png', x: -3, y: -3, w: 96, h: 96, visible: false },
    { is: 'image', id: 'imgWear', src: 'bs_yxq_png', x: 9, y: 3, w: 72, h: 26 },
  ],
} as const satisfies SkinData;
