/** The server has sent the whole season. */
export const PASS_CHANGED = 595;
export const PASS_TASKS_CHANGED = 596;
/** Asks the open pass to offer the card. */
export const PASS_CARD_WANTED = 597;
