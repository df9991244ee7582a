/**
 * Holds one event number, so that poster and listeners can share it.
 */
export const PLEDGES_CHANGED = 837;
