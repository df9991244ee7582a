export const SEVEN_GOALS_CHANGED = 390;
export const SEVEN_SHOP_CHANGED = 391;
/** The player has looked at today's goods. */
export const SEVEN_SHOP_SEEN = 392;
