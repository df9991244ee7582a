// Events of the bus that the common controls and the activities post or hear.

/** With the changed skill record. */
export const SKILL_CHANGED = 127;
/** With the id of the skill that the player has chosen on the screen. */
export const SKILL_SELECTED = 156;
export const LOGIN_DAYS_CHANGED = 277;
export const ACTIVITY_TAB_SEEN = 282;
export const PROMOTIONS_ARRIVED = 286;
/** With the activity. */
export const ACTIVITY_CHANGED = 287;
/** Posted on `activityModel`, with whether the shown tab must be drawn anew. */
export const ACTIVITY_LISTS_CHANGED = 288;
export const REBATE_POINTS_CHANGED = 289;
/** The speed turntable's card shop. */
export const CARD_SHOP_CHANGED = 296;
/** The speed turntable's mall. */
export const POINTS_MALL_CHANGED = 300;
/** Some open stepper has another value. It doesn't say which: whoever listens asks his own. */
export const COUNT_CHOSEN = 395;
export const BOUNTY_HELP_CHANGED = 552;
/** Thunder equipment lies in a store of its own, which doesn't tell which pieces have changed. */
export const THUNDER_CHANGED = 735;
export const FEEDBACK_CHANGED = 757;
export const HALL_TABS_CHANGED = 790;
export const FESTIVAL_DAMAGE_ARRIVED = 824;
export const CLONE_MARKS_CHANGED = 862;
export const HALL_RED_CHANGED = 889;
export const CLIENT_TABS_CHANGED = 927;
/** The coins of the goddess league. */
export const LEAGUE_COINS = 984;
/** The goddesses who can be borrowed, or who assist. */
export const ASSIST_CHANGED = 472;
