export const BAG_RUNES_CHANGED = 148;
/** RuneGetInfo was replaced. */
export const RUNE_SOURCES_CHANGED = 704;
