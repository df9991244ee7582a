export const TEACHER_TASKS_CHANGED = 794;
export const TEACHER_WALL_CHANGED = 795;
/** A pair's counts or its claimed milestones have changed. */
export const TEACHER_PROGRESS_CHANGED = 796;
/** The records of the relations have arrived again, without a new or ended relation. */
export const TEACHER_RECORDS_CHANGED = 797;
/** A relation has begun or ended. */
export const TEACHER_STATE_CHANGED = 798;
/** The player has changed sides between apprentices and masters, or has gained, lost or changed his master. */
export const TEACHER_MASTER_CHANGED = 799;
