export const TAROTS_CHANGED = 87;
/** With a `TarotFusion`. */
export const TAROTS_FUSED = 89;
export const TAROT_MARKS_CHANGED = 91;
/** With the goddess whose cards they are; after a lost connection without one, since it may be any. */
export const WORN_TAROTS_CHANGED = 90;
