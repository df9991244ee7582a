/** A login reply with a role has come, also after a reconnection. */
export const ROLE_ENTERED = 10015;
