/** Follows `STAGE_PROGRESS`. */
export const STAGE_UPDATED = 53;
