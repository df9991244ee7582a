/*
 * Skins whose face is a fixed picture, most of them with a text on or below it. Three helpers,
 * `plate`, `heavy` and `placed`, make the ones that differ only in the picture and in the text or
 * its place; the rest are written out. Every text sets its own colour, so the one in `caption`
 * does not show here. Only `Button9Skin` and `Button94Skin` list states.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../../colors.ts';
import { buttonStates, caption, iconPart, middle } from './parts.ts';

const CREAM = 0xf8f2d4;
/**
 * `caption` already brings `align`; what this adds is `valign`, which counts where the text has a
 * height, such as the 40 of `plate`.
 */
const bothWays = { align: 'center', valign: 'middle' } as const;

/**
 * Held at both sides, the picture follows the width of 90.
 */
export const Button11Skin = {
  w: 90,
  h: 31,
  kids: [
    { is: 'image', src: 'main_btn_png', left: 0, right: 0 },
    { ...iconPart, ...middle },
    { ...caption, ...middle, size: 18, color: 0xfff1c7, text: '自动战斗' },
  ],
} as const satisfies SkinData;

// ---- upright plates: two lines of two characters ----

const plate = (src: string, text = '') =>
  ({
    kids: [
      { is: 'image', src, x: 0, y: 0 },
      { ...caption, w: 44, h: 40, size: 18, color: CREAM, ...bothWays, x: 8, y: 15, text },
    ],
  }) as const satisfies SkinData;

/**
 * At size 18 two characters take about 36 of the 44, and a third would not fit, so these four
 * break into two lines of two.
 */
export const Button12Skin = plate('sd_btn_sx_png', '立即前往');
export const Button79Skin = plate('sgmh_btn_wfsm_png');
export const Button80Skin = plate('sgmh_btn_tstq_png');
export const Button81Skin = plate('sgmh_btn_dhsd_png');
/**
 * Differs from `plate` in centring the text box and fixing the width at 70, with the picture moved
 * 2 to the right.
 */
export const Button82Skin = {
  w: 70,
  kids: [
    { is: 'image', src: 'sgmh_btn_js_png', x: 2 },
    { ...caption, ...middle, w: 44, h: 40, size: 18, color: CREAM, ...bothWays },
  ],
} as const satisfies SkinData;

// ---- a medallion over its name ----

export const Button27Skin = {
  kids: [
    { is: 'image', src: 'main_btn_zc_png', x: 0 },
    { ...iconPart, x: 0, y: 0 },
    { ...caption, cx: 0, y: 67, size: 18, color: COLOR.white, text: '世界' },
  ],
} as const satisfies SkinData;

/**
 * The text is placed by its left edge, so a longer name grows to the right; in `Button27Skin` it
 * stays centred.
 */
export const Button28Skin = {
  kids: [
    { is: 'image', src: 'main_gnbtn_zc02_png', x: 0 },
    { ...iconPart, x: 0, y: 0 },
    { ...caption, x: 28, y: 76, size: 22, color: COLOR.white, text: '领地' },
  ],
} as const satisfies SkinData;

/**
 * Has no icon part. The text starts at 51 with size 18 and so reaches 69, the full height.
 */
export const Button29Skin = {
  w: 56,
  h: 69,
  kids: [
    { is: 'image', id: 'imgBg', src: 'main_btn_bq_png', x: 0 },
    { ...caption, x: 9, y: 51, size: 18, color: 0xffffde, text: '领地' },
  ],
} as const satisfies SkinData;

/**
 * Built like `Button27Skin`, with a smaller text because the name has four characters instead of
 * two.
 */
export const Button30Skin = {
  kids: [
    { is: 'image', src: 'main_btn_tczc_png', x: 0 },
    { ...iconPart, x: 0, y: 0 },
    { ...caption, cx: 0, y: 67, size: 16, color: COLOR.white, text: '退出主城' },
  ],
} as const satisfies SkinData;

/**
 * The text is held from the lower edge, so it moves along if the height changes.
 */
export const Button67Skin = {
  w: 59,
  h: 60,
  kids: [
    { is: 'image', src: 'qh_btn_yjsj_new_png' },
    { ...iconPart, ...middle },
    { ...caption, cx: 0, bottom: 3, size: 16, color: COLOR.text, text: '一键强化' },
  ],
} as const satisfies SkinData;

// ---- faces with a text ----

/** The small button that leads to another screen. */
export const Button33Skin = {
  w: 86,
  h: 33,
  kids: [
    { is: 'image', src: 'sw_btn_qw_png' },
    { ...iconPart, ...middle },
    { ...caption, ...middle, w: 82, size: 18, color: CREAM, text: '自动战斗' },
  ],
} as const satisfies SkinData;

/** The picture is a little taller than the button and reaches below it. */
export const Button83Skin = {
  h: 70,
  kids: [
    { is: 'image', src: 'cj_btn_red_png', x: 0, h: 77, cy: 4.5 },
    { ...caption, ...middle, size: 26, color: CREAM, font: 'Microsoft YaHei', ...bothWays },
  ],
} as const satisfies SkinData;

/**
 * Takes its size from no field of its own and has no icon part; only the picture differs between
 * its buttons.
 */
const heavy = (src: string) =>
  ({
    kids: [
      { is: 'image', src },
      { ...caption, ...middle, size: 22, color: COLOR.white, font: 'SimHei', ...bothWays },
    ],
  }) as const satisfies SkinData;
export const Button84Skin = heavy('qysj_btn_01_png');
export const Button85Skin = heavy('qysj_btn_02_png');

/**
 * For pictures whose text does not belong in the middle: `x` and `y` are the upper left corner of
 * the text.
 */
const placed = (src: string, x: number, y: number) =>
  ({
    kids: [
      { is: 'image', src, x: 0, y: 0 },
      { ...caption, x, y, size: 18, color: CREAM, ...bothWays },
    ],
  }) as const satisfies SkinData;
export const Button89Skin = placed('gdwf_icn_gdwf_png', 57, 85);
/**
 * Zero for both puts the text in the upper left corner, not in the middle.
 */
export const Button90Skin = placed('btn_bf_png', 0, 0);
export const Button91Skin = placed('zb_btn_yl_png', 0, 0);

// ---- icons alone ----

export const Button9Skin = {
  kids: [
    { is: 'image', src: 'common_102_png' },
    { ...iconPart, ...middle },
  ],
  states: buttonStates,
} as const satisfies SkinData;

/** The icon is all there is to see. */
export const Button64Skin = { kids: [{ ...iconPart, ...middle }] } as const satisfies SkinData;

/**
 * Same structure as `Button9Skin` over another picture, so a change to one probably concerns both.
 */
export const Button94Skin = {
  kids: [
    { is: 'image', src: 'qrhd_btn_close_png' },
    { ...iconPart, ...middle },
  ],
  states: buttonStates,
} as const satisfies SkinData;
