export const RINGS_CHANGED = 315;
