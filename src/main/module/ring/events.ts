/** A ring's level, or what is activated or claimed of the eye. */
export const RINGS_CHANGED = 315;
export const EYE_ACTIVATED = 316;
/** With `{ exp }`, what has come since the last answer. */
export const EYE_EXP_GAINED = 318;
/** Posted on the ring model itself when the server has told everything anew. */
export const RINGS_TOLD = 319;
/** With the `RingWraithInfo` of a wraith that has risen, if any has. */
export const WRAITHS_CHANGED = 723;
