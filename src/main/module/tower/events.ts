/** The highest cleared floor has changed, or the fight for a floor begins or ends. */
export const TOWER_FLOOR_CHANGED = 'tower.floor';
export const TOWER_CHANGED = 228;
/** The fight for a floor has begun; with its start message. */
export const TOWER_FIGHT_BEGUN = 229;
export const TOWER_DAY_CHANGED = 230;
export const TURNTABLE_CHANGED = 231;
/** The turntable was spun; with the index of the slot that was won. */
export const TURNTABLE_SPUN = 232;
export const TOWER_FIGHT_WON = 233;
export const CHEERS_CHANGED = 234;
/** The turntable's arrow has come to rest. */
export const ARROW_RESTS = 483;
export const TOWER_FAST_CHANGED = 617;
