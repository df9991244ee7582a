import { COLOR } from '../colors.ts';

/** An attribute's name, its value, and what the next upgrade brings: the same colours in every row. */
export const name = { is: 'label', size: 20, color: COLOR.caption } as const;
export const value = { is: 'label', size: 20, color: COLOR.text } as const;
export const gain = { is: 'label', size: 20, color: COLOR.good } as const;

/** From the present value to the next one. */
export const arrow = { is: 'image', src: 'jw_icn_jt02_png', w: 28, h: 22 } as const;
/** A gain. */
export const upArrow = { is: 'image', src: 'js_icn_jt_png', w: 24, h: 26 } as const;
