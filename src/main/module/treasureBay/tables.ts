import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A stage in the repair of the treasure ship. */
export interface BoatTaskRow extends Row {
  readonly target: number;
  readonly stage: number;
  /** What counts for the stage, from 1 to 10: see `PROGRESS` in the model. */
  readonly type: number;
  readonly desc: string;
  /** The module where the player does it. */
  readonly moduleId: number;
  /** How often the player has to do it. */
  readonly condition2: number;
  /** Seconds that the repair takes. */
  readonly time: number;
  readonly reward: string;
  readonly buffId?: number;
}

export const BoatReward = { points: 1, player: 2, guild: 3 } as const;

/** A reward for points, or for places in a ranking. */
export interface BoatRewardRow extends Row {
  readonly rewardType: number;
  /** The points that the reward takes, or the first and the last place: "4,10". */
  readonly range: string;
  /** The reward for reaching a number of points. */
  readonly reward?: string;
  /** The reward for a place in the ranking of players. */
  readonly ownReward?: string;
  /** The reward for a place in the ranking of guilds. */
  readonly guideReward?: string;
}

/** What a guard costs: a contract, or diamonds for those who have none. */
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
  /** An item that is used instead of a plunder. */
  plunderItem: 5036,
  guards: 5037,
} as const;

export const BayItem = { plunder: 43, ownPoints: 44, guildPoints: 45 } as const;
export const BayRed = { bay: 245, boat: 246 } as const;

/** The price of the purchase with this index. All purchases beyond the list cost the last price. */
export const priceAt = (prices: readonly Pair[], i: number): Pair | undefined => prices[i] ?? prices.at(-1);
