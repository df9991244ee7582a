/** Which parts of the character and his clones could wear something better was worked out again. */
export const WEAR_MARKS_CHANGED = 59;
/** A clone was won or raised, or wears something else. */
export const CLONE_CHANGED = 859;
export const CLONE_EXP_CHANGED = 860;
/** How often essences were used today. */
export const ESSENCE_USED = 861;
