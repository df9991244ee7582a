/** The robberies of the player's dragon, or the log of races and robberies, have changed. */
export const ROB_LOGS_CHANGED = 246;
/** The time in which dragons bring double rewards has begun or ended. */
export const ESCORT_DOUBLE_CHANGED = 247;
/** The player has another dragon. */
export const DRAGON_CHANGED = 250;
/** The dragons on the race field have changed. */
export const DARTS_CHANGED = 258;
/** The player has asked for other dragons to rob. */
export const DARTS_ASKED = 261;
/** The player's dragon has set off or come back, or what he has left of today has changed. */
export const ESCORT_CHANGED = 'escort.state';
/** The player's dragon has just come home. */
export const ESCORT_ENDED = 'escort.ended';
