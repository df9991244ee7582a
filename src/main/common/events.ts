// Events of the bus that the common controls post or hear.

/** With the changed skill record. */
export const SKILL_CHANGED = 127;
/** With the id of the skill that the player has chosen on the screen. */
export const SKILL_SELECTED = 156;
/** Some open stepper has another value. It doesn't say which: whoever listens asks his own. */
export const COUNT_CHOSEN = 395;
/** Thunder equipment lies in a store of its own, which doesn't tell which pieces have changed. */
export const THUNDER_CHANGED = 735;
export const CLONE_MARKS_CHANGED = 862;
/** The coins of the goddess league. */
export const LEAGUE_COINS = 984;
/** The goddesses who can be borrowed, or who assist. */
export const ASSIST_CHANGED = 472;
