/** With the goddess whom the player has chosen, and the `ChosenFor` value that he was asked for. */
export const GODDESS_CHOSEN = 95;
/** A goddess has passed her level on to another. */
export const LEVEL_INHERITED = 96;
/** A goddess has given back her levels and stars. */
export const GODDESS_REBORN = 97;
/** With what recycling has brought. */
export const ITEMS_RECYCLED = 'rebirth.recycled';
