/** The garden of the shown house. */
export const GARDEN_CHANGED = 834;
export const GARDEN_LOGS_CHANGED = 851;
