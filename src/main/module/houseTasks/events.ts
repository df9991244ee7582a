/** The tasks of the house. */
export const HOUSE_TASKS_CHANGED = 769;
export const HOUSE_ACHIEVEMENTS_CHANGED = 771;
/** Somebody was put into a place of a task, or taken out. */
export const TASK_PLACES_CHANGED = 781;
/** There are other tasks to choose from. */
export const HOUSE_TASKS_RENEWED = 782;
