export const FESTIVAL_BOSS_CHANGED = 822;
/** With list of entries (index, name, head, headFrame, rankValue). */
export const FESTIVAL_TOPS_ARRIVED = 825;
