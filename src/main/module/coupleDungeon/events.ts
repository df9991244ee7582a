export const COUPLE_DUNGEON_CHANGED = 614;
export const COUPLE_KILLS_CHANGED = 615;
/** The end of the couple's fight is known. */
export const COUPLE_FIGHT_TIMED = 592;
