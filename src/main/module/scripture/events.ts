export const SCRIPTURES_CHANGED = 154;
/** Posted by the model itself, with the item of the new book. */
export const SCRIPTURE_COMPOSED = 155;
