export const STRIKES_BOUGHT = 647;
/** The player has invited friends to help. */
export const HELPERS_INVITED = 648;
/** The number of rewards for final blows and places has changed. */
export const HOUSE_BOSS_COUNTS_CHANGED = 649;
/** The server has sent the boss of the shown house. */
export const HOUSE_BOSS_CHANGED = 840;
/** The damage of the player's strike has arrived. */
export const HOUSE_BOSS_STRUCK = 843;
/** The boss's hit points and the damage ranking have changed. */
export const HOUSE_BOSS_HURT = 844;
