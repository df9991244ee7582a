/**
 * The server has sent the player's partner and the state of the marriage. The end of an engagement or marriage is told
 * by `MARRIAGE_ENDED`.
 */
export const MARRIAGE_CHANGED = 580;
/** The player has become engaged (always true). */
export const ENGAGED = 582;
/** The player's proposal was answered (whether it was accepted). */
export const PROPOSAL_ANSWERED = 583;
export const MARRIAGE_ENDED = 584;
export const WALL_ENTRY_CHANGED = 585;
/** The entries of the wall have arrived. */
export const WALL_ARRIVED = 586;
export const RING_CHANGED = 587;
/** The player's wedding was held. */
export const WEDDING_HELD = 588;
/** The ring has gained points or levels. */
export const RING_RAISED = 589;
/** The ring was upgraded while automatic upgrading is on, so the next upgrade is due. */
export const RING_GOES_ON = 590;
/** The red dots of marriage have to be checked again. */
export const MARRIAGE_REDS_DUE = 591;
export const BLESSINGS_CHANGED = 640;
export const BLESSING_SENT = 641;
export const BLESSING_ARRIVED = 642;
/** The player has married, or his marriage has ended. */
export const WEDDING = 768;
export const LOVE_RECORDS_ARRIVED = 785;
export const ACHIEVEMENTS_CHANGED = 831;
export const ACHIEVEMENT_CLAIMED = 832;
export const COUPLE_RECHARGE_CHANGED = 833;
export const REGARD_CHANGED = 835;
/** A couple has received the player's blessing (the couple). */
export const BLESSING_HEARD = 'marriage.blessingHeard';
