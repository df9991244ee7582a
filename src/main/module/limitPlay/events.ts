export const LIMITED_PLAYS_CHANGED = 311;
/**
 * The server has sent one play's new record. Comes after `LIMITED_PLAY_REPLACED` and the popups of its start or end.
 */
export const LIMITED_PLAY_ANNOUNCED = 312;
export const LIMITED_PLAY_REPLACED = 313;
export const PLAY_BANNERS_CHANGED = 314;
/** Asks the red dot of the limited plays to look again. */
export const LIMITED_RED_DUE = 708;
