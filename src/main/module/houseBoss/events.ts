export const HOUSE_BOSS_COUNTS_CHANGED = 649;
/** The boss of the shown house, as a whole. */
export const HOUSE_BOSS_CHANGED = 840;
/** Its hit points. */
export const HOUSE_BOSS_HURT = 844;
