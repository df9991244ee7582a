export const MEMBERSHIP = 933;
/** What can be claimed has been worked out again. */
export const HALL_REWARDS_CHANGED = 934;
/** With the tab that the member's first page leads to. */
export const HALL_TAB_WANTED = 935;
