/** Month and supreme card. */
export const CARDS_CHANGED = 269;
/** Level rewards, the day's gift and the packs of the VIP levels. */
export const VIP_GIFTS_CHANGED = 67;
export const MONTH_GIFT_CHANGED = 931;
