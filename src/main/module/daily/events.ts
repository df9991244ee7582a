/** What can be retrieved. */
export const RETRIEVALS_CHANGED = 274;
/** Tasks, points or chests. */
export const DAILY_TASKS_CHANGED = 579;
