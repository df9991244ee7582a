/** The escort's dragon. */
export const DRAGON_CHANGED = 250;
export const ROBBERY_SKIPPED = 937;
