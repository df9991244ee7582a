/** The player now has a guild. */
export const GUILD_JOINED = 187;
/** The server's guilds. */
export const GUILD_LIST_CHANGED = 199;
export const GUILD_MEMBERS_ARRIVED = 200;
/** Applications have come or gone. */
export const GUILD_APPLICATIONS_COUNTED = 201;
export const GUILD_MEMBERS_CHANGED = 202;
export const GUILD_LEFT = 203;
/** Where the player has applied, or how long he must wait. */
export const GUILD_REQUESTS_CHANGED = 204;
export const GUILD_APPLICATIONS_CHANGED = 207;
/** With the application's record. */
export const GUILD_APPLICATION_REMOVED = 208;
/** What has been donated to the guild's skills. */
export const GUILD_SKILL_POINTS_CHANGED = 210;
export const GUILD_HOUSE_CHANGED = 326;
export const PERSONAL_SKILL_CHANGED = 411;
export const GUILD_SKILL_CHANGED = 412;
/** How the boss invasion stands. */
export const INVASION_CHANGED = 419;
export const GUILD_DONATIONS_CHANGED = 420;
/** Tasks, their points or their boxes. */
export const GUILD_TASKS_CHANGED = 426;
export const GUILD_TRIAL_FIGHT_CHANGED = 437;
export const BOSS_ASSISTANT_CHANGED = 486;
export const INVASION_BUFFS_CHANGED = 499;
/** The goals and openings of the boss with the treasure. */
export const GUILD_TREASURE_CHANGED = 915;

/** The guild's own record: level, fund, notice, leader. */
export const GUILD_INFO_CHANGED = 'guild.info';
/** What the hero wears over his head: the guild's name or his post. */
export const GUILD_BADGE_CHANGED = 'guild.badge';
export const GUILD_ACTIVITIES_CHANGED = 'guild.activities';
export const GUILD_TRIAL_CHANGED = 'guild.trial';
export const INVASION_RANKS_ARRIVED = 'guild.invasionRanks';
export const TRIAL_RANKS_ARRIVED = 'guild.trialRanks';
/** Who has hurt the last called boss most. */
export const LAST_BOSS_RANKS_ARRIVED = 'guild.lastBossRanks';
/** Waves, helpers and damage of the running trial. */
export const TRIAL_SCENE_CHANGED = 'guild.trialScene';
/** Which boss a member has called, and who has called one before. */
export const CALLED_BOSS_CHANGED = 'guild.calledBoss';
/** The damage of all in the present fight against a boss of the guild. */
export const GUILD_BOSS_HURT_CHANGED = 'guild.bossHurt';
export const FOUNDER_GIFT_CHANGED = 'guild.founderGift';
/** With the donors of the skill that was asked for. */
export const GUILD_DONORS_ARRIVED = 'guild.donors';
/** With the box's item: the player has handed it out. */
export const GUILD_BOX_GIVEN = 'guild.boxGiven';
