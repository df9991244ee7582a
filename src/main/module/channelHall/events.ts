export const MEMBERSHIP = 933;
/** The states of the gifts may have changed. */
export const HALL_REWARDS_CHANGED = 934;
/** The first page for members wants to open another tab. Posted with the tab's index. */
export const HALL_TAB_WANTED = 935;
