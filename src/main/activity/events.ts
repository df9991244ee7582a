export const LOGIN_DAYS_CHANGED = 277;
export const ACTIVITY_TAB_SEEN = 282;
export const PROMOTIONS_ARRIVED = 286;
/** The server has updated an activity. Listeners get its record. */
export const ACTIVITY_CHANGED = 287;
/** Activities have changed. Posted on `activityModel`, with true if the open panel must be drawn again. */
export const ACTIVITY_LISTS_CHANGED = 288;
export const REBATE_POINTS_CHANGED = 289;
/** The card shop of the speed turntable has changed. */
export const CARD_SHOP_CHANGED = 296;
/** The mall of the speed turntable has changed. */
export const POINTS_MALL_CHANGED = 300;
export const FEEDBACK_CHANGED = 757;
export const HALL_TABS_CHANGED = 790;
export const FESTIVAL_DAMAGE_ARRIVED = 824;
export const HALL_RED_CHANGED = 889;
export const CLIENT_TABS_CHANGED = 927;
