/** A piece of the holy grace was activated (comes with 0) or raised (comes with 1), followed by the piece's part. */
export const GRACE_CHANGED = 245;
/** The server has told all pieces, at the login and whenever the connection comes back. */
export const GRACE_LOADED = 'grace.told';
