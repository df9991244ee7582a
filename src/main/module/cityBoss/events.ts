/** Posted on `bDragonModel`: true when the black dragon comes, false when it goes. */
export const DRAGON_FIGHT_CHANGED = 320;
export const HATE_CHANGED = 325;
