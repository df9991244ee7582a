import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/** What the goddess screens have in common. */
export const name = { is: 'label', size: 20, color: COLOR.caption } as const;
export const value = { is: 'label', size: 20, color: COLOR.text } as const;
export const gain = { is: 'label', size: 20, color: COLOR.good } as const;
export const upArrow = { is: 'image', src: 'js_icn_jt_png', w: 20, h: 20, touch: false } as const;
/** Text that lies on a picture. */
export const onPicture = { is: 'label', size: 20, color: COLOR.text, stroke: 2, strokeColor: 0x1a1233 } as const;
export const well = { is: 'image', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], touch: false } as const;

/** A round button at the edge of the screen, with its name below. */
export const round = (src: string) =>
  ({
    w: 76,
    h: 92,
    kids: [
      { is: 'image', id: 'imgBg', src, w: 66, h: 68, cx: 0, y: 0 },
      { ...onPicture, id: 'labelDisplay', size: 18, cx: 0, y: 64 },
    ],
    states: { up: {}, down: {}, disabled: {} },
  }) as const satisfies SkinData;
export const side = { is: 'ScaleButton', x: 552, w: 76, h: 92 } as const;

/** A material, and below it how much of it the player has and needs. */
export const material = <G extends string, I extends string, C extends string, L extends string>(group: G, icon: I, chip: C, count: L) =>
  ({
    is: 'group',
    id: group,
    w: 104,
    h: 96,
    kids: [
      { is: 'image', src: 'color_3_png', w: 64, h: 64, cx: 0, y: 0 },
      { is: 'image', id: icon, w: 56, h: 56, cx: 0, y: 4 },
      { is: 'image', id: chip, x: 20, y: 0, scale: 0.7, touch: false },
      { is: 'label', id: count, size: 16, color: COLOR.text, cx: 0, y: 70 },
    ],
  }) as const;
