/** The server has sent the stars and places. Posted with true if any has grown: after a reconnection none has. */
export const CONSTELLATION_CHANGED = 498;
