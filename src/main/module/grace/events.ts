/** A piece of the holy grace has changed. Comes with 0 when it was activated, else it was raised; then with its position. */
export const GRACE_CHANGED = 245;
/** The server has told all pieces, at the login and whenever the connection comes back. */
export const GRACE_TOLD = 'grace.told';
