/** With rank type. */
export const RANK_ARRIVED = 235;
/** With the details record. */
export const PLAYER_DETAILS_ARRIVED = 240;
/** With the record of another player's goddesses. */
export const PLAYER_GODDESSES_ARRIVED = 241;
/** With the comparison record. */
export const COMPARISON_ARRIVED = 242;
/** Somebody has reached a standard, or the player has claimed one. */
export const STANDARDS_CHANGED = 'rank.standards';

/** Details with an id below it are those of a player whom the server has made up. */
export const FIRST_REAL_ID = 10_000;
