export const LIMITED_PLAYS_CHANGED = 311;
/** One play was announced anew: its record is replaced first, and the announcement ends all that it causes. */
export const LIMITED_PLAY_ANNOUNCED = 312;
export const LIMITED_PLAY_REPLACED = 313;
export const PLAY_BANNERS_CHANGED = 314;
/** Asks the red dot of the limited plays to look again. */
export const LIMITED_RED_DUE = 708;
