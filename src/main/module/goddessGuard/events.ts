// Posted by the model, but for the blessings, which go over the bus.

export const SCORE_CHANGED = 339;
/** Another reward is offered. */
export const GOAL_CHANGED = 343;
export const HURTS_CHANGED = 345;
export const OWN_HURT_CHANGED = 347;
export const BLESSINGS_CHANGED = 348;
/** With the rewards. */
export const EXTRA_GIVEN = 349;
/** With her life and the number of attackers. */
export const GODDESS_CHANGED = 350;
/** With the row whose reward was claimed. */
export const REWARD_CLAIMED = 351;

export const PHASE_CHANGED = 'goddessGuard.phase';
export const BOSS_CHANGED = 'goddessGuard.boss';
export const RANKS_CHANGED = 'goddessGuard.ranks';
export const BLESSING_OFFERED = 'goddessGuard.offer';
export const GUARD_ENDED = 'goddessGuard.ended';
