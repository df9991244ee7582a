/** The comments of the open wall have changed. */
export const COMMENTS_CHANGED = 718;
/** The comments of the open wall and their count have changed. */
export const COMMENTS_COUNTED = 719;
/** The counts of a theme's walls have arrived. */
export const THEME_COUNTED = 720;
