export const WING_CHANGED = 142;
/** The hero wears another look or skin of the wing. */
export const SHOWN_WING_CHANGED = 140;
/** Argument: whether a skill was just raised. */
export const WING_SKILL_CHANGED = 572;
