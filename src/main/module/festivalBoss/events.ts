/** Posted with the answer (activityId, index, ownHurt, ownRank, rankInfo). */
export const FESTIVAL_RANKS_ARRIVED = 821;
export const FESTIVAL_BOSS_CHANGED = 822;
/** A fight has changed the boss, or brought the next one. */
export const FESTIVAL_BOSS_HURT = 823;
/** Posted with list of entries (index, name, head, headFrame, rankValue), and the activity's id. */
export const FESTIVAL_TOPS_ARRIVED = 825;
export const FESTIVAL_GOOD_BOUGHT = 826;
/** The challenges that are left, and when the next one comes. */
export const FESTIVAL_COUNT_CHANGED = 828;
