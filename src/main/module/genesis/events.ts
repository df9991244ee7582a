/** With what has changed: 0 tasks and track, 1 tasks, 2 track. */
export const GENESIS_CHANGED = 890;
export const GENESIS_POINTS_CHANGED = 891;
export const GENESIS_PROGRESS_CHANGED = 892;
