/** A piece of the holy grace; with 0 for an activation, else it was raised, and with its part. */
export const GRACE_CHANGED = 245;
/** The server has told all pieces, at the login and whenever the connection comes back. */
export const GRACE_TOLD = 'grace.told';
