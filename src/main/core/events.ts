/** Events of the bus that the client's core posts. Each feature names its own beside its model. */
export const CLIENT_READY = 0;
export const NEXT_DAY = 2;
/** With the old and the new play type. */
export const PLAY_CHANGED = 10;
/** With the old and the new map id. */
export const MAP_CHANGED = 12;
export const MAP_READY = 13;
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
export const MAIN_VIEW_READY = 394;
export const STAGE_CHANGED = 10004;
