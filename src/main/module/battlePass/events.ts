/** The whole season is there anew. */
export const PASS_CHANGED = 595;
export const PASS_TASKS_CHANGED = 596;
/** The track is to offer the card. */
export const PASS_CARD_WANTED = 597;
