export const HOLY_LAND_CHANGED = 385;
/** Posted on `holyLandModel`: the server has sent the fight's start and the time limits for its stars. */
export const FIGHT_TIMED = 384;
/** Posted on `holyLandModel`: the player has claimed a star box (the box's id). */
export const STAR_BOX_CLAIMED = 387;
