/** Month and supreme card. */
export const CARDS_CHANGED = 269;
