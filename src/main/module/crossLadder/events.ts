/** The player's record, or the season. */
export const CROSS_LADDER_CHANGED = 427;
/** The tickets, or how many the player can have. */
export const CROSS_TICKETS_CHANGED = 432;
export const CROSS_GOODS_CHANGED = 653;
export const CROSS_KINGS_ARRIVED = 'crossLadder.kings';
