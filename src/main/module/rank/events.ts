/** Posted with the ranking's type. */
export const RANK_ARRIVED = 235;
/** Posted with the details record. */
export const PLAYER_DETAILS_ARRIVED = 240;
/** Posted with the record of another player's goddesses. */
export const PLAYER_GODDESSES_ARRIVED = 241;
/** Posted with the comparison record. */
export const COMPARISON_ARRIVED = 242;
/** A player has reached a standard, or this player has claimed one. */
export const STANDARDS_CHANGED = 'rank.standards';

/** Lower ids belong to invented speakers, for whom the server makes up details. */
export const FIRST_REAL_ID = 10_000;
