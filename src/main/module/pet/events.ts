export const PETS_ARRIVED = 742;
/** Another pet follows the hero, or the guards have changed. */
export const PET_POSTS_CHANGED = 743;
export const HATCH_SLOTS_CHANGED = 744;
export const HATCH_MASTER_CHANGED = 745;
export const PET_GAINED = 746;
export const FIRST_PET_FIGHT_LEFT = 747;
/** Arguments: whether the pet's level rose, whether its grade rose. */
export const PET_UPDATED = 748;
export const PET_EQUIPS_CHANGED = 749;
/** Argument: the item of the first egg. */
export const PETS_UNLOCKED = 750;
export const PET_SELECTED = 752;
/** Argument: the `EggEntry`. */
export const EGG_TAPPED = 753;
export const FIRST_PET_CHANGED = 754;
