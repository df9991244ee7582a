export const COUPLE_DUNGEON_CHANGED = 614;
export const COUPLE_KILLS_CHANGED = 615;
/** The server has sent the time at which the couple's fight ends. */
export const COUPLE_FIGHT_TIMED = 592;
