/** The table of the world bosses has changed. */
export const WORLD_BOSSES_CHANGED = 166;
/** A world boss has raised its shield: with `targetId` and `defenceCd`. */
export const BOSS_SHIELDED = 167;
/** Posted with `targetId` and `owner`. */
export const BOSS_OWNER_CHANGED = 168;
/** Posted with the damage ranking of the world boss. */
export const BOSS_RANKS_CHANGED = 169;
/** Posted with the player's own damage to the world boss. */
export const BOSS_HURT_CHANGED = 170;
/** The main screen should tell of a boss that has risen. */
export const BOSS_PROMPT = 173;
export const DOUBLE_REWARD_CHANGED = 732;
/** Posted with the server's message: the prize that the wheel stops at. */
export const WHEEL_SPUN = 858;
export const TEAM_BOSS_CHANGED = 863;
export const PERSONAL_BOSSES_CHANGED = 'boss.personal';
/** One of the lists of `bossLogModel` has arrived. */
export const BOSS_LOGS_CHANGED = 'boss.logs';
