import type { SkinData } from '#engine';
import { COLOR } from './colors.ts';

// What most layouts are made of. Spread a piece and add its place: `{ ...well, x: 22, y: 84, w: 500, h: 300 }`.

/** The place of a part that fills what it lies in. */
export const whole = { left: 0, right: 0, top: 0, bottom: 0 } as const;

export const caption = { is: 'label', size: 20, color: COLOR.caption } as const;
export const value = { is: 'label', size: 20, color: COLOR.text } as const;
/** A text that lies on a picture. */
export const onPicture = { ...value, stroke: 2, strokeColor: COLOR.ink } as const;

/** A sunken surface of any size, behind texts and cells. */
export const well = { is: 'image', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], touch: false } as const;

/** The mark of something to do or to claim; `unlitDot` is one that its view lights. */
export const redDot = { is: 'image', src: 'icn_yd_png', w: 20, h: 20, touch: false } as const;
export const unlitDot = { ...redDot, visible: false } as const;

/** The ground of a list row of any size: the first of its `kids`. */
export const rowGround = { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole } as const;

/** The layout of a button that is only a picture. */
export const pictureOnly = (src: string) =>
  ({ kids: [{ is: 'image', src, pw: 100, ph: 100 }], states: { up: {}, down: {}, disabled: {} } }) as const satisfies SkinData;

/** A module's head, 616 by 176: a picture with "banner" in its name, a title, and smaller words below it. */
export const banner = (src: `${string}banner${string}`, title: string, words = '') =>
  ({
    is: 'group',
    w: 616,
    h: 176,
    kids: [
      { is: 'image', id: 'imgBanner', src, w: 616, h: 176 },
      { ...onPicture, id: 'lblBannerTitle', text: title, x: 28, y: 30, size: 38, bold: true, color: COLOR.caption, stroke: 3 },
      { ...onPicture, id: 'lblBannerWords', text: words, x: 30, y: 86, w: 200, lineSpacing: 6, wrap: true },
    ],
  }) as const;
