/** Comes with true if something has grown. After a lost connection the server sends the same state again. */
export const CONSTELLATION_CHANGED = 498;
