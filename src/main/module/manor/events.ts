/** Buildings, posts or harvests. */
export const MANOR_CHANGED = 'manor.changed';
