/** With true: points were gained. */
export const LIFE_POINTS_GAINED = 578;
/** Anything that the server tells of the life tree has come anew; with true when it is because points were gained. */
export const LIFE_CHANGED = 'life.changed';
