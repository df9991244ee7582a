/** The garden of the shown house. */
export const GARDEN_CHANGED = 834;
