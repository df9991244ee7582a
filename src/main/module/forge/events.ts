/** Levels or gems of parts have changed. */
export const FORGE_CHANGED = 724;
export const MASTERS_CHANGED = 725;
/** The gems outside the equipment have changed. */
export const GEMS_CHANGED = 726;
