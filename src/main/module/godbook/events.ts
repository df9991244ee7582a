/** With the book's id and the small items that were just filled. */
export const BOOK_CHANGED = 'godbook.changed';
/** With the book's id. */
export const BOOK_STAGE_ROSE = 451;
/** With the book's id and the stage whose skill level was taken. */
export const BOOK_SKILL_CHANGED = 457;
/** After an upgrade with a `SecretChange`. */
export const SECRET_CHANGED = 728;
export const SECRET_COUNT_CHANGED = 730;

/** An upgrade has brought points, or with them the skill of a type. */
export const SecretChange = { points: 1, skill: 2 } as const;
