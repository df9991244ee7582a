/**
 * What stands in the battlefield: neutral bosses, three great ones among lesser ones, or bosses of either camp as well.
 */
export const Mode = { free: 1, great: 2, camps: 3 } as const;
export const RankKind = { season: 1, damage: 2 } as const;
/** The pre-boss's row of `wholeTest`. */
export const PRE_BOSS = 2;
/** Rows of `explain`. */
export const PRE_BOSS_RULES = 98;
export const BATTLEFIELD_RULES = 99;

export const CrossItem = { score: 49, points: 50, stamina: 53 } as const;

/** Rows of `crossCommon`. */
export const CrossCommon = {
  /** A player with this little stamina has to leave. */
  leaveAt: 6,
  staminaMost: 9,
  /** Diamonds for the first revival of each kind. */
  invincibleFirst: 19,
  nowFirst: 20,
  /** Diamonds that each further revival costs more than the one before. */
  invincibleStep: 35,
  nowStep: 36,
  /** The prices of the first, second and further purchases of stamina, in diamonds. */
  staminaPrices: 32,
  /** The stamina that each purchase brings. */
  staminaStep: 33,
  /** The buffs for sale, each with its price. */
  buffs: 34,
  /** The single boss's stage group. */
  singleBoss: 1153,
  /** The stamina that a fight against the single boss costs. */
  singleCost: 1154,
} as const;

export const idsOf = (list: string | number | undefined): number[] =>
  String(list ?? '')
    .split(',')
    .filter(Boolean)
    .map(Number);
