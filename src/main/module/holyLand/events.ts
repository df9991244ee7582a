export const HOLY_LAND_CHANGED = 385;
