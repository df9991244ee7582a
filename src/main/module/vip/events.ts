/** The player's month card or supreme card has changed. */
export const CARDS_CHANGED = 269;
/** The player's level rewards, his daily gift or the packs of the VIP levels have changed. */
export const VIP_GIFTS_CHANGED = 67;
export const MONTH_GIFT_CHANGED = 931;
