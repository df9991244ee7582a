/** What the player has of the jigsaw is told anew. */
export const JIGSAW_CHANGED = 868;
/** With the item that fills any piece, and the last chip that isn't filled yet. */
export const JIGSAW_ITEM_GAINED = 869;
/** With the chip that was filled. */
export const JIGSAW_FILLED = 870;
