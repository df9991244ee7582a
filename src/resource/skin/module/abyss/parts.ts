/*
 * Holds the pieces that several abyss screens share: page size, background, text and button
 * styles, the ring of worn parts, the page tabs and a tip. Screens spread them and add an id, a
 * position or other overrides, so a change here moves or restyles every screen that uses the
 * piece.
 */
import { COLOR } from '#skin/common/colors';
import { caption, whole } from '#skin/common/pieces';

export const pageSize = { w: 640, h: 945 } as const;
/**
 * Ignores touches, as it fills the whole page behind the controls.
 */
export const ground = { is: 'image', src: 'sysz_bg_place_jpg', ...whole, touch: false } as const;

export const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60, fontSize: 24 } as const;
/**
 * Overrides just the skin, so both kinds of button keep one size and font.
 */
export const plainButton = { ...button, skin: 'Button4Skin' } as const;
export const link = { is: 'textLink', size: 20, color: COLOR.good } as const;
export const note = { is: 'label', size: 20, color: COLOR.quiet, align: 'center', lineSpacing: 8 } as const;
export const title = { ...caption, size: 22, bold: true } as const;

/**
 * Column 0 stands at x 30 and any other at 522, which leaves the same 30 at the right edge of 640
 * for a cell of 88. Rows are 96 apart: column 1, row 2 gives x 522, y 192. The generic keeps the
 * id a literal type.
 */
const ringCell = <I extends string>(id: I, column: number, row: number) =>
  ({ is: 'AbyssGridView', skin: 'AbyssGrid1Skin', id, x: column ? 522 : 30, y: row * 96 }) as const;

/** The eight parts in two columns around the selected one; see `WornRing`. */
export const wornRing = {
  is: 'group',
  id: 'grpRing',
  x: 0,
  top: 140,
  w: 640,
  h: 380,
  kids: [
    { is: 'group', id: 'eftGrp', x: 320, y: 214, touch: false },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 20, isShowDatail: false, touch: false },
    { is: 'AbyssGridView', skin: 'AbyssGrid2Skin', id: 'curGrid', x: 260, y: 154 },
    ringCell('equip3', 0, 0),
    ringCell('equip2', 0, 1),
    ringCell('equip5', 0, 2),
    ringCell('equip1', 0, 3),
    ringCell('equip7', 1, 0),
    ringCell('equip4', 1, 1),
    ringCell('equip8', 1, 2),
    ringCell('equip6', 1, 3),
    { is: 'group', id: 'eftGrpTop', x: 320, y: 214, touch: false },
  ],
} as const;

/** Tabs that begin with the two pages, and the mark over the page in use. */
export const pageTabs = (x: number, y: number, ...more: string[]) =>
  ({
    is: 'group',
    x,
    y,
    kids: [
      {
        is: 'TabBar',
        id: 'tabBtn',
        h: 59,
        kids: ['铭文页[1]', '铭文页[2]', ...more].map((label, tag) => ({ is: 'TabBtn', skin: 'TabBtn1Skin', label, tag, x: 157 * tag, w: 152 }) as const),
      },
      { is: 'image', id: 'imgUse', src: 'mw_icn_syz_png', x: 0, y: -12, touch: false },
    ],
  }) as const;

/**
 * Hidden at first, so a screen can include it and show it on demand.
 */
export const maxTip = { is: 'AbyssMaxProView', id: 'tipView', x: 55, visible: false } as const;
