/** Arguments: the goddess that the player has chosen, and the purpose (`ChosenFor`). */
export const GODDESS_CHOSEN = 95;
/** A goddess has passed her level on to another. */
export const LEVEL_INHERITED = 96;
/** A goddess was reset. */
export const GODDESS_REBORN = 97;
/** Argument: the rewards for the recycled items. */
export const ITEMS_RECYCLED = 'rebirth.recycled';
