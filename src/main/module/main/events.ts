/** The buttons at the top are to leave, or to come back. */
export const TOP_SWITCHED = 27;
/** Another player has turned on the hero. */
export const HERO_ATTACKED = 382;
export const TIP_ROWS_MOVED = 455;
/**
 * With kind and record. Kinds: 12 furniture gift, 18 banquet, 20 application to a master, 24 garden robbery,
 * 25 gifts for guild help.
 */
export const LITTLE_TIP_ADD = 516;
/** With kind and record; without a record every tip of the kind goes. */
export const LITTLE_TIP_REMOVE = 517;
export const TIPS_ALLOWED = 924;
/** The row has other buttons; it may show or not; a guide needs the middle. */
export const TIPS_CHANGED = 926;
export const CITY_LAYOUT_CHANGED = 929;
