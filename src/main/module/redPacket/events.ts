/** The activity has begun or ended, or there is a new round. */
export const RED_PACKETS_CHANGED = 401;
/** A player has grabbed a packet. */
export const RED_PACKETS_GRABBED = 402;
