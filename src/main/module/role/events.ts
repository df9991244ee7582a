/** The red dots for better equipment of the hero and his clones were updated. */
export const WEAR_MARKS_CHANGED = 59;
/** A clone was won or raised, or wears something else. */
export const CLONE_CHANGED = 859;
export const CLONE_EXP_CHANGED = 860;
/** An essence was used, so that fewer uses are left today. */
export const ESSENCE_USED = 861;
