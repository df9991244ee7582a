/** The player's purchases in the feedback shop have changed. */
export const FEEDBACK_SHOP_CHANGED = 758;
