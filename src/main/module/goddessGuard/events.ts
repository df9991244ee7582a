// All events are posted by `goddessGuardModel`; only `BLESSINGS_CHANGED` is posted by `observer`.

export const SCORE_CHANGED = 339;
/** The player works towards the next score reward now. */
export const GOAL_CHANGED = 343;
export const HURTS_CHANGED = 345;
export const OWN_HURT_CHANGED = 347;
export const BLESSINGS_CHANGED = 348;
/** The player has received extra rewards (the rewards). */
export const EXTRA_GIVEN = 349;
/** The goddess's hit points or the number of attackers have changed (a `GoddessLife`). */
export const GODDESS_CHANGED = 350;
/** A score reward was claimed (its row). */
export const REWARD_CLAIMED = 351;

export const PHASE_CHANGED = 'goddessGuard.phase';
export const BOSS_CHANGED = 'goddessGuard.boss';
export const RANKS_CHANGED = 'goddessGuard.ranks';
export const BLESSING_OFFERED = 'goddessGuard.offer';
export const GUARD_ENDED = 'goddessGuard.ended';
