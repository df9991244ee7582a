import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** One offer. Conditions that are 0 or absent don't apply. */
export interface ShopRow extends Row {
  /** The shop. */
  readonly type: number;
  /** "item:count", for abyss equipment "item:count:star". */
  readonly item: string;
  /** Only the first pair counts. */
  readonly price: readonly Pair[];
  readonly limit: number;
  /** What the limit counts: 0 nothing, 1 a day, 2 a week, 3 the server, 4 the guild, 5 for ever, 6 another period. */
  readonly dealType: number;
  readonly sort: number;
  /** Not charged, and so not shown: only the slots of refreshed shops have discounts. */
  readonly discount?: number;
  readonly vipLevel?: number;
  readonly guildLevel?: number;
  /** A goddess whom the player has to own. */
  readonly goddessId?: number;
  /** 1 in the mystery shop: a mark stands in place of the price. */
  readonly appear?: number;
  /** The total level, and the first and last day of the server, at which it shows. */
  readonly level?: number;
  readonly day?: number;
  readonly off?: number;
  /** The least stage of the job: "2", or with the job itself "1:2". */
  readonly jobDecide?: string;
  /** The first of its numbers is how often the server must have been merged. */
  readonly merge?: string;
}

/** A shop; its id is the `type` of its rows. */
export interface ShopTypeRow extends Row {
  /** The module that unlocks it, and the one where its currency is earned. */
  readonly moduleId: number;
  readonly menu: number;
  /** The item that it takes. */
  readonly money: number;
  /** Free refreshes in a day, and the seconds between two. */
  readonly freeTimes?: number;
  readonly freeCD?: number;
  /** An item of which one pays for a refresh, and the diamonds that do without it. */
  readonly refreshItem?: number;
  readonly refreshGold?: number;
}

/** An item that lowers the price of a slot; the id is the item's. */
export interface ShopVolumeRow extends Row {
  /** The listed price from which it applies. */
  readonly least: number;
  readonly value: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    shop: ShopRow;
    shopType: ShopTypeRow;
    shopVolume: ShopVolumeRow;
  }
}

/** The shops that the client treats in ways of their own. */
export const Shop = {
  general: 1,
  mystery: 2,
  score: 3,
  relic: 4,
  guild: 5,
  bounty: 6,
  /** Its rows stand on a ground of their own. */
  secret: 7,
  hunt: 8,
  arena: 10,
  recovery: 12,
  maze: 13,
  attire: 14,
  regard: 17,
  limitSummon: 18,
  monthCard: 20,
} as const;

export const Deal = { none: 0, day: 1, week: 2, server: 3, guild: 4, ever: 5, period: 6 } as const;

/** Shops whose slots are drawn anew, each to be bought once. */
export const REFRESHED: readonly number[] = [Shop.mystery, Shop.relic, Shop.bounty, Shop.recovery];

/** What an owner of the supreme card pays of the mystery shop's refresh. */
export const SUPREME_SHARE = 0.75;
