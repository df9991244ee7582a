/** A page of the hub. It starts 37 below the top of the screen and ends behind the tabs. */
export const page = { w: 640, h: 1025 } as const;
/** The distance from the page's top to its content. `BOTTOM` is that from the content to the page's bottom. */
export const TOP = 97;
export const BOTTOM = 124;

export { face, priceFont, priceLabel } from '#skin/common/costs/parts';
