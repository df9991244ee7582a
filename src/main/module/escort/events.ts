/** The escort's dragon. */
export const DRAGON_CHANGED = 250;
