/** Posted with the time and the status. */
export const PHASE_CHANGED = 438;
export const SCORE_CHANGED = 439;
export const SCORE_RANKS_CHANGED = 440;
export const KILL_RANKS_CHANGED = 441;
/** Posted with the number of the score whose reward was just claimed, if that is why. */
export const SCORE_GOAL_CHANGED = 442;
/** Posted with the record of the hero's death. */
export const HERO_FELL = 443;
export const KILLS_CHANGED = 444;
export const PEOPLE_CHANGED = 446;
export const FLAGS_CARRIED = 447;
export const BOSS_CAME = 448;
export const BOSS_CHANGED = 449;
/** The whole ranking has come. */
export const WHOLE_RANKS_ARRIVED = 'eternal.ranks';
/** The hero has come to a floor; with the battlefield's state, and whether he comes from another floor. */
export const FLOOR_ENTERED = 'eternal.floor';
