/** Head, head frame or chat frame. */
export const DRESS_UP_CHANGED = 521;
