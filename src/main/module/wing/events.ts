export const WING_CHANGED = 142;
/** The hero shows another wing. */
export const SHOWN_WING_CHANGED = 140;
/** With true when the skill has just been raised. */
export const WING_SKILL_CHANGED = 572;
