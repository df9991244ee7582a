/** Posted with true when job points were gained. */
export const LIFE_POINTS_GAINED = 578;
/** The server has sent the life tree anew. Argument: whether job points were gained. */
export const LIFE_CHANGED = 'life.changed';
