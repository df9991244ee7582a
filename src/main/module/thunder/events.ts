/** The server has sent all slots and pieces, and the set that fights. */
export const THUNDER_LOADED = 733;
/** A slot's piece, star, energy or extraction has changed. */
export const THUNDER_WORN_CHANGED = 734;
/** Pieces were resolved. Argument: the items that the player has received. */
export const THUNDER_RESOLVED = 736;
export const BATTLE_EFFECT_SET = 737;
