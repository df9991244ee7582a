/** The tasks of a festival's pass have changed. */
export const HONOUR_TASKS_CHANGED = 959;
