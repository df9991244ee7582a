// Events of the bus that more than one package posts or hears. `src/main/core/events.ts` has those of the main package.

/** The main package has opened the main screen. */
export const MAIN_VIEW_READY = 394;
/** The app came back to the foreground. */
export const APP_ACTIVE = 10001;
/** The stage was resized. */
export const STAGE_CHANGED = 10004;
/**
 * After a reconnection, the server has sent the whole state again. Posted with the time since which requests were lost.
 */
export const STATE_AGAIN = 10013;
/** The real-name script disconnects the player. */
export const REAL_NAME_DISCONNECTS = 10018;
/** The real-name script has reported the player's state, changed or not. */
export const REAL_NAME_REPORTED = 10019;
/** Posted with the text: the server refused something without a notice of its own. */
export const REFUSED = 10020;
