export const BAG_RUNES_CHANGED = 148;
/** The counts of all runes that the player has ever got have changed. */
export const RUNE_SOURCES_CHANGED = 704;
/** Runes were resolved. Comes with the items received. */
export const RUNES_RESOLVED = 377;
export const RUNE_CORE_CHANGED = 705;
/** A slot has opened or closed. */
export const RUNE_SLOTS_CHANGED = 'rune.slots';
