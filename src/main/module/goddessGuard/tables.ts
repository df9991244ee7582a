import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const GuardCommon = {
  /** Ids of the blessings that can be offered, joined by commas. */
  blessings: 1820,
  /** Seconds that the player has to choose a blessing. */
  choice: 1821,
  /** Seconds until the free revival. */
  reliveWait: 1822,
  /** The price of an immediate revival. */
  reliveCost: 1823,
} as const;

/** The phases of the play. */
export const GoddessFieldType = {
  /** Before the first wave. */
  Ready: 0,
  Fight: 1,
  /** Between two waves. */
  Wait: 2,
  Boss: 3,
  Over: 4,
} as const;

/** A score and its reward. */
export interface GoddessRewardRow extends Row {
  readonly score: number;
  readonly reward: readonly Pair[];
}
export interface GoddessRankRow extends Row {
  /** A place, or the first and last one. */
  readonly rank: string;
  readonly reward: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessReward: GoddessRewardRow;
    goddessRank: GoddessRankRow;
  }
}
declare module '#battle/report/BattleSay' {
  interface PortMonsterRow {
    readonly name?: string;
  }
}
