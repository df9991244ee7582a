/** Posted with the new line. */
export const LINE_ARRIVED = 159;
/** Lines were changed or removed, or many have arrived at once. */
export const LINES_CHANGED = 160;
export const BLOCKED_CHANGED = 162;
/** Posted with true while the chat is open. */
export const CHAT_OPEN = 711;
