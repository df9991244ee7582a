/** The damage ranking of a boss has arrived, or with `index` 0 that of the whole activity (the server's message). */
export const FESTIVAL_RANKS_ARRIVED = 821;
export const FESTIVAL_BOSS_CHANGED = 822;
/** A fight has changed the boss, or brought the next one. */
export const FESTIVAL_BOSS_HURT = 823;
/** The top player of each boss has arrived (the list of these players, the activity's id). */
export const FESTIVAL_TOPS_ARRIVED = 825;
export const FESTIVAL_GOOD_BOUGHT = 826;
/** The number of challenges that are left, or the time at which the next one comes, has changed. */
export const FESTIVAL_COUNT_CHANGED = 828;
