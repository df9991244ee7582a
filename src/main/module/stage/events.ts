/** The player's progress in the stages has changed. Posted right after `STAGE_PROGRESS`. */
export const STAGE_UPDATED = 53;
/** The automatic challenge of bosses was switched on or off. */
export const AUTO_CHANGED = 54;
/** The energy of the bonus skill has changed. Argument: true when the hero has just cast the skill. */
export const ENERGY_CHANGED = 113;
/** The player has reached a chapter. Argument: the chapter's id. Also posted once after the login. */
export const CHAPTER_REACHED = 114;
/** The player has reached a new chapter while playing. Argument: the chapter's id. */
export const CHAPTER_OPENED = 'stage.chapterOpened';

/** Red keys: for rewards of stages, for rewards of chapters, for chronicles to activate, and for all of them. */
export const STAGE_RED = { pass: 7601, chapter: 7602, chronicle: 7603, any: 7600 } as const;
