/** A ring's level has changed, or something of the eye was activated or claimed. */
export const RINGS_CHANGED = 315;
export const EYE_ACTIVATED = 316;
/** Comes with `{ exp }`: the experience gained since the last answer. */
export const EYE_EXP_GAINED = 318;
/** Posted on the ring model itself when the server has told everything anew. */
export const RINGS_LOADED = 319;
/** Posted with the `RingWraithInfo` of a wraith that has risen, if any has. */
export const WRAITHS_CHANGED = 723;
