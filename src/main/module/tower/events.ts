/** The highest floor that the player has cleared is another one, or a fight for one begins or ends. */
export const TOWER_FLOOR_CHANGED = 'tower.floor';
export const TOWER_CHANGED = 228;
/** With the record of the fight's start. */
export const TOWER_FIGHT_BEGUN = 229;
export const TOWER_DAY_CHANGED = 230;
export const TURNTABLE_CHANGED = 231;
/** With the slot that was won. */
export const TURNTABLE_SPUN = 232;
export const TOWER_FIGHT_WON = 233;
export const CHEERS_CHANGED = 234;
/** The turntable's arrow has come to rest. */
export const ARROW_RESTS = 483;
export const TOWER_FAST_CHANGED = 617;
