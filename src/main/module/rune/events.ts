export const BAG_RUNES_CHANGED = 148;
/** RuneGetInfo was replaced. */
export const RUNE_SOURCES_CHANGED = 704;
/** With the items received. */
export const RUNES_RESOLVED = 377;
export const RUNE_CORE_CHANGED = 705;
/** A slot has opened or closed. */
export const RUNE_SLOTS_CHANGED = 'rune.slots';
