export const PETS_ARRIVED = 742;
/** The pet that follows the hero, or the guards. */
export const PET_POSTS_CHANGED = 743;
export const HATCH_SLOTS_CHANGED = 744;
export const HATCH_MASTER_CHANGED = 745;
export const PET_GAINED = 746;
export const FIRST_PET_FIGHT_LEFT = 747;
/** With whether its level rose, and whether its grade did. */
export const PET_UPDATED = 748;
export const PET_EQUIPS_CHANGED = 749;
/** With the item of the first egg. */
export const PETS_UNLOCKED = 750;
export const PET_SELECTED = 752;
/** With the egg's entry. */
export const EGG_TAPPED = 753;
export const FIRST_PET_CHANGED = 754;
