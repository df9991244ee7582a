/** How the battlefield is fought: bosses for all, three great ones among others, or some for either camp. */
export const Mode = { free: 1, great: 2, camps: 3 } as const;
export const RankKind = { season: 1, damage: 2 } as const;
export const PRE_BOSS = 2;

export const CrossItem = { score: 49, points: 50, stamina: 53 } as const;

/** Rows of `crossCommon`. */
export const CrossCommon = {
  /** Who has no more stamina has to leave. */
  leaveAt: 6,
  staminaMost: 9,
  /** The first invincible revival, and the first one at once; what each further one adds. */
  invincibleFirst: 19,
  nowFirst: 20,
  invincibleStep: 35,
  nowStep: 36,
  /** Diamonds for one purchase of stamina after the other, and how much of it each brings. */
  staminaPrices: 32,
  staminaStep: 33,
  /** The buffs for sale, each with its price. */
  buffs: 34,
  /** The single boss's stage group, and the stamina that it takes. */
  singleBoss: 1153,
  singleCost: 1154,
} as const;

export const idsOf = (list: string | number | undefined): number[] =>
  String(list ?? '')
    .split(',')
    .filter(Boolean)
    .map(Number);
