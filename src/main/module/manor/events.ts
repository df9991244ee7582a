/** Buildings, posts or harvests have changed. */
export const MANOR_CHANGED = 'manor.changed';
