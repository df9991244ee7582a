/** The player now has a guild. */
export const GUILD_JOINED = 187;
/** The list of the server's guilds has arrived. */
export const GUILD_LIST_CHANGED = 199;
export const GUILD_MEMBERS_ARRIVED = 200;
/** The number of applications has changed. */
export const GUILD_APPLICATIONS_COUNTED = 201;
export const GUILD_MEMBERS_CHANGED = 202;
export const GUILD_LEFT = 203;
/** The player's own applications, or the time from which he may join a guild, have changed. */
export const GUILD_REQUESTS_CHANGED = 204;
export const GUILD_APPLICATIONS_CHANGED = 207;
/** An application to the guild was removed (the application's record). */
export const GUILD_APPLICATION_REMOVED = 208;
/** The points that were donated to guild skills have changed. */
export const GUILD_SKILL_POINTS_CHANGED = 210;
export const GUILD_HOUSE_CHANGED = 326;
export const PERSONAL_SKILL_CHANGED = 411;
export const GUILD_SKILL_CHANGED = 412;
/** The invasion's wave or its end has changed. */
export const INVASION_CHANGED = 419;
export const GUILD_DONATIONS_CHANGED = 420;
/** Guild tasks, their points or their boxes have changed. */
export const GUILD_TASKS_CHANGED = 426;
export const GUILD_TRIAL_FIGHT_CHANGED = 437;
export const BOSS_ASSISTANT_CHANGED = 486;
export const INVASION_BUFFS_CHANGED = 499;
/** The goals or the openings of the boss with the treasure have changed. */
export const GUILD_TREASURE_CHANGED = 915;

/** The guild's own record has changed: level, fund, notice or leader. */
export const GUILD_INFO_CHANGED = 'guild.info';
/** The guild's name or the player's post has changed, which both stand over the hero's head. */
export const GUILD_BADGE_CHANGED = 'guild.badge';
export const GUILD_ACTIVITIES_CHANGED = 'guild.activities';
export const GUILD_TRIAL_CHANGED = 'guild.trial';
export const INVASION_RANKS_ARRIVED = 'guild.invasionRanks';
export const TRIAL_RANKS_ARRIVED = 'guild.trialRanks';
/** The damage ranking of the boss that was called last has arrived. */
export const LAST_BOSS_RANKS_ARRIVED = 'guild.lastBossRanks';
/** The wave, the called goddesses or the damage in the running trial have changed. */
export const TRIAL_SCENE_CHANGED = 'guild.trialScene';
/** The called boss or the log of calls has changed. */
export const CALLED_BOSS_CHANGED = 'guild.calledBoss';
/** Somebody's damage in the running fight against a guild boss has changed. */
export const GUILD_BOSS_HURT_CHANGED = 'guild.bossHurt';
export const FOUNDER_GIFT_CHANGED = 'guild.founderGift';
/** Posted with the donors of the guild skill that the view asked for. */
export const GUILD_DONORS_ARRIVED = 'guild.donors';
/** The player has handed out a box; with the box's item id. */
export const GUILD_BOX_GIVEN = 'guild.boxGiven';
