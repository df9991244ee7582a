import type { int, long } from './wire.ts';

/** What the bag holds of one item; a count of 0 when nothing is left. */
export interface ItemDataInfo {
  itemId: int;
  count: long;
  /** Server time of the last use. */
  lastUseTime: long;
}

/** A reward, as it is given out or dropped. */
export interface BonusData {
  /** Kind of reward; 0 for items. */
  bType: int;
  id: int;
  count: long;
  extraParam: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Uses an item. Where the player may choose its rewards: their indexes, and how many of each. */
    c_1111(itemId: int, count: int, indexs: int[], counts: int[]): void;
    /** Buys an item that has a price in another one. */
    c_1132(itemId: int, count: int): void;
  }

  interface Answers {
    /** The whole bag, after a login. */
    n_1110: { itemDataInfo: ItemDataInfo[] | null };
    /** Items whose count has changed. */
    n_1112: { itemDataInfo: ItemDataInfo[] | null };
    /** What a purchase or claim has just brought, for a moment's display. */
    n_1126: { rewards: BonusData[] | null };
  }
}
