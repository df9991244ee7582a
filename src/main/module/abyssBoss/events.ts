/** The server has sent the list of all bosses, or of the bosses of a layer. */
export const ABYSS_BOSSES_CHANGED = 522;
/** Posted with the ids of the bosses whose state has changed. */
export const ABYSS_BOSS_CHANGED = 523;
/** The positions for the radar have arrived. Posted with the other players on the world map. */
export const ABYSS_RADAR = 525;
/** The player's own damage in the present fight has changed. */
export const ABYSS_HURT_CHANGED = 526;
export const ABYSS_RANKS_CHANGED = 527;
/** The gate was opened, or shut again. */
export const ABYSS_GATE_CHANGED = 530;
/** The magic shield of a boss has changed. Posted with the server's message about it. */
export const ABYSS_SHIELD_CHANGED = 531;
/** The number of doubled rewards that are left today has changed. */
export const ABYSS_DOUBLES_CHANGED = 533;
/** The buffs of all who fight the boss have changed. */
export const ABYSS_BUFFS_CHANGED = 534;
/** The main screen has to show the prompt about a boss that has risen. */
export const ABYSS_BOSS_PROMPT = 537;
/** The abyss' world map was entered. */
export const ABYSS_ENTERED = 538;
/** The player has beaten a boss for the first time, which may open other bosses to him. */
export const ABYSS_BOSS_BEATEN = 539;
export const ABYSS_REMINDERS_CHANGED = 'abyss.reminders';
/** The player has entered the fight against a boss. Posted with the server's message. */
export const ABYSS_FIGHT_BEGUN = 'abyss.fight';
export const ABYSS_TASK_CHANGED = 'abyss.task';
