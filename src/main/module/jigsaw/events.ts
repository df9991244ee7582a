/** The server has sent the state of the jigsaw. */
export const JIGSAW_CHANGED = 868;
/** The player has received an item that fills any piece (the item's id, the last chip that isn't filled yet). */
export const JIGSAW_ITEM_GAINED = 869;
/** A piece was filled (its chip). */
export const JIGSAW_FILLED = 870;
