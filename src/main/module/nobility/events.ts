export const PEERAGE_CHANGED = 213;
