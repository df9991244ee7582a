export const SCRIPTURES_CHANGED = 154;
/** Three books have become a new one. Posted on the model, with the item id of the new book. */
export const SCRIPTURE_COMPOSED = 155;
