/**
 * Event numbers; the first redraws the shop window's rows, the second its header.
 */
export const SHOP_CHANGED = 243;
export const SHOP_REFRESH_CHANGED = 244;
export const SHOP_COUNTS_CHANGED = 829;
