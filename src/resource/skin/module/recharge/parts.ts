/** A page of the hub begins 37 below the screen's top and reaches behind the tabs. */
export const page = { w: 640, h: 1025 } as const;
/** Where its content begins, and ends above the bottom. */
export const TOP = 97;
export const BOTTOM = 124;

export { face, priceFont, priceLabel } from '#skin/common/costs/parts';
