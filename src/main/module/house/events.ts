export const HOUSE_CHANGED = 776;
export const HOUSE_LEVEL_APPLIED = 852;
/** A piece of furniture has come. */
export const HOUSE_FURNISHED = 632;
