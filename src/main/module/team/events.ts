/** A team-dungeon report has begun. */
export const TEAM_FIGHT = 873;
