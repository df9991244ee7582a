import { value } from '#skin/common/pieces';

export const redDot = { is: 'image', src: 'icn_yd_png', w: 26, h: 26, touch: false } as const;

/** A column of a table, as head and as text of a row. */
export const column = (x: number, w: number) => ({ x, w, align: 'center', multiline: false }) as const;
export const cellText = (x: number, w: number) => ({ ...value, ...column(x, w), size: 18, cy: 0 }) as const;
