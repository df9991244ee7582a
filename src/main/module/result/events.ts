/** Tower and goddess trial. */
export const WIN_PAGE_LEFT = 473;
/** A lost fight's screen has gone: the guides look what would help. */
export const LOST_CLOSED = 830;
