/** Asks the buttons at the top to slide out, or to come back. */
export const TOP_SWITCHED = 27;
/** Another player has attacked the hero. */
export const HERO_ATTACKED = 382;
/** Something beside the rows of tips has moved, so they have to be placed again. */
export const TIP_ROWS_MOVED = 455;
/**
 * Posted with kind and record. Kinds: 12 furniture gift, 18 banquet, 20 application to a master, 24 garden robbery,
 * 25 gifts for guild help.
 */
export const LITTLE_TIP_ADD = 516;
/** Posted with kind and record; without a record every tip of the kind goes. */
export const LITTLE_TIP_REMOVE = 517;
/** The tips in the middle of the screen were allowed or forbidden. */
export const TIPS_ALLOWED = 924;
/** The tips in the middle of the screen have changed. */
export const TIPS_CHANGED = 926;
/** The player has switched between peace and fight in the main city. */
export const CITY_LAYOUT_CHANGED = 929;
