// Numbers that client and server share.

/** Ids of the global constants. */
export const AbyssCommon = {
  /** Three story texts. */
  stories: 182,
  revivalCost: 604,
  revivalWait: 606,
  /** Lists with a value for each layer: the stage group of its map, and the total level that opens it. */
  groups: 3304,
  levels: 3305,
  speedBuff: 3320,
} as const;

/** The currency that counts the challenges. */
export const ABYSS_CHALLENGES = 31;
/** The buff that everybody has while a magic shield is broken. */
export const BREACH_BUFF = 1999;

export const BossStatus = { alive: 0, fought: 1, dead: 2 } as const;
