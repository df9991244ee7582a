/** The active cards or fetters have changed. */
export const CARDS_CHANGED = 487;
/** The card items or chips have changed. */
export const HELD_CARDS_CHANGED = 488;
/** The popup of a fetter has closed: cells show their own cards again. */
export const FETTER_CLOSED = 489;
