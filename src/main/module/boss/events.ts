/** The list of the world bosses, or the state of one of them, has changed. */
export const WORLD_BOSSES_CHANGED = 166;
/** A world boss has raised its shield. Posted with `{ targetId, defenceCd }`. */
export const BOSS_SHIELDED = 167;
/** A world boss has another owner. Posted with `{ targetId, owner }`. */
export const BOSS_OWNER_CHANGED = 168;
/** The damage ranking of the present fight has changed. Posted with the ranking. */
export const BOSS_RANKS_CHANGED = 169;
/** The player's own damage to the world boss has changed. Posted with the damage. */
export const BOSS_HURT_CHANGED = 170;
/** The main screen has to show the prompt about a boss that has risen. */
export const BOSS_PROMPT = 173;
export const DOUBLE_REWARD_CHANGED = 732;
/** The server has drawn the prize at which the wheel stops. Posted with its message. */
export const WHEEL_SPUN = 858;
export const TEAM_BOSS_CHANGED = 863;
export const PERSONAL_BOSSES_CHANGED = 'boss.personal';
/** One of the lists of `bossLogModel` has arrived. */
export const BOSS_LOGS_CHANGED = 'boss.logs';
