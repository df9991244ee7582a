/** The state of the pre-boss has arrived. */
export const PRE_BOSS_CHANGED = 675;
/** Items for the pre-boss were handed in. */
export const PRE_BOSS_FED = 676;
/** The player has claimed the reward for the pre-boss. */
export const PRE_BOSS_CLAIMED = 678;
/** Something may have become ready to be handed in or claimed, or not any more. */
export const PRE_BOSS_REWARD = 692;
/** The server has sent the time at which the single boss rises. Posted with that time. */
export const SINGLE_BOSS_CHANGED = 677;
export const GRADE_CHANGED = 681;
/** The player's score, or his number of owned or assisted bosses, has changed. */
export const CROSS_SCORE_CHANGED = 682;
export const CROSS_COUNTS_CHANGED = 683;
export const CROSS_BOSSES_CHANGED = 686;
export const CAMPS_CHANGED = 690;
export const DEBUFFS_CHANGED = 694;
/** The owner or the damage ranking of a boss has changed. Posted with the boss's unit. */
export const CROSS_HURT_CHANGED = 'crossBoss.hurt';
export const CROSS_BUFFS_CHANGED = 'crossBoss.buffs';
/** The hero has died on the battlefield. Posted with the server's message. */
export const CROSS_DEATH = 'crossBoss.death';
export const SEASON_CHANGED = 'crossBoss.season';
export const SEASON_RANKS_CHANGED = 'crossBoss.ranks';
export const CROSS_TASKS_CHANGED = 'crossBoss.tasks';
/** The player has entered the battlefield. Posted with the server's record. */
export const CROSS_FIGHT_BEGUN = 'crossBoss.fight';
