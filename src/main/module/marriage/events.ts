export const WEDDING = 768;
export const REGARD_CHANGED = 835;
