import { COLOR } from '#skin/common/colors';
import { onPicture } from '#skin/common/pieces';

/** A page of the hub begins 37 below the screen's top and reaches behind the tabs. */
export const page = { w: 640, h: 1025 } as const;
/** Where its content begins, and ends above the bottom. */
export const TOP = 97;
export const BOTTOM = 124;

/** A price in the money's own font; builds with other currencies write it as a text. */
export const priceFont = { is: 'bitmapLabel', font: 'rmlb_numb_fnt', letterSpacing: -2, touch: false } as const;
export const priceLabel = { ...onPicture, size: 26, bold: true, color: COLOR.caption, touch: false } as const;

/** Looks like a button on a tile that takes the tap as a whole. */
export const face = { is: 'image', src: 'qrhd_bg_an02_new_png', grid: [11, 10, 107, 29], touch: false } as const;
