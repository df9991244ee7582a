// Numbers that client and server share.

/** Ids of the global constants. */
export const BossCommon = {
  challenges: 601,
  revivalCost: 604,
  /** How long a boss's whole shield lasts, in seconds. */
  shield: 605,
  /** Seconds until a dead hero is revived for free. */
  revivalWait: 606,
  /** How long an emoji stays over the player, in seconds. */
  emoji: 609,
  teamChallenges: 7201,
  helps: 7203,
  /** The second field is the wheel's row of `raterReward`. */
  wheel: 7204,
} as const;

/** Kinds of the settings of a boss. */
export const Setting = { remind: 0, autoFight: 1 } as const;
/** From this VIP level on a boss can be challenged automatically. */
export const AUTO_FIGHT_VIP = 6;
