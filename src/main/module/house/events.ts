export const HOUSE_CHANGED = 776;
export const HOUSE_LEVEL_APPLIED = 852;
