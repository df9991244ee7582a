/** The replay of a fight in the team dungeon has begun. */
export const TEAM_FIGHT = 873;
/**
 * The player has tapped a button of a place in the room. Arguments: 0 to call in the chat, 1 to invite, 2 to throw out;
 * and the place's record.
 */
export const SLOT_TAPPED = 872;
export const TEAM_INFO_CHANGED = 'team.info';
export const TEAM_RANKS_ARRIVED = 'team.ranks';
/** The fight for a layer begins. Arguments: the layer's number, whether it has a boss, and its rewards. */
export const TEAM_LAYER = 'team.layer';
/** The damage of the members has changed. */
export const TEAM_HURTS_CHANGED = 'team.hurts';

// Events of the team that fights a boss together with players of other servers.
export const KF_TEAM_CHANGED = 942;
export const KF_CANDIDATES_CHANGED = 944;
export const KF_END_CHANGED = 945;
export const KF_HURTS_CHANGED = 946;
export const KF_HATRED_CHANGED = 947;
export const KF_BOSS_TIME_CHANGED = 948;
export const KF_SKILL_BROKEN = 949;
export const KF_LEFT_CHANGED = 'team.crossLeft';
