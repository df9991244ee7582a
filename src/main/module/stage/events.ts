/** Follows `STAGE_PROGRESS`. */
export const STAGE_UPDATED = 53;
/** Whether the boss is challenged by itself has changed. */
export const AUTO_CHANGED = 54;
/** The energy of the bonus skill; with true when the hero has just cast it. */
export const ENERGY_CHANGED = 113;
/** Posted with the chapter that was reached; also once after the login. */
export const CHAPTER_REACHED = 114;
/** Posted with a chapter that the player has never been in. */
export const CHAPTER_OPENED = 'stage.chapterOpened';

/** Red keys: a reward of a stage waits, one of a chapter, either. */
export const STAGE_RED = { pass: 7601, chapter: 7602, any: 7600 } as const;
