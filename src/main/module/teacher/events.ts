export const TEACHER_TASKS_CHANGED = 794;
export const TEACHER_WALL_CHANGED = 795;
/** The counts or the claims of a pair. */
export const TEACHER_PROGRESS_CHANGED = 796;
/** What is known of the other apprentices. */
export const TEACHER_RECORDS_CHANGED = 797;
/** A relation has begun or ended. */
export const TEACHER_STATE_CHANGED = 798;
/** The player has another side, or another master. */
export const TEACHER_MASTER_CHANGED = 799;
