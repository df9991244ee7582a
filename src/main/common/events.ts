// Events of the bus that the common controls post or hear.

/** Posted with the changed skill record. */
export const SKILL_CHANGED = 127;
/** The player has chosen a job. Also posted at the login. */
export const JOB_CHANGED = 129;
/** An awakening skill was learnt or raised. Posted with the `AwakeSkill`. */
export const AWAKENING_CHANGED = 131;
/** Posted with the id of the skill that the player has chosen on the screen. */
export const SKILL_SELECTED = 156;
/** The value of a stepper has changed. The event doesn't say which stepper, so each listener reads its own one. */
export const COUNT_CHOSEN = 395;
/** The store of thunder equipment has changed. Unlike `ITEMS_CHANGED`, the event doesn't say which pieces. */
export const THUNDER_CHANGED = 735;
export const CLONE_MARKS_CHANGED = 862;
/** The player's coins of the goddess league have changed. */
export const LEAGUE_COINS = 984;
/** The list of goddesses who can be borrowed, or who assist, has changed. */
export const ASSIST_CHANGED = 472;
/** A falling tip has landed on the main screen, or has gone. */
export const FALLING_TIPS_CHANGED = 'common.fallingTipsChanged';
