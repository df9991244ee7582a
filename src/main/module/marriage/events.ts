/** The player's partner, or whether they are married. */
export const MARRIAGE_CHANGED = 580;
/** With true the hub turns to its first tab. */
export const ENGAGED = 582;
/** The answer to the player's proposal; true when he was accepted. */
export const PROPOSAL_ANSWERED = 583;
export const MARRIAGE_ENDED = 584;
/** One entry of the wall has changed; the wall has arrived. */
export const WALL_ENTRY_CHANGED = 585;
export const WALL_ARRIVED = 586;
export const RING_CHANGED = 587;
/** The player's wedding was held. */
export const WEDDING_HELD = 588;
/** The ring has gained points, or levels. */
export const RING_RAISED = 589;
/** The same, while it is raised again and again. */
export const RING_GOES_ON = 590;
/** Dots of proposals and the wall are checked again. */
export const MARRIAGE_REDS_DUE = 591;
export const BLESSINGS_CHANGED = 640;
export const BLESSING_SENT = 641;
export const BLESSING_ARRIVED = 642;
/** The player has married, or is free again. */
export const WEDDING = 768;
export const LOVE_RECORDS_ARRIVED = 785;
export const ACHIEVEMENTS_CHANGED = 831;
export const ACHIEVEMENT_CLAIMED = 832;
export const COUPLE_RECHARGE_CHANGED = 833;
export const REGARD_CHANGED = 835;
/** With the couple that has heard the player's blessing. */
export const BLESSING_HEARD = 'marriage.blessingHeard';
