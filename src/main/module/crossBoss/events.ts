/** The state of the boss that a server calls has come. */
export const PRE_BOSS_CHANGED = 675;
/** Items were handed in, or its reward was taken. */
export const PRE_BOSS_FED = 676;
export const PRE_BOSS_CLAIMED = 678;
/** Whether something can be handed in or claimed may be another. */
export const PRE_BOSS_REWARD = 692;
/** With the time when the single boss rises. */
export const SINGLE_BOSS_CHANGED = 677;
export const GRADE_CHANGED = 681;
/** The player's score, and what he has done. */
export const CROSS_SCORE_CHANGED = 682;
export const CROSS_COUNTS_CHANGED = 683;
export const CROSS_BOSSES_CHANGED = 686;
export const CAMPS_CHANGED = 690;
export const DEBUFFS_CHANGED = 694;
/** With the boss's unit: its owner, or who has hurt it. */
export const CROSS_HURT_CHANGED = 'crossBoss.hurt';
export const CROSS_BUFFS_CHANGED = 'crossBoss.buffs';
/** With what the server says of the hero's death. */
export const CROSS_DEATH = 'crossBoss.death';
export const SEASON_CHANGED = 'crossBoss.season';
export const SEASON_RANKS_CHANGED = 'crossBoss.ranks';
export const CROSS_TASKS_CHANGED = 'crossBoss.tasks';
/** The player has entered the battlefield: with the server's record. */
export const CROSS_FIGHT_BEGUN = 'crossBoss.fight';
