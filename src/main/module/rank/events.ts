/** With rank type. */
export const RANK_ARRIVED = 235;
/** With the details record. */
export const PLAYER_DETAILS_ARRIVED = 240;
