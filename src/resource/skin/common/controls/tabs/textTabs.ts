/*
 * Lays out tabs that are mainly text on a ground picture. The look of a tab that is not chosen
 * stands in `kids`, which is why `up` is mostly empty; `down` then swaps the ground and applies
 * `chosenLabel`. States reach the parts by id: `imgState` in the segments, `bg` in the others.
 * Small factories build the families whose members differ in pictures and sizes, and the rest are
 * written out. Many keep an `iconDisplay` part even where no icon is shown.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../../colors.ts';
import { chosenLabel, noIcon, tabLabel } from './parts.ts';

/**
 * Exactly four numbers. Without this type a plain array constant would be inferred as `number[]`,
 * which loses the fixed length.
 */
type Grid = readonly [number, number, number, number];
const middle = { cx: 0, cy: 0 } as const;

// ---- one bar of several pieces: left end, inner pieces, right end ----

const segment = (up: string, down: string, width: number, size = {}) =>
  ({
    ...size,
    kids: [
      { is: 'image', id: 'imgState', src: up },
      { ...tabLabel, ...middle, w: width },
    ],
    states: { up: {}, down: { imgState: { src: down }, labelDisplay: chosenLabel() } },
  }) as const satisfies SkinData;

/**
 * `segments` refers to this skin and the next two by name. Three labels get `TabBtn2Skin`,
 * `TabBtn10Skin` and `TabBtn3Skin` at x 0, 157 and 314, so a rename here must be made there too.
 */
export const TabBtn2Skin = segment('ns_btn_yq_0_png', 'ns_btn_yq_s_0_png', 110);
/** Only its text tells whether it is chosen. */
export const TabBtn10Skin = segment('ns_btn_yq_1_png', 'ns_btn_yq_1_png', 130, { w: 157, h: 55 });
/**
 * Used for the last label only if there are at least two; a single label has tag 0 and gets the
 * left end.
 */
export const TabBtn3Skin = segment('ns_btn_yq_2_png', 'ns_btn_yq_s_2_png', 110);

// ---- plates that stretch ----

const wide = [34, 0, 51, 51] as const;

/**
 * The text is 110 wide in a tab of 146, which leaves 18 on each side. The icon part has a place at
 * the left, but stays hidden unless code shows it.
 */
export const TabBtn1Skin = {
  w: 146,
  h: 59,
  kids: [
    { is: 'image', id: 'bg', src: 'szgd_btn_yq02_png', pw: 100, grid: wide },
    { ...noIcon, cx: -42, cy: 0 },
    { ...tabLabel, ...middle, w: 110 },
  ],
  states: { up: {}, down: { bg: { src: 'szgd_btn_yq01_png' }, labelDisplay: chosenLabel() } },
} as const satisfies SkinData;

/**
 * Text and icon share the width: the icon is centred at 73 - 48 = 25, and the text at 73 + 16 =
 * 89, reaching from 39 to 139.
 */
export const TabBtn4Skin = {
  w: 146,
  h: 59,
  kids: [
    { is: 'image', id: 'bg', src: 'btn_yq_01_png', pw: 100, grid: wide },
    { is: 'image', id: 'iconDisplay', cx: -48, cy: 0 },
    { ...tabLabel, cx: 16, cy: 0, w: 100, size: 20, text: '按钮按钮' },
  ],
  states: { up: {}, down: { bg: { src: 'btn_yq_02_png' }, labelDisplay: chosenLabel() } },
} as const satisfies SkinData;

/**
 * No size of its own: the ground fills whatever size the tab is given, in both directions.
 */
export const TabBtn6Skin = {
  kids: [
    { is: 'image', id: 'bg', src: 'lt_btn_tab02_png', pw: 100, ph: 100, grid: [34, 1, 32, 42] },
    noIcon,
    { ...tabLabel, ...middle, size: 20, text: 'label' },
  ],
  states: { up: {}, down: { bg: { src: 'lt_btn_tab01_png' }, labelDisplay: chosenLabel() } },
} as const satisfies SkinData;

/**
 * Only the height is fixed; the ground follows the width of the tab.
 */
export const TabBtn7Skin = {
  h: 43,
  kids: [{ is: 'image', id: 'bg', src: 'lt_btn_tab2_png', pw: 100, grid: [15, 12, 70, 17] }, noIcon, { ...tabLabel, ...middle, size: 20, text: '是否' }],
  states: { up: {}, down: { bg: { src: 'lt_btn_tab1_png' }, labelDisplay: chosenLabel() } },
} as const satisfies SkinData;

/** The two pictures of this tab stretch in different places. */
const gridUp: Grid = [16, 20, 85, 19];
/**
 * Goes with the chosen picture. A `down` state that changes `src` must set this grid as well, or
 * the new picture would be stretched by `gridUp`: from 16 to 101 across instead of from 14 to 102.
 */
const gridDown: Grid = [14, 14, 88, 23];

const plate = (up: string, down: string, size: object, text = '') =>
  ({
    ...size,
    kids: [{ is: 'image', id: 'bg', src: up, pw: 100, grid: gridUp }, noIcon, { ...tabLabel, cx: 0, cy: 2, size: 20, text }],
    states: { up: {}, down: { bg: { src: down, grid: gridDown }, labelDisplay: chosenLabel() } },
  }) as const satisfies SkinData;

/**
 * Sets no width, so the tab takes it from its layout; `TabBtn13Skin` has the same pictures at a
 * fixed 116.
 */
export const TabBtn9Skin = plate('qrhd_btn_yq01_png', 'qrhd_btn_yq02_png', { h: 44 }, '是否');
export const TabBtn13Skin = plate('qrhd_btn_yq01_png', 'qrhd_btn_yq02_png', { w: 116, h: 44 });
/**
 * Other pictures, but still the two grids of `plate`, so both pictures must suit those.
 */
export const TabBtn39Skin = plate('lcfl_btn_yq01_png', 'lcfl_btn_yq02_png', { h: 44 }, '是否');

/**
 * Written out because the text sits at the exact middle, not 2 below it, and has its own colours.
 * There is no `iconDisplay` here, so code that fills an icon cannot count on one.
 */
export const TabBtn30Skin = {
  kids: [
    { is: 'image', id: 'bg', src: 'ryzl_btn_1_1_png', pw: 100, grid: gridUp },
    { ...tabLabel, ...middle, color: 0xafb6bc, text: '是否' },
  ],
  states: { up: {}, down: { bg: { src: 'ryzl_btn_1_png', grid: gridDown }, labelDisplay: chosenLabel(0xf5e9cb) } },
} as const satisfies SkinData;

/**
 * The mark starts 6 left of the tab and 8 above it, so a parent that clips at the edge of the tab
 * would cut it.
 */
export const TabBtn20Skin = {
  w: 130,
  h: 43,
  kids: [
    { is: 'image', id: 'bg', src: 'sy_btn_02_png', pw: 100, ph: 100 },
    { ...tabLabel, ...middle, color: 0xf8f2d4 },
    // The mark of a play across servers; screens hide it for all others.
    { is: 'image', id: 'imgkf', src: 'kuanfu_png', x: -6, y: -8 },
  ],
  states: { up: {}, down: { bg: { src: 'sy_btn_01_png' }, labelDisplay: chosenLabel(0xeedea4) } },
} as const satisfies SkinData;

/**
 * `imgXs` and `txtXs` belong together: a small ground and the text on it. Both start hidden and no
 * state shows them, so code has to switch the two at once.
 */
export const TabBtn35Skin = {
  h: 49,
  kids: [
    { is: 'image', id: 'bg', src: 'flhl_btn04_png', pw: 100, ph: 100, grid: wide },
    { is: 'image', id: 'iconDisplay', ...middle },
    { ...tabLabel, ...middle, size: 24, color: 0xbc8b6e },
    { is: 'image', id: 'imgXs', src: 'flhl_bg_qz_png', x: 0, y: 0, visible: false },
    { is: 'label', id: 'txtXs', x: 6, y: 2, w: 20, text: '限时', size: 16, color: COLOR.text, font: 'Microsoft YaHei', lineSpacing: 3, visible: false },
  ],
  states: { up: {}, down: { bg: { src: 'flhl_btn03_png' }, labelDisplay: chosenLabel(0xeedea4) } },
} as const satisfies SkinData;

// ---- upright tabs: one character below the other ----

export const TabBtn11Skin = {
  w: 35,
  h: 61,
  kids: [
    { is: 'image', id: 'bg', src: 'yhzc_btn_yq01_png' },
    { ...tabLabel, ...middle, w: 25, size: 20 },
  ],
  states: { up: {}, down: { bg: { src: 'yhzc_btn_yq02_png' }, labelDisplay: chosenLabel() } },
} as const satisfies SkinData;

/**
 * Half the width is 22, so an icon centred at -43 has its middle 21 outside the left edge.
 * Neighbours need to leave room for it.
 */
export const TabBtn17Skin = {
  w: 44,
  h: 116,
  kids: [
    { is: 'image', id: 'bg', src: 'jjbz_btn_02_png' },
    { is: 'image', id: 'iconDisplay', cx: -43, cy: 0 },
    { ...tabLabel, ...middle, w: 20, size: 20, color: 0xc1c5d0 },
  ],
  states: { up: {}, down: { bg: { src: 'jjbz_btn_01_png' }, labelDisplay: chosenLabel(0xfffffe) } },
} as const satisfies SkinData;

// ---- two choices on the track of a switch ----

const choice = (mirrored: boolean) =>
  ({
    w: 121,
    h: 52,
    kids: [
      { is: 'image', id: 'bg', w: 121, cy: 0, grid: wide, ...(mirrored ? { x: 121, scaleX: -1 } : { x: 0 }) },
      noIcon,
      { ...tabLabel, w: 121, h: 52, valign: 'middle', size: 24, text: '按钮按钮' },
    ],
    states: {
      up: { iconDisplay: { visible: false } },
      down: { bg: { src: 'ghbosszs_btw_kai_png' }, labelDisplay: chosenLabel(0xf8f2d4), iconDisplay: { visible: false } },
    },
  }) as const satisfies SkinData;

/**
 * The mirrored ground is placed at x 121 because `scaleX: -1` turns it around its own left edge;
 * it then covers 121 back to 0. At x 0 it would lie beside the tab.
 */
export const TabBtn33Skin = choice(true);
/**
 * As in its mirrored partner, the ground has no picture until `down` gives it one, so the track
 * behind shows through while the tab is not chosen.
 */
export const TabBtn34Skin = choice(false);

// ---- the strip of channels above a chat: left end, inner pieces, right end ----

const channel = (up: string, down: string, w: number, grid: Grid, label: number, mirrored = false) =>
  ({
    w,
    kids: [
      { is: 'image', id: 'bg', src: up, w, grid, ...(mirrored ? { x: w, scaleX: -1 } : { x: 0 }) },
      { ...tabLabel, ...middle, w: label, size: 20, color: 0xafb7bd, text: 'label' },
    ],
    states: { up: {}, down: { bg: { src: down }, labelDisplay: chosenLabel(0xf8f2d4) } },
  }) as const satisfies SkinData;

/**
 * The third number is the width of both tab and ground; the one after the grid is the width of the
 * text.
 */
export const TabBtn41Skin = channel('lt_btn_03_png', 'lt_btn_04_png', 86, [34, 12, 32, 16], 85);
export const TabBtn42Skin = channel('lt_btn_01_png', 'lt_btn_02_png', 81, [34, 1, 32, 42], 81);
/**
 * Reuses the pictures of the left end, turned around at x 86, so a change to those pictures shows
 * at both ends. Its grid is that of `TabBtn42Skin`, though.
 */
export const TabBtn43Skin = channel('lt_btn_03_png', 'lt_btn_04_png', 86, [34, 1, 32, 42], 86, true);

// ---- others ----

export const TabBtn16Skin = {
  kids: [
    { is: 'image', id: 'bg', src: 'sc_btn_bq2_png' },
    { is: 'image', id: 'iconDisplay' },
    { ...tabLabel, x: 24, y: 59, size: 20 },
  ],
  states: { up: { iconDisplay: { src: '' } }, down: { iconDisplay: { src: '' }, bg: { src: 'sc_btn_bq1_png' }, labelDisplay: chosenLabel() } },
} as const satisfies SkinData;

/** Without a ground unless it is chosen. */
export const TabBtn21Skin = {
  w: 86,
  h: 51,
  kids: [
    { is: 'image', id: 'bg', w: 86, h: 51 },
    { is: 'image', id: 'iconDisplay', ...middle },
    { ...tabLabel, ...middle, size: 20, color: 0xc8d2de },
  ],
  states: { up: {}, down: { bg: { src: 'xb_bg_d02_png' }, labelDisplay: chosenLabel(COLOR.text) } },
} as const satisfies SkinData;

/**
 * `mark` appears only on the chosen tab, 14 from the right edge, and is hidden again through its
 * value in `kids`.
 */
export const TabBtn24Skin = {
  kids: [
    { is: 'image', id: 'bg', src: 'ns_btn_yqb02_png' },
    { ...tabLabel, ...middle, size: 24, color: 0xf5e9bc, text: '按钮' },
    { is: 'image', id: 'mark', src: 'ns_btn_yq03_png', right: 14, cy: 0, visible: false },
  ],
  states: { up: {}, down: { bg: { src: 'ns_btn_yqb01_png' }, labelDisplay: chosenLabel(0xeedea4), mark: { visible: true } } },
} as const satisfies SkinData;

/**
 * The text moves down by 4 when chosen, from `cy: 0` to `cy: 4`. The spread is needed to add this
 * to the usual look of a chosen label.
 */
export const TabBtn40Skin = {
  kids: [
    { is: 'image', id: 'bg', src: 'lalh_btn_x_png' },
    { ...tabLabel, ...middle, w: 86, color: COLOR.white, text: '1000000' },
  ],
  states: { up: {}, down: { bg: { src: 'lalh_btn_x2_png' }, labelDisplay: { ...chosenLabel(0xeedea4), cy: 4 } } },
} as const satisfies SkinData;

/**
 * The ground keeps one picture and changes only its `alpha`, from 0 to 1.
 */
export const TabBtn44Skin = {
  kids: [
    { is: 'image', id: 'bg', src: 'nspy_btn_pan_png', alpha: 0 },
    { ...tabLabel, ...middle, font: 'SimHei', color: 0xafb6bc, text: '按钮' },
  ],
  states: { up: {}, down: { bg: { alpha: 1 }, labelDisplay: chosenLabel(COLOR.text) } },
} as const satisfies SkinData;
