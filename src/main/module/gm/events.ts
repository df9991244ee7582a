/** The names of all configurations have arrived or changed. */
export const CONFIGS_LISTED = 994;
export const BATTLEFIELD_CHANGED = 995;
export const FIGHTER_CHANGED = 996;
/** The server has sent the name, level and attributes of the player whom a configuration uses. */
export const FIGHTER_KNOWN = 997;
