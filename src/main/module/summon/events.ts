/** The player has picked or dropped a goddess for the wish board. */
export const PICKS_CHANGED = 663;
export const BOARD_CHANGED = 664;
/** With the message of the result. */
export const SUMMONED = 665;
export const POOLS_CHANGED = 666;
/** Wishes count as seen. */
export const WISHES_SEEN = 667;
