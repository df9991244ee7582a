/** A recipe's item was made. Both events come with the recipe's id. */
export const COMPOSED = 492;
/** The materials are gone, and nothing was made. */
export const COMPOSE_FAILED = 'compose.failed';
export const COMPOSE_BONUS_CHANGED = 494;
/** Other recipes may be affordable now. */
export const COMPOSE_MARKS_CHANGED = 495;
/** Other blueprints and materials may be combined now. */
export const COMBINABLES_CHANGED = 981;
export const COMBINED = 'compose.combined';
export const RUNES_COMPOSED = 706;

/** Posted by cells and slots, up through their parents: above 0 the piece wants onto the board, else off it. */
export const TAROT_PICKED = 103;
export const INSCRIPTION_PICKED = 565;
