/** The server has sent all goddesses, after the login or a reconnect. */
export const GODDESSES_RECEIVED = 76;
/** A goddess has changed. A new level or star posts `GODDESS_LEVEL` or `GODDESS_STAR` just before. */
export const GODDESS_CHANGED = 77;
/** Argument: the id of the new goddess. */
export const GODDESS_ADDED = 78;
/** A place beside the hero has just opened. */
export const PLACE_OPENED = 80;
export const GODDESS_LEVEL = 82;
export const GODDESS_STAR = 84;
/** Lets the goddess panel select a tab. Argument: its index. */
export const SHOW_GODDESS_TAB = 101;
export const GODDESS_EXTRAS_CHANGED = 104;
/** A goddess now accompanies the new player. */
export const NOVICE_GODDESS_SET = 118;
/** The screens show another goddess: `goddessModel.godSelectId`. */
export const GODDESS_SELECTED = 453;
/** Argument: the `StarChoice` with the selected materials. */
export const STAR_MATERIALS_CHOSEN = 100;
export const STAR_LIGHT_CHANGED = 1461;
