/** Who holds the domain, and when the next war starts. */
export const WAR_INFO_CHANGED = 355;
/** Of the last war. */
export const LAST_GUILD_RANKS_CHANGED = 356;
export const LAST_PLAYER_RANKS_CHANGED = 357;
export const KING_WORSHIPPED = 370;

export const WAR_STAGE_CHANGED = 896;
export const TOP_GUILDS_CHANGED = 897;
/** With 0 for the guild's score, else for the player's. */
export const WAR_SCORE_CHANGED = 898;
/** Of the running war. */
export const WAR_RANKS_CHANGED = 899;
export const SCORE_REWARD_CLAIMED = 900;
export const FLAGS_CHANGED = 901;
/** With the record of a flag that has another holder now. */
export const FLAG_TAKEN = 902;
export const STATUE_BROKEN = 904;
export const FELL_IN_WAR = 905;
/** With the record of a flag that is attacked. */
export const FLAG_ATTACKED = 906;
/** An officer has called the guild to a flag. */
export const GUILD_COMMANDED = 'guildWar.command';
export const BUFF_PRICES_CHANGED = 'guildWar.buffPrices';

/** With the guilds of the final. */
export const FINALISTS_ARRIVED = 907;
/** With the best three of the preliminary. */
export const PRELIMINARY_ARRIVED = 908;
/** With true when it was made just now. */
export const STAKE_CHANGED = 909;
/** With the guilds in their order. */
export const LIVENESS_ARRIVED = 910;
export const CROSS_WAR_STAGE_CHANGED = 911;
export const CROSS_WAR_STATE_ARRIVED = 912;
export const PRELIMINARY_ENDED = 913;
