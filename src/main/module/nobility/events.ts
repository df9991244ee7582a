export const PEERAGE_CHANGED = 213;
export const NOBILITY_RED_CHANGED = 214;
/** The player has risen, and is to be told so. */
export const PEERAGE_RAISED = 'nobility.raised';
