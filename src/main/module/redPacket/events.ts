/** Whether there are red packets, and the round. */
export const RED_PACKETS_CHANGED = 401;
/** What a round has brought to whom. */
export const RED_PACKETS_GRABBED = 402;
