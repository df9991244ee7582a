import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** Goods of a shop. Conditions that are 0 or absent don't apply. */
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
  /** Unused: only the slots of refreshed shops have discounts, which the server sends. */
  readonly discount?: number;
  readonly vipLevel?: number;
  readonly guildLevel?: number;
  /** A goddess whom the player has to own. */
  readonly goddessId?: number;
  /** 1 in the mystery shop: the row shows a mark instead of its price. */
  readonly appear?: number;
  /** The least total level of the player at which the goods are shown. */
  readonly level?: number;
  /** The first day of the server on which they are shown. */
  readonly day?: number;
  /** The last day of the server on which they are shown. */
  readonly off?: number;
  /** The least stage of the player's job, "2", or a job and its least stage, "1:2". */
  readonly jobDecide?: string | number;
  /** The first number says how often the server must have been merged. */
  readonly merge?: string;
}

/** A shop; its id is the `type` of its rows. */
export interface ShopTypeRow extends Row {
  /** The module that opens the shop. */
  readonly moduleId: number;
  /** The module where the player earns the shop's currency. */
  readonly menu: number;
  /** The item with which the player pays. */
  readonly money: number;
  /** The number of free refreshes each day. */
  readonly freeTimes?: number;
  /** The seconds between two free refreshes. */
  readonly freeCD?: number;
  /** The item that pays for a refresh. */
  readonly refreshItem?: number;
  /** The diamonds that a refresh costs without this item. */
  readonly refreshGold?: number;
}

/** An item that lowers the price of a slot; the id is the item's. */
export interface ShopVolumeRow extends Row {
  /** The least listed price for which it can be used. */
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

/** The tab of the shop window with the shops of the plays. */
export const PLAY_SHOPS = 3;

/** The shops that the code has to tell apart. */
export const Shop = {
  general: 1,
  mystery: 2,
  score: 3,
  relic: 4,
  guild: 5,
  bounty: 6,
  /** The shop whose rows have a background of their own. */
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

/** Shops with slots that are filled with random goods again and again. Each slot can be bought once. */
export const REFRESHED: readonly number[] = [Shop.mystery, Shop.relic, Shop.bounty, Shop.recovery];

/** An owner of the supreme card pays this share of the price to refresh the mystery shop. */
export const SUPREME_SHARE = 0.75;
