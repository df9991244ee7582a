export const HOLY_LAND_CHANGED = 385;
/** On the holy land's model: when the fight began, or its thresholds, were set. */
export const FIGHT_TIMED = 384;
/** On the holy land's model, with the box's id. */
export const STAR_BOX_CLAIMED = 387;
