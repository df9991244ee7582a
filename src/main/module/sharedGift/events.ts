export const SHARED_GIFTS_CHANGED = 865;
/** A chat line's gift can no longer be claimed. */
export const SHARED_GIFT_GONE = 867;
