/** The player's record in the arena, its ranking or its rewards have changed. */
export const LADDER_CHANGED = 220;
/** The server has found an opponent; with the message. */
export const LADDER_MATCHED = 'pvp.ladderMatched';
export const ENCOUNTERS_CHANGED = 'pvp.encountersChanged';
export const PVP_LOG_CHANGED = 'pvp.logChanged';
export const REVENGE_CHANGED = 397;
/** The player has asked his guild for help. */
export const REVENGE_INVITED = 398;
