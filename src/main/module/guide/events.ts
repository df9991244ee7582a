/** Gifts of features were claimed. */
export const MODULE_GIFTS_CHANGED = 270;
/** Asks the sprint's window to draw itself anew. */
export const SPRINT_REDRAW = 330;
/** Goals of the growth road; its level is `GROW_CHANGED`. */
export const GROW_GOALS_CHANGED = 461;
/** Posted with the level: its weapon was tapped in the overview. */
export const WEAPON_CHOSEN = 462;
/** The button of the features' gifts came or went. */
export const GIFT_BUTTON_CHANGED = 476;
export const SPRINT_CHANGED = 894;
/** A feature of the guide has been looked at. */
export const FEATURE_CHECKED = 960;

/** Red keys that other features show. */
export const GUIDE_RED = { growth: 159 } as const;
