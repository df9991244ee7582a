import type { int } from './wire.ts';

/** What was bought of a fixed shop's goods, or a slot of a refreshed shop. */
export interface ShopInfo {
  /** Row of the table `shop`. */
  id: int;
  /** The slot. */
  index: int;
  buyCount: int;
  /** Purchases of the player's guild. */
  famiyBuyCount: int;
  serverBuyCount: int;
  /** The price of a slot in percent of the listed one; 0 without a discount. */
  discount: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the state of a shop. */
    c_3500(shopType: int): void;
    /** Refreshes a shop; the server chooses how that is paid. */
    c_3504(shopType: int): void;
    /** Buys by row id or slot index; `voucherId` is 0 for none. Other features buy through the shop's model. */
    c_3506(shopType: int, id: int, count: int, voucherId: int): void;
  }

  interface Answers {
    /** The changed counts of one row or slot. */
    n_3503: { type: int; info: ShopInfo | null };
    /**
     * The state of a shop. It gets new goods at `nextTime`. `freeNum` free refreshes were used today, the last one at
     * `freeTime`.
     */
    n_3505: { type: int; infos: ShopInfo[] | null; nextTime: long; freeTime: long; freeNum: int };
  }
}
