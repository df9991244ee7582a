/** What the player has bought in the shop of the recharge feedback. */
export const FEEDBACK_SHOP_CHANGED = 758;
