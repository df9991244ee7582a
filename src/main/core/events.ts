/** Events of the bus that the client's core posts. Each feature names its own beside its model. */
export const CLIENT_READY = 0;
export const NEXT_DAY = 2;
export const NEXT_HOUR = 6;
/** With the login reply: the account model has taken it. */
export const LOGIN_TAKEN = 8;
/** Once a second, as soon as the server's clock is known. */
export const CLOCK_TICK = 9;
/** With the old and the new play type. */
export const PLAY_CHANGED = 10;
/** With the old and the new map id. */
export const MAP_CHANGED = 12;
export const MAP_READY = 13;
/** The character's attributes. */
export const PROPS_CHANGED = 40;
/** With the view's module id. */
export const VIEW_OPENED = 44;
/** With true while a module covers the scene. */
export const SCENE_COVERED = 46;
/** With the changed item ids. */
export const ITEMS_CHANGED = 57;
/** With item id, change, new count and the reason's code. */
export const CURRENCY_CHANGED = 64;
export const LEVEL_CHANGED = 65;
export const VIP_CHANGED = 66;
export const COMBAT_CHANGED = 68;
/** Conditions may be met or no longer be met: locks and buttons look again. */
export const CONDITIONS_CHANGED = 153;
export const MAIN_VIEW_READY = 394;
/** The app came back to the foreground. */
export const APP_ACTIVE = 10001;
export const STAGE_CHANGED = 10004;
