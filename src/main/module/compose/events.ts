/** A recipe's item was made. Posted with the recipe's id. */
export const COMPOSED = 492;
/** Making a recipe's item has failed, and the materials are lost. Posted with the recipe's id. */
export const COMPOSE_FAILED = 'compose.failed';
export const COMPOSE_BONUS_CHANGED = 494;
/** Other recipes may be affordable now. */
export const COMPOSE_MARKS_CHANGED = 495;
/** Other blueprints and materials may be combined now. */
export const COMBINABLES_CHANGED = 981;
export const COMBINED = 'compose.combined';
export const RUNES_COMPOSED = 706;

/** Posted by a tapped cell or slot, and bubbles. A value above 0 puts the piece on the board, another takes it off. */
export const TAROT_PICKED = 103;
export const INSCRIPTION_PICKED = 565;
