export const JEWELRY_CHANGED = 61;
export const GODDESS_EQUIPS_CHANGED = 976;
