export const TAROTS_CHANGED = 87;
export const TAROT_MARKS_CHANGED = 91;
