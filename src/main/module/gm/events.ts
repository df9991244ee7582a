/** The names of all configurations have arrived or changed. */
export const CONFIGS_LISTED = 994;
export const BATTLEFIELD_CHANGED = 995;
export const FIGHTER_CHANGED = 996;
/** The server has sent who the player behind a configuration is. */
export const FIGHTER_KNOWN = 997;
