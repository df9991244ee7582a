/** The tasks of the house have changed. */
export const HOUSE_TASKS_CHANGED = 769;
export const HOUSE_ACHIEVEMENTS_CHANGED = 771;
/** A goddess was chosen for a task, or removed from it. */
export const TASK_PLACES_CHANGED = 781;
/** The open tasks were replaced by new ones. */
export const HOUSE_TASKS_RENEWED = 782;
