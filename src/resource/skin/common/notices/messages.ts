import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** One notice of the marquee. */
export const SystemMarqueeTipsSkin = {
  h: 35,
  kids: [
    { is: 'image', src: 'icn_laba_png', x: -8, y: 4, visible: false },
    { is: 'label', id: 'lblMsg', x: 22, y: 3, font: 'SimHei', size: 22, multiline: false },
  ],
} as const satisfies SkinData;

/** One notice in the middle of the screen. */
export const SystemTipsSkin = {
  w: 640,
  h: 93,
  kids: [
    { is: 'image', id: 'imgBg', src: 'pmd_bg_ts_png', w: 461, cx: 0.5, top: 5, bottom: -8, grid: [54, 22, 324, 37] },
    {
      is: 'RichTextField',
      id: 'lblMsg',
      text: 'desc',
      w: 407,
      // As far from the lower edge of the strip as from the upper one.
      h: 54,
      cx: 0.5,
      y: 26,
      size: 18,
      color: COLOR.text,
      lineSpacing: 6,
      valign: 'middle',
      autoScale: false,
    },
  ],
} as const satisfies SkinData;

/** Someone speaks during a fight. */
export const SceneSaySkin = {
  w: 513.85,
  h: 307.85,
  kids: [
    {
      is: 'group',
      id: 'group_all',
      x: 0,
      y: 0,
      kids: [
        { is: 'image', id: 'img_bg', src: 'jqzz_bg_png', x: 0, y: 0 },
        {
          is: 'label',
          id: 'lbl_say',
          text: 'Desc',
          x: 176.15,
          y: 198,
          w: 313.64,
          h: 104,
          size: 24,
          color: COLOR.text,
          lineSpacing: 6,
          align: 'center',
          valign: 'middle',
        },
      ],
    },
  ],
} as const satisfies SkinData;

/** A word and a number right behind it, on one line. */
export const WordEffectSkin = {
  kids: [
    {
      is: 'group',
      id: 'boxView',
      layout: 'row',
      gap: 0,
      valign: 'bottom',
      kids: [
        { is: 'image', id: 'imgWord' },
        { is: 'bitmapLabel', id: 'fntWord' },
      ],
    },
  ],
} as const satisfies SkinData;
