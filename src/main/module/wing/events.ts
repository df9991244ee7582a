export const WING_CHANGED = 142;
