import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** Red dots: the ladder's button, its tabs for matches and for divisions, and the shop. */
export const CrossRed = { ladder: 195, matches: 5503, divisions: 5516, shop: 240 } as const;
export const CrossItem = { coin: 42, ticket: 47 } as const;
export const LadderConst = {
  /** Hours until the next ticket comes. */
  hours: 3501,
  /** Prices of the day's tickets, one after another. */
  prices: 3502,
  /** Tickets that come by themselves. */
  tickets: 3503,
  /** Days of a period of the shop. */
  shopDays: 1150,
} as const;

/** A division of the ladder across servers. */
export interface WorldRankRow extends Row {
  readonly name: string;
  /** Name of its picture, without the ending. */
  readonly icon: string;
  /** Stars that complete a stage; `undefined` in the last division, which has no stages. */
  readonly star?: number;
  /** The number of stages in the division. Players climb from the highest number to stage 1. */
  readonly stage?: number;
  /** Stars from the very beginning, both included. */
  readonly startStar: number;
  readonly endStar: number;
}
export const RewardType = { chest: 1, king: 2, division: 3 } as const;
export interface WorldRankRewardRow extends Row {
  readonly type: number;
  readonly bonus: readonly Pair[];
  /** Only for chests: the number of today's matches that opens the chest. */
  readonly matchTime?: number;
  /** Only for chests: the stars that the chest adds. */
  readonly star?: number;
  /** Only for rewards of the best players: the place. */
  readonly rank?: number;
  /** Only for rewards of divisions: the division's number. */
  readonly dan?: number;
}

export interface WorldShopRow extends Row {
  /** The item for sale, as "id:count" or "id:count:star". */
  readonly item: string;
  readonly price: readonly Pair[];
  /** How often the player can buy the goods in a period; `undefined` for no limit. */
  readonly limit?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    worldRank: WorldRankRow;
    worldRankReward: WorldRankRewardRow;
    worldShop: WorldShopRow;
  }
}
