// Events of the bus that the core posts or hears, or that all layers share. A feature has an events.ts of its own.

// The login package and the shared library know these, too.
export { APP_ACTIVE, MAIN_VIEW_READY, REFUSED, STAGE_CHANGED, STATE_AGAIN } from '#pub';

export const CLIENT_READY = 0;
export const NEXT_DAY = 2;
export const NEXT_HOUR = 6;
/** Posted with the login reply, once the account's model has stored it. */
export const LOGIN_TAKEN = 8;
/** Posted once a second, as soon as the server's clock is known. */
export const CLOCK_TICK = 9;
/** Posted with the old and the new play type. */
export const PLAY_CHANGED = 10;
/** Posted with the old and the new map id. */
export const MAP_CHANGED = 12;
export const MAP_READY = 13;
/** The hero's attributes have changed. */
export const PROPS_CHANGED = 40;
export const BASE_INFO_CHANGED = 41;
/** Posted with the view's module id. */
export const VIEW_OPENED = 44;
/** No popup is open any more. */
export const POPUPS_CLOSED = 'popupsClosed';
/** Posted with true while a module covers the scene. */
export const SCENE_COVERED = 46;
/** The player has switched the main screen between its buttons and a clear field. */
export const LAYOUT_SWITCHED = 55;
/** Posted with the changed item ids. */
export const ITEMS_CHANGED = 57;
/** Posted with the item's id: the server is asked to use some of it. */
export const ITEM_USED = 'itemUsed';
/** Bag or worn equipment has changed. */
export const EQUIP_CHANGED = 58;
/** Posted with item id, change, new count and the reason's code. */
export const CURRENCY_CHANGED = 64;
export const LEVEL_CHANGED = 65;
export const VIP_CHANGED = 66;
export const COMBAT_CHANGED = 68;
export const BLESSING_CHANGED = 75;
export const TEAM_CHANGED = 79;
/** The stage's progress has changed. */
export const STAGE_PROGRESS = 112;
/** The current step of the main quest has changed. */
export const QUEST_CHANGED = 116;
export const LIFE_STAGE_CHANGED = 124;
export const WORN_RUNES_CHANGED = 149;
/** Conditions may be met or no longer be met: locks and buttons look again. */
export const CONDITIONS_CHANGED = 153;
export const INTERFACE_HIDDEN = 198;
/** What the player has recharged, or his rewards for it, have changed. */
export const RECHARGE_CHANGED = 272;
/** Asks for the recharge screen. */
export const OPEN_RECHARGE = 273;
export const ACTIVITY_STATE_CHANGED = 281;
export const ACTIVITIES_ARRIVED = 285;
/** The daily and weekly packs have changed. */
export const PACKS_CHANGED = 331;
export const PACK_COUNTS_CHANGED = 332;
export const ZODIAC_PASS_ARRIVED = 388;
export const ZODIAC_PASS_CHANGED = 389;
/** The player's stage of the road of grace has changed. */
export const GROW_CHANGED = 460;
/**
 * Posted with true when the hero comes near enough to fight the boss in the main city, and with false when he no longer
 * is.
 */
export const CITY_FIGHT_CHANGED = 467;
/** Posted when one of the small popups that offer to use or wear something has opened, and when it is gone. */
export const QUICK_POPUP_SHOWN = 'quickPopupShown';
export const QUICK_POPUP_GONE = 475;
export const RECHARGE_ADVISED = 478;
export const FRIENDS_CHANGED = 620;
export const UNLOCK_TASKS_CHANGED = 658;
export const UNLOCK_TASK_PROGRESS = 659;
/** The list of opened modules changed. */
export const MODULE_CLAIMED = 660;
/** The exit button was tapped in play 35 or 52. */
export const EXIT_WANTED = 680;
/** The player's stamina for the cross-server battlefield has changed. */
export const STAMINA_CHANGED = 684;
/** Red dots that depend on nothing else are checked again. */
export const REDS_DUE = 740;
/** The exit button was tapped in the house. */
export const HOUSE_EXIT_WANTED = 845;
export const ROOKIE_GIFT_CHANGED = 874;
/** The weapon or the body that the player is seen with has changed. */
export const LOOK_CHANGED = 888;
/** The player's stamina for the pet island has changed. */
export const PET_STAMINA_CHANGED = 950;
/** Closes the loss or death screen. */
export const CLOSE_LOST = 961;
