/**
 * Posted on the bus by PrayModel after each state from the server.
 */
export const PRAYER_CHANGED = 400;
