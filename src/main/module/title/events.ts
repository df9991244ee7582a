/**
 * `TitleModel` posts these after storing the news, so listeners can read it.
 */
export const TITLES_CHANGED = 135;
export const WORN_TITLE_CHANGED = 136;
