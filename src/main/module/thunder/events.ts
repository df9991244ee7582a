/** The server has told everything. */
export const THUNDER_LOADED = 733;
/** A slot's piece, star, energy or extraction has changed. */
export const THUNDER_WORN_CHANGED = 734;
/** Posted with the items received. */
export const THUNDER_RESOLVED = 736;
export const BATTLE_EFFECT_SET = 737;
