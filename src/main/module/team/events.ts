/** A team-dungeon report has begun. */
export const TEAM_FIGHT = 873;
/** A button of a place in the room: 0 calls in the chat, 1 invites, 2 throws out; with the place's record. */
export const SLOT_TAPPED = 872;
export const TEAM_INFO_CHANGED = 'team.info';
export const TEAM_RANKS_ARRIVED = 'team.ranks';
/** A layer begins: with its number, whether it has a boss, and what it gives. */
export const TEAM_LAYER = 'team.layer';
/** The damage of the members has changed. */
export const TEAM_HURTS_CHANGED = 'team.hurts';

// The team across servers.
export const KF_TEAM_CHANGED = 942;
export const KF_CANDIDATES_CHANGED = 944;
export const KF_END_CHANGED = 945;
export const KF_HURTS_CHANGED = 946;
export const KF_HATRED_CHANGED = 947;
export const KF_BOSS_TIME_CHANGED = 948;
export const KF_SKILL_BROKEN = 949;
