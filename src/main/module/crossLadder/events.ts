/** The player's record or the season has changed. */
export const CROSS_LADDER_CHANGED = 427;
/** The number of tickets, or the most that the player can have, has changed. */
export const CROSS_TICKETS_CHANGED = 432;
export const CROSS_GOODS_CHANGED = 653;
export const CROSS_KINGS_ARRIVED = 'crossLadder.kings';
