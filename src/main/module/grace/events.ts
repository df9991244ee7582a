/** A piece of the holy grace; with 0 for an activation, else it was raised. */
export const GRACE_CHANGED = 245;
