/** The garden of the shown house. */
export const GARDEN_CHANGED = 834;
/** Who is chosen to go for a flower. */
export const PICKERS_CHANGED = 838;
/** Who is free to go. */
export const PICKERS_FREED = 839;
/** A picking is no longer worth showing. */
export const PICKING_HIDDEN = 847;
export const PICKING_CLAIMED = 848;
export const PICKINGS_CHANGED = 849;
export const HARVESTS_CHANGED = 850;
export const GARDEN_LOGS_CHANGED = 851;
