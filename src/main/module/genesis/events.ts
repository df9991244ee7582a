/** Tasks or track have changed (a value of `Changed`). */
export const GENESIS_CHANGED = 890;
export const Changed = { all: 0, tasks: 1, track: 2 } as const;
export const GENESIS_POINTS_CHANGED = 891;
export const GENESIS_PROGRESS_CHANGED = 892;
