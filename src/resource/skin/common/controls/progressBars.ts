/*
 * Lays out progress bars, from a track with a fill and numbers up to a row of goals. The numbered
 * skins spread the shared parts first and then add pictures, sizes and colours, so what they add
 * wins over the shared values. The shared ids stay the same from skin to skin, while the bar with
 * goals has ids of its own. No skin has states; the changing length and text must come from code.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** The outline keeps the text readable on the dark and on the bright part of a bar. */
const value = { is: 'label', id: 'labelDisplay', text: '100/100', bold: true, color: COLOR.text, stroke: 1.6, align: 'center' } as const;
/**
 * Has no picture of its own, so each skin that spreads it adds a `src`.
 */
const track = { is: 'image', id: 'imgBg' } as const;
const fill = { is: 'image', id: 'thumb' } as const;
/** Rides on the end of the filled part. */
const spark = { is: 'image', id: 'dian', touch: false } as const;

/**
 * Fill and spark both start at x 8, so an empty bar has the spark at its beginning; move the two
 * together. The spark is hidden here until code shows it.
 */
export const ProgressBarSkin = {
  h: 13,
  kids: [
    { ...track, src: 'main_bg_05_png', grid: [56, 8, 342, 4] },
    { ...fill, src: 'exp_tiao_png', grid: [16, 4, 100, 1], x: 8, y: 2 },
    { ...spark, src: 'exp_dian_png', ax: 55, ay: 25, x: 8, y: 6, visible: false },
    { ...value, x: 75, y: -1, w: 250, size: 16 },
  ],
} as const satisfies SkinData;

/**
 * The fill keeps 11 free on both sides, which makes it 339 - 22 = 317 wide at full length. From y
 * 4 with height 14 it ends at 18, with 4 left below.
 */
export const ProgressBar1Skin = {
  w: 339,
  h: 22,
  kids: [
    { ...track, src: 'jw_bar_01_png', pw: 100, grid: [59, 16, 263, 2] },
    { ...fill, src: 'jw_bar_02_png', left: 11, right: 11, y: 4, h: 14, grid: [7, 5, 302, 3] },
    { ...value, cx: 0, y: 2.5, size: 17 },
  ],
} as const satisfies SkinData;

/**
 * The track follows the width of the skin, but the fill has a fixed 150, so a new width has to be
 * set in both places.
 */
export const ProgressBar3Skin = {
  w: 150,
  h: 13,
  kids: [
    { ...track, src: 'ghrw_bar_ac01_png', pw: 100, ph: 100, grid: [3, 2, 147, 9] },
    { ...fill, src: 'ghrw_bar_z02_png', w: 150, ph: 100, grid: [4, 4, 144, 5] },
    { ...value, pw: 100, ph: 100, valign: 'middle', size: 18, color: COLOR.white },
  ],
} as const satisfies SkinData;

/** A progress bar with the icon of the collected item before its numbers. */
export const ProgressBar4Skin = {
  w: 560,
  h: 24,
  kids: [
    { ...track, src: 'ghrw_bar_ac_png', pw: 100, ph: 100, grid: [3, 2, 25, 20] },
    { ...fill, src: 'ghrw_bar_z_png', w: 560, ph: 100, grid: [4, 9, 23, 5] },
    {
      is: 'group',
      cx: 0,
      y: -8,
      layout: 'row',
      gap: 0,
      kids: [
        { is: 'image', id: 'imgIcon', src: 'itemIcon_74_png', w: 38, h: 38 },
        { ...value, h: 38, valign: 'middle', size: 20, color: COLOR.white },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Uses the pictures of `ProgressBar4Skin` at 270 instead of 560. The width stands in three places
 * here: skin, track and fill.
 */
export const ProgressBar5Skin = {
  w: 270,
  h: 24,
  kids: [
    { ...track, src: 'ghrw_bar_ac_png', w: 270, ph: 100, grid: [3, 2, 25, 20] },
    { ...fill, src: 'ghrw_bar_z_png', w: 270, ph: 100, grid: [5, 6, 17, 5] },
    { ...value, pw: 100, cy: 1, size: 20, color: COLOR.white },
  ],
} as const satisfies SkinData;

/**
 * The spark is visible from the start, unlike in `ProgressBarSkin`, and again shares its x with
 * the fill. The fill is fixed at 395 while the track follows the width of the control.
 */
export const ProgressBar6Skin = {
  h: 17,
  kids: [
    { ...track, src: 'cgny_bar_01_png', pw: 100 },
    { ...fill, src: 'cgny_bar_02_png', w: 395, x: 3, y: 2 },
    { ...spark, src: 'expdrop_png', ax: 48, ay: 48, x: 3, y: 9 },
    { ...value, cx: 0, y: 1, size: 16 },
  ],
} as const satisfies SkinData;

/**
 * 542 is the width of 564 less 11 at each end.
 */
export const ProgressBar7Skin = {
  w: 564,
  h: 22,
  kids: [
    { ...track, src: 'la_hj_bar01_png' },
    { ...fill, src: 'la_hj_bar02_png', w: 542, x: 11, y: 4 },
    { ...value, cx: 0, y: 2, size: 18 },
  ],
} as const satisfies SkinData;

/** Goals along a bar, each with its reward. */
export const ProgressBarAverageSkin = {
  w: 640,
  kids: [
    {
      is: 'scroller',
      id: 'scroller',
      x: 130,
      y: 0,
      h: 172,
      maxW: 490,
      horizontal: 'off',
      vertical: 'off',
      kids: [
        {
          is: 'group',
          id: 'grpProgress',
          x: 1,
          y: 15,
          kids: [
            {
              is: 'group',
              id: 'grpBar',
              y: 107,
              touch: false,
              touchKids: false,
              kids: [
                { is: 'image', id: 'img_di', src: 'dlhl_bar01_png', y: 3, grid: [8, 7, 50, 6] },
                { is: 'image', id: 'imgBar', src: 'dlhl_bar02_png', y: 3, grid: [8, 4, 48, 12] },
                { is: 'rect', id: 'spMask', h: 22 },
              ],
            },
            { is: 'group', id: 'grpItem', y: 6 },
          ],
        },
      ],
    },
    { is: 'image', src: 'dlhl_icn_ljjd_png', x: 37, y: 59 },
    { is: 'bitmapLabel', id: 'lblProgress', font: 'mrlb_numb_fnt', scale: 0.7, align: 'right', cx: -229, y: 93 },
  ],
} as const satisfies SkinData;
