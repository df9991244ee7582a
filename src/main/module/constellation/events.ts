/** With whether something has grown: after a break of the connection the server tells the same again. */
export const CONSTELLATION_CHANGED = 498;
