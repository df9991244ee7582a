export const SEARCH_ARRIVED = 621;
export const RECOMMENDED_ARRIVED = 622;
export const PRIVATE_LINES_ARRIVED = 623;
export const CONVERSATIONS_CHANGED = 625;
export const RECOMMENDED_CHANGED = 626;
/** Private messages have become unread or read. */
export const UNREAD_CHANGED = 'friend.unread';
