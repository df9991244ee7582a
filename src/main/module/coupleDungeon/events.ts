export const COUPLE_DUNGEON_CHANGED = 614;
/** Another monster was killed in the couple's fight; the fight has got its end. */
export const COUPLE_KILLS_CHANGED = 615;
export const COUPLE_FIGHT_TIMED = 592;
