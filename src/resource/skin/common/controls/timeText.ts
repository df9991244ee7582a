import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, value } from '../pieces.ts';

/** A row of a log: when, and below it what happened. Its class is a `TimeTextRow`. */
export const timeText = (w: number, h: number) =>
  ({
    w,
    h,
    kids: [
      { ...caption, id: 'lbl_time', x: 14, y: 8 },
      { ...value, id: 'lbl_des', x: 14, y: 36, w: w - 28, lineSpacing: 6, wrap: true },
      { is: 'rect', x: 14, y: h - 1, w: w - 28, h: 1, color: COLOR.caption, alpha: 0.25 },
    ],
  }) as const satisfies SkinData;

export const TimeTextSkin = timeText(504, 100);
