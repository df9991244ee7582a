/** Arguments: the book's id, the indexes of the small items that were just filled. */
export const BOOK_CHANGED = 'godbook.changed';
/** Argument: the book's id. */
export const BOOK_STAGE_ROSE = 451;
/** Arguments: the book's id, the stage whose skill level was claimed. */
export const BOOK_SKILL_CHANGED = 457;
/** Argument: a `SecretChange`, only after an upgrade. */
export const SECRET_CHANGED = 728;
export const SECRET_COUNT_CHANGED = 730;

/** A secret upgrade always gives points; enough of them give the skill of the type, too. */
export const SecretChange = { points: 1, skill: 2 } as const;
