/** The table of the world bosses has changed. */
export const WORLD_BOSSES_CHANGED = 166;
/** With `targetId` and `defenceCd`. */
export const BOSS_SHIELDED = 167;
/** With `targetId` and `owner`. */
export const BOSS_OWNER_CHANGED = 168;
/** With the damage of all who fight the world boss. */
export const BOSS_RANKS_CHANGED = 169;
/** With the player's damage. */
export const BOSS_HURT_CHANGED = 170;
export const BOSS_PROMPT = 173;
export const DOUBLE_REWARD_CHANGED = 732;
/** With the message. */
export const WHEEL_SPUN = 858;
export const TEAM_BOSS_CHANGED = 863;
export const PERSONAL_BOSSES_CHANGED = 'boss.personal';
/** Kills, drops, loots or contestants have come. */
export const BOSS_LOGS_CHANGED = 'boss.logs';
