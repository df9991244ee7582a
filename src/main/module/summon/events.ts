/** The player has selected or removed a goddess for the wish board. */
export const PICKS_CHANGED = 663;
export const BOARD_CHANGED = 664;
/** Argument: the message with the result. */
export const SUMMONED = 665;
export const POOLS_CHANGED = 666;
/** The player has looked at his wishes, so that their red dot goes out. */
export const WISHES_SEEN = 667;
