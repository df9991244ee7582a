/** The board has changed. */
export const BOUNTY_CHANGED = 551;
export const BOUNTY_HELP_CHANGED = 552;
/** The player's bounty currency or his bounty level has changed. */
export const BOUNTY_EARNED = 553;
/** The player wants to call others for help against a boss. Posted with the boss's id. */
export const HELP_WANTED = 555;
/** The fight for a bounty has begun. Posted with the server's message. */
export const BOUNTY_FIGHT_BEGUN = 'bounty.fight';
/** The damages in the fight for a bounty have changed. Posted with them. */
export const BOUNTY_HURT_CHANGED = 'bounty.hurt';
