import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture } from '#skin/common/pieces';

export const gain = { is: 'label', size: 20, color: COLOR.good } as const;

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
