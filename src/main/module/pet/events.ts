export const FIRST_PET_FIGHT_LEFT = 747;
export const PET_EQUIPS_CHANGED = 749;
