export const HELD_CARDS_CHANGED = 488;
