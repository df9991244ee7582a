/** The arena's record, ranking or rewards. */
export const LADDER_CHANGED = 220;
/** With the opponent who was found. */
export const LADDER_MATCHED = 'pvp.ladderMatched';
export const ENCOUNTERS_CHANGED = 'pvp.encountersChanged';
export const PVP_LOG_CHANGED = 'pvp.logChanged';
export const REVENGE_CHANGED = 397;
/** The player has asked his guild for help. */
export const REVENGE_INVITED = 398;
