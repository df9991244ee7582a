import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A stage in the repair of the treasure ship. */
export interface BoatTaskRow extends Row {
  readonly target: number;
  readonly stage: number;
  /** 1 to 10: what counts. */
  readonly type: number;
  readonly desc: string;
  /** Where it is done. */
  readonly moduleId: number;
  /** How often. */
  readonly condition2: number;
  /** Seconds that the repair takes. */
  readonly time: number;
  readonly reward: string;
  readonly buffId?: number;
}

export const BoatReward = { points: 1, player: 2, guild: 3 } as const;

/** What points or places give. */
export interface BoatRewardRow extends Row {
  readonly rewardType: number;
  /** The points that it takes, or the first and the last place: "4,10". */
  readonly range: string;
  /** The reward for so many points. */
  readonly reward?: string;
  /** For places of players, and of guilds. */
  readonly ownReward?: string;
  readonly guideReward?: string;
}

/** What a guard costs. */
export interface BoatGuardRow extends Row {
  readonly itemCost: string;
  readonly coinCost: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    boatTask: BoatTaskRow;
    boatReward: BoatRewardRow;
    boatGuard: BoatGuardRow;
  }
}

/** Rows of `common`. */
export const BayConst = {
  /** Players on a ship that can be reserved. */
  crew: 5003,
  plunderPrices: 5005,
  plunderLimit: 5006,
  shotPrice: 5022,
  /** Attacks that a ship can take. */
  attacks: 5026,
  /** The title of the best guild. */
  title: 5030,
  refreshPrices: 5031,
  /** Diamonds for each ten seconds of waiting. */
  waitPrice: 5032,
  freeRefreshes: 5033,
  /** Stands in for a plunder. */
  plunderItem: 5036,
  guards: 5037,
} as const;

export const BayItem = { plunder: 43, ownPoints: 44, guildPoints: 45 } as const;
export const BayRed = { bay: 245, boat: 246 } as const;

/** The price of one of several purchases; after the last price that one stays. */
export const priceAt = (prices: readonly Pair[], i: number): Pair | undefined => prices[i] ?? prices.at(-1);
