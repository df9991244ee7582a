export const STRIKES_BOUGHT = 647;
/** Whom he has invited. */
export const HELPERS_INVITED = 648;
/** His rewards for final blows and ranks. */
export const HOUSE_BOSS_COUNTS_CHANGED = 649;
/** The boss of the shown house, as a whole. */
export const HOUSE_BOSS_CHANGED = 840;
/** What the player's strike has done. */
export const HOUSE_BOSS_STRUCK = 843;
/** Its hit points, and the ranking. */
export const HOUSE_BOSS_HURT = 844;
