/** Gifts of features were claimed. */
export const MODULE_GIFTS_CHANGED = 270;
/** Asks the sprint's window to draw itself anew. */
export const SPRINT_REDRAW = 330;
/** Goals of the growth road have changed. A new level of the road posts `GROW_CHANGED` instead. */
export const GROW_GOALS_CHANGED = 461;
/** A weapon was tapped in the overview of the growth road (the weapon's level). */
export const WEAPON_CHOSEN = 462;
/** The button of the features' gifts came or went. */
export const GIFT_BUTTON_CHANGED = 476;
export const SPRINT_CHANGED = 894;
/** A feature of the guide has been looked at. */
export const FEATURE_CHECKED = 960;

/** Red keys that other features show. */
export const GUIDE_RED = { growth: 159 } as const;
