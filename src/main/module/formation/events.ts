export const FORMATION_CHAIN_CHANGED = 335;
export const FORMATION_CHANGED = 337;
/** The player has chosen another formation for battle, or none. */
export const BATTLE_FORMATION_CHANGED = 338;
