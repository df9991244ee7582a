/** The runs that can be retrieved have changed. */
export const RETRIEVALS_CHANGED = 274;
/** Daily tasks, their points or chests have changed. */
export const DAILY_TASKS_CHANGED = 579;
