/** The battle has entered another phase. Posted with the phase's end time and the battle's status. */
export const PHASE_CHANGED = 438;
export const SCORE_CHANGED = 439;
export const SCORE_RANKS_CHANGED = 440;
export const KILL_RANKS_CHANGED = 441;
/** The reward for a score was claimed. Posted with the goal's number. */
export const SCORE_GOAL_CHANGED = 442;
/** The hero has died. Posted with the server's message. */
export const HERO_FELL = 443;
export const KILLS_CHANGED = 444;
export const PEOPLE_CHANGED = 446;
export const FLAGS_CARRIED = 447;
export const BOSS_CAME = 448;
export const BOSS_CHANGED = 449;
/** The ranking of all players has arrived. */
export const WHOLE_RANKS_ARRIVED = 'eternal.ranks';
/** The hero has come to a floor. Posted with the battlefield's state, and with true if he has changed the floor. */
export const FLOOR_ENTERED = 'eternal.floor';
