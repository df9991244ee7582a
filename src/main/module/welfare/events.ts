export const SIGN_IN_CHANGED = 275;
export const PREVIEW_CHANGED = 278;
/** The gifts for time in the game: one was claimed, another one is due, or a day has begun. */
export const ONLINE_GIFT_CHANGED = 'welfare.onlineGift';
