// What fights tell over the bus.

/** Posted with the unit. */
export const UNIT_DIED = 141;
/** Posted with the attacker's id. */
export const HIT_BY_PLAYER = 174;
/** Posted with the attacker's id. */
export const HIT_BY_MONSTER = 175;
/** The hero has hit somebody. Posted with the hits. */
export const HERO_HITS = 176;
/** Posted with the id of a unit that has joined the fight. */
export const UNIT_JOINED = 178;
/** Posted with the buff record (actor, target, buffId, endTime). */
export const BUFF_ADDED = 184;
/** Posted with the buff record; also when it runs out. */
export const BUFF_REMOVED = 185;
/** Posted before a hit takes hit points, with the records of attacker and target, and twice the (positive) damage. */
export const DAMAGE_DEALT = 186;
export const WAVES_DONE = 191;
/** Posted with the number of the wave. */
export const WAVE_CAME = 192;
export const REPORT_ENDED = 194;
/** The statistics of a fight were opened. The countdowns of results pause until `STATS_CLOSED`. */
export const STATS_OPENED = 738;
export const STATS_CLOSED = 739;
/** The result of the tower or of the goddess trial is closed. */
export const WIN_PAGE_LEFT = 473;
/** The player follows the advice of a lost fight. */
export const ADVICE_FOLLOWED = 577;
/** The screen of a lost fight is closed: the guides check what would help. */
export const LOST_CLOSED = 830;
/** The splash of an escort's robbery is over, and the fight settled. */
export const ROBBERY_SKIPPED = 937;
/**
 * Somebody on the hero's side has attacked. Posted with the attacker and the sum of its hits, for the damage display.
 */
export const HURT_DONE = 966;
/** Posted with attacker, target, action, real change and hurt; only with `openGm`. */
export const GM_HIT = 967;
/** In a match of goddesses a side's next team has come. Posted with the caption for it; its name is escaped. */
export const NEXT_TEAM_ENTERED = 992;
