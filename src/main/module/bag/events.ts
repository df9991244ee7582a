/** Posted on `smeltModel`, not on `observer`, while the slots still hold the smelted pieces. */
export const SMELTED = 120;
export const SMELT_SLOTS_CHANGED = 121;
export const AUTO_SMELT_CHANGED = 122;
