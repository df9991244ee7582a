/** The player's gift bags, or the states of some. */
export const SUPER_GIFTS_CHANGED = 309;
