/** All goddesses were received. */
export const GODDESSES_RECEIVED = 76;
/** Something of a goddess has changed; a new level or star has its own event before this one. */
export const GODDESS_CHANGED = 77;
/** With the id of a new one. */
export const GODDESS_ADDED = 78;
/** A place beside the hero has just opened. */
export const PLACE_OPENED = 80;
export const GODDESS_LEVEL = 82;
export const GODDESS_STAR = 84;
/** With the tab that the goddess panel shall show. */
export const SHOW_GODDESS_TAB = 101;
export const GODDESS_EXTRAS_CHANGED = 104;
/** The newcomer has a goddess who goes with him. */
export const NOVICE_GODDESS_SET = 118;
/** The screens show another goddess: `goddessModel.godSelectId`. */
export const GODDESS_SELECTED = 453;
/** With the `StarChoice` that the player has made. */
export const STAR_MATERIALS_CHOSEN = 100;
export const STAR_LIGHT_CHANGED = 1461;
