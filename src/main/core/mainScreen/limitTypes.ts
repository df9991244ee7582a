/** The types of the plays that open for some time only. */
export const LimitType = {
  dragon: 1,
  guildWar: 2,
  goddessGuard: 3,
  eternal: 4,
  cityAttack: 5,
  maze: 6,
  crossGuildWar: 10,
  guildWar2: 11,
  crossTeam: 12,
  petIsland: 13,
} as const;
