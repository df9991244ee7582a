/** The domain has another owner, or the next war another start. */
export const WAR_INFO_CHANGED = 355;
export const LAST_GUILD_RANKS_CHANGED = 356;
export const LAST_PLAYER_RANKS_CHANGED = 357;
export const KING_WORSHIPPED = 370;

export const WAR_STAGE_CHANGED = 896;
export const TOP_GUILDS_CHANGED = 897;
/** Posted with one of `ScoreOf`. */
export const WAR_SCORE_CHANGED = 898;
export const ScoreOf = { guild: 0, player: 1 } as const;
/** A ranking of the running war has changed. */
export const WAR_RANKS_CHANGED = 899;
export const SCORE_REWARD_CLAIMED = 900;
export const FLAGS_CHANGED = 901;
/** Posted with the record of the flag that has got another owner. */
export const FLAG_TAKEN = 902;
export const STATUE_BROKEN = 904;
export const FELL_IN_WAR = 905;
/** Posted with the record of the attacked flag. */
export const FLAG_ATTACKED = 906;
/** An officer has ordered the guild to go to a flag. */
export const GUILD_COMMANDED = 'guildWar.command';
export const BUFF_PRICES_CHANGED = 'guildWar.buffPrices';

/** Posted with the guilds of the final. */
export const FINALISTS_ARRIVED = 907;
/** Posted with the best three of the preliminary. */
export const PRELIMINARY_ARRIVED = 908;
/** Posted with true when the player has just made his stake. */
export const STAKE_CHANGED = 909;
/** Posted with the guilds, the liveliest first. */
export const LIVENESS_ARRIVED = 910;
export const CROSS_WAR_STAGE_CHANGED = 911;
export const CROSS_WAR_STATE_ARRIVED = 912;
export const PRELIMINARY_ENDED = 913;
