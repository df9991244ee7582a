export const SIGN_IN_CHANGED = 275;
export const PREVIEW_CHANGED = 278;
/** A gift for time in the game was claimed or can be claimed now, or a new day has begun. */
export const ONLINE_GIFT_CHANGED = 'welfare.onlineGift';
