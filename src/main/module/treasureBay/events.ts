export const BAY_VIEW_CHANGED = 598;
export const BOAT_TASK_CHANGED = 612;
