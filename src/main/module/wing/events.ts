export const WING_CHANGED = 142;
/** The hero shows another wing. */
export const SHOWN_WING_CHANGED = 140;
