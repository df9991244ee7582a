/** The tasks of a festival's pass have news. */
export const HONOUR_TASKS_CHANGED = 959;
