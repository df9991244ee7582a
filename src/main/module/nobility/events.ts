export const PEERAGE_CHANGED = 213;
export const NOBILITY_RED_CHANGED = 214;
/** The player has got a higher peerage, which should be announced now. */
export const PEERAGE_RAISED = 'nobility.raised';
