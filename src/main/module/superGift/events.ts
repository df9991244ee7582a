/** The player has other gift bags, or their states have changed. */
export const SUPER_GIFTS_CHANGED = 309;
