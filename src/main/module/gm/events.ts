/** Names of all battlefields and players; one battlefield; one player; who a player is. */
export const CONFIGS_LISTED = 994;
export const BATTLEFIELD_CHANGED = 995;
export const FIGHTER_CHANGED = 996;
export const FIGHTER_KNOWN = 997;
