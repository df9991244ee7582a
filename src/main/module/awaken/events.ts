export const AWAKENINGS_ARRIVED = 130;
export const GROWTH_ARRIVED = 132;
export const GROWTH_CHANGED = 133;
/** The recycle level, its experience or the items that can be recycled have changed. */
export const RECYCLE_CHANGED = 480;
