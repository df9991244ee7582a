export const TAROTS_CHANGED = 87;
/** Argument: a `TarotFusion`. */
export const TAROTS_FUSED = 89;
export const TAROT_MARKS_CHANGED = 91;
/** Argument: the goddess; after a reconnect there is none, since the cards of all goddesses may have changed. */
export const WORN_TAROTS_CHANGED = 90;
