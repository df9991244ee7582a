/** Posted on the model of smelting itself, while the slots still hold what was smelted. */
export const SMELTED = 120;
export const SMELT_SLOTS_CHANGED = 121;
export const AUTO_SMELT_CHANGED = 122;
