/** The board has changed. */
export const BOUNTY_CHANGED = 551;
export const BOUNTY_HELP_CHANGED = 552;
/** The bounty that the player holds, or his level. */
export const BOUNTY_EARNED = 553;
/** Help is wanted against a boss: with its id. */
export const HELP_WANTED = 555;
/** Posted with the start message of a bounty's fight. */
export const BOUNTY_FIGHT_BEGUN = 'bounty.fight';
/** Posted with the damages in it. */
export const BOUNTY_HURT_CHANGED = 'bounty.hurt';
