/*
 * Lays out the windows that list lineup presets, edit one of them and recommend others. Preset and
 * recommendation rows are built from the same constants, so heads, button and badge look alike in
 * both, and a change to a constant reaches both. The editor puts three places above a grid of
 * goddesses, and a place changes its look through the states free, locked and taken.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { godGridCell, godGridSize } from '#skin/common/goddess/godPlaces';
import { caption, rowGround, value, well } from '#skin/common/pieces';
import { closeLook } from './parts.ts';

/**
 * Has no id or place, which the user of the constant adds. Three heads of 90 with gaps of 10 take
 * 290, so from x 20 they end at 310, short of the button at 332.
 */
const heads = { is: 'list', layout: 'row', gap: 10, rowClass: 'GodZhenRongGodRender' } as const;
/**
 * The y is left to the row, as it depends on the parent: 15 inside group_open, which starts at 46,
 * and 61 directly in a recommendation. Both give 61 in the row, and so a middle of 91, the same as
 * that of the heads (46 + 45).
 */
const sendOut = { is: 'ScaleButton', id: 'btn_outfight', skin: 'Button3Skin', label: '出战阵容', w: 154, h: 60, x: 332 } as const;
/**
 * Last in its row, so it lies over the rest, and without touch, so it doesn't take taps meant for
 * what is below.
 */
const inUse = { is: 'image', id: 'img_equip', src: 'tips_bq_zbz_png', right: 8, y: 6, touch: false } as const;
/**
 * Wrapping needs a width, so whoever spreads this also gives a w.
 */
const words = { ...value, size: 18, lineSpacing: 6, wrap: true, multiline: true } as const;

/**
 * With touchKids off, a tap lands on the head as a whole and not on one of its pictures. The
 * pictures lie on top of each other and none starts hidden, so the plus, the lock and the goddess
 * have to be switched by id. Those without a src get their picture while running.
 */
export const GodZhenRongGodRenderSkin = {
  w: 90,
  h: 90,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_godBg', w: 90, h: 90 },
    { is: 'image', id: 'img_add', src: 'tl_btn_+_png', w: 36, h: 36, cx: 0, cy: 0 },
    { is: 'image', id: 'img_god', x: 5, y: 5, w: 80, h: 80 },
    { is: 'image', id: 'img_lock', src: 'main_btn_suo_png', cx: 0, cy: 0 },
    { is: 'image', id: 'img_pos', right: 2, bottom: 2, scale: 0.7 },
    { is: 'image', id: 'img_type', w: 28, h: 28 },
  ],
} as const satisfies SkinData;

// ---- presets ----

export const GodZhenRongSkin = {
  w: 544,
  h: 790,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '阵容选择', w: 544, h: 790 },
    { is: 'scroller', x: 22, y: 84, w: 500, h: 632, kids: [{ is: 'list', id: 'list_zhenRong', layout: 'column', gap: 8, rowClass: 'GodZhenRongRender' }] },
    { ...caption, text: '可以编辑阵容，用于快速切换出战女神', cx: 0, y: 732 },
  ],
} as const satisfies SkinData;

/**
 * group_open and group_notOpen take up the same space and both start visible, so one must be
 * hidden when the other is shown. The row layout with cx keeps lock and tip centred together,
 * however long the tip is.
 */
export const GodZhenRongRenderSkin = {
  w: 500,
  h: 152,
  kids: [
    rowGround,
    { ...caption, id: 'lbl_title', bold: true, x: 20, y: 14 },
    {
      is: 'group',
      id: 'group_open',
      y: 46,
      kids: [
        { ...heads, id: 'list_godHead', x: 20 },
        { ...sendOut, y: 15 },
      ],
    },
    {
      is: 'group',
      id: 'group_notOpen',
      cx: 0,
      y: 66,
      layout: 'row',
      gap: 12,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'main_btn_suo_png' },
        { ...value, id: 'lbl_notOpenTip' },
      ],
    },
    inUse,
  ],
} as const satisfies SkinData;

/**
 * No x is needed, as the row layout places the three: 3 * 188 + 2 * 8 = 580, the width of the well
 * below.
 */
const top = { is: 'GodZhenRongTopRender' } as const;

export const GodZhenRongSaveSkin = {
  w: 624,
  h: 880,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'nscz_txt_zrxz_png', w: 624, h: 880 },
    {
      is: 'group',
      id: 'group_top',
      x: 22,
      y: 84,
      layout: 'row',
      gap: 8,
      kids: [
        { ...top, id: 'top0' },
        { ...top, id: 'top1' },
        { ...top, id: 'top2' },
      ],
    },
    { ...well, x: 22, y: 398, w: 580, h: 380 },
    {
      is: 'scroller',
      x: 28,
      y: 404,
      w: 568,
      h: 368,
      kids: [{ is: 'list', id: 'list_god', layout: 'tile', columns: 5, gap: [2, 4], rowClass: 'GodZhenRongSaveGodRender', virtual: true }],
    },
    { is: 'ScaleButton', id: 'btn_save', skin: 'Button3Skin', label: '保存阵容', w: 154, h: 60, cx: 0, y: 788 },
  ],
} as const satisfies SkinData;

/**
 * The states list just what differs from the kids above them. The name box spans 214 to 276, and
 * its middle at 245 is that of a line of size 18 at y 236, hence the shift in free. In taken the
 * box grows to 80 and reaches 294, so that it also holds lbl_addAttr at 260. boxGod has no size:
 * its x of 94 is half the width, and what is put in it stands around that point.
 */
export const GodZhenRongTopRenderSkin = {
  w: 188,
  h: 304,
  kids: [
    rowGround,
    { is: 'group', id: 'boxGod', x: 94, y: 200, scale: 0.68, touch: false, touchKids: false },
    { is: 'image', id: 'imgNoGod', src: 'ns_bg_ns_png', cx: 0, y: 36, w: 120, h: 140 },
    { ...well, id: 'img_nameBg', x: 6, y: 214, w: 176, h: 62 },
    { ...words, id: 'lblTips', x: 10, y: 224, w: 168, align: 'center' },
    {
      is: 'group',
      id: 'group_unlock',
      visible: false,
      touch: false,
      kids: [
        { is: 'image', id: 'imgType', x: 8, y: 8, w: 34, h: 34 },
        { ...value, id: 'lbl_addAttr', size: 14, color: COLOR.good, x: 6, y: 260, w: 176, align: 'center' },
      ],
    },
    { is: 'group', id: 'group_lock', cx: 0, y: 186, visible: false, kids: [{ ...caption, text: '解锁条件' }] },
    { is: 'ScaleButton', id: 'btnClose', skin: closeLook, w: 44, h: 44, right: 4, y: 4, visible: false },
  ],
  states: {
    free: { lblTips: { y: 236 } },
    locked: { group_lock: { visible: true } },
    taken: { imgNoGod: { visible: false }, group_unlock: { visible: true }, btnClose: { visible: true }, img_nameBg: { h: 80 } },
  },
} as const satisfies SkinData;

/**
 * Uses the shared cell unchanged. To add a part here, spread godGridCell into a new array, as a
 * change to the array itself would reach the other grids.
 */
export const GodZhenRongSaveGodRenderSkin = { ...godGridSize, kids: godGridCell } as const satisfies SkinData;

// ---- recommendations ----

export const GodZhenRongRecommendSkin = {
  w: 544,
  h: 900,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '阵容推荐', w: 544, h: 900 },
    { ...well, x: 22, y: 84, w: 500, h: 216 },
    { ...caption, text: '当前阵容附加效果', bold: true, cx: 0, y: 96 },
    { ...heads, id: 'list_selectZhenRong', cx: 0, y: 130, touch: false },
    { ...words, id: 'lbl_selectDes', x: 38, y: 234, w: 468, align: 'center' },
    {
      is: 'scroller',
      id: 'scroll_recommend',
      x: 22,
      y: 310,
      w: 500,
      h: 558,
      kids: [{ is: 'list', id: 'list_recommend', layout: 'column', gap: 8, rowClass: 'GodZhenRongRecommendRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The heads take no touch here, unlike those of a preset row.
 */
export const GodZhenRongRecommendRenderSkin = {
  w: 500,
  h: 184,
  kids: [
    rowGround,
    { ...caption, id: 'lbl_title', bold: true, x: 20, y: 14 },
    { ...heads, id: 'list_godHead', x: 20, y: 46, touch: false },
    { ...words, id: 'lbl_des', x: 20, y: 148, w: 464 },
    { ...sendOut, y: 61 },
    inUse,
  ],
} as const satisfies SkinData;
