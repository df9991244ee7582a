/*
 * Lays out popups that gather further buttons of the main screen, and the cells for two of them.
 * The cells' sizes are worked into the measures of those popups, so both sides have to be changed
 * together.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/**
 * Carries no width or height: background and list are tied to all four edges and follow the size
 * it gets, with the list 14 inside. `cellW` and `cellH` repeat the 90 by 94 of
 * `MainMoreBtnRenderSkin`.
 */
export const MainMoreBtnSkin = {
  kids: [
    { is: 'image', src: 'main_bg_morek_png', left: 0, right: 0, top: 0, bottom: 0, grid: [20, 20, 80, 60] },
    { is: 'list', id: 'lstBtn', left: 14, right: 14, top: 14, bottom: 14, layout: 'tile', gap: [0, 0], cellW: 90, cellH: 94, rowClass: 'MainMoreBtnRender' },
  ],
} as const satisfies SkinData;

/**
 * `cx: 0` keeps a text of any length centred under its icon.
 */
const text = { is: 'label', size: 16, bold: true, cx: 0, stroke: 2, strokeColor: COLOR.ink, touch: false } as const;

/**
 * The lower line overrides the shared size with 14 and starts 18 below the name.
 */
export const MainMoreBtnRenderSkin = {
  w: 90,
  h: 94,
  kids: [
    { is: 'image', id: 'imgIcon', src: 'main_btn_more_png', cx: 0, y: 0, w: 66, h: 68 },
    { ...text, id: 'lblName', y: 60, color: 0xfff4d6 },
    { ...text, id: 'lblTm', y: 78, size: 14, color: 0x60ff00 },
  ],
} as const satisfies SkinData;

/** Icons of people: they drop down from one button of the main screen. */
export const RelationMainSkin = {
  w: 178,
  h: 100,
  kids: [
    { is: 'image', src: 'gzfx_bg_04_png', left: 0, right: 0, top: 0, bottom: 0, grid: [20, 20, 80, 60] },
    {
      is: 'scroller',
      left: 0,
      right: 0,
      top: 4,
      bottom: 4,
      vertical: 'off',
      kids: [{ is: 'list', id: 'mList', layout: 'row', gap: -10, rowClass: 'RelationRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * With a gap of -10 the cells step by 84, so two take 94 + 84 = 178, just the width of
 * `RelationMainSkin`. Its height of 100, less 4 above and below, gives the 92 here.
 */
export const RelationRenderSkin = {
  w: 94,
  h: 92,
  kids: [
    { is: 'image', id: 'imgIcon', src: 'main_btn_hy_png', cx: 0, y: 6, w: 66, h: 68 },
    { ...text, id: 'lblName', y: 68, color: 0xfff4d6 },
  ],
} as const satisfies SkinData;

/** A small window with a row of further buttons. */
export const MainTreasureSkin = {
  w: 490,
  h: 146,
  kids: [
    { is: 'image', src: 'main_bg_morek_png', left: 0, right: 0, top: 0, bottom: 0, grid: [20, 20, 80, 60] },
    { is: 'image', src: 'main_txt_cz_png', cx: 0, y: 6 },
    { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonPopCloseSkin', right: 2, y: 2, w: 44, h: 44 },
    { is: 'scroller', x: 14, y: 46, w: 462, h: 92, kids: [{ is: 'GroupAutoButton', id: 'boxBtn' }] },
  ],
} as const satisfies SkinData;
