/** The garden of the shown house has changed. */
export const GARDEN_CHANGED = 834;
/** The choice of goddesses for a flower has changed. */
export const PICKERS_CHANGED = 838;
/** The list of goddesses who are picking flowers has changed. */
export const PICKERS_FREED = 839;
/** A picking was hidden, since its time is over. */
export const PICKING_HIDDEN = 847;
export const PICKING_CLAIMED = 848;
export const PICKINGS_CHANGED = 849;
export const HARVESTS_CHANGED = 850;
export const GARDEN_LOGS_CHANGED = 851;
