/** Tower and goddess trial. */
export const WIN_PAGE_LEFT = 473;
/** The player follows the advice of a lost fight. */
export const ADVICE_FOLLOWED = 577;
/** A lost fight's screen has gone: the guides look what would help. */
export const LOST_CLOSED = 830;
