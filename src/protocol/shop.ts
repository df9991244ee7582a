import type { int, long } from './wire.ts';

/** What was bought of a fixed shop's row, or a slot of a shop that is refreshed. */
export interface ShopInfo {
  /** Row of the table `shop`. */
  id: int;
  /** The slot. */
  index: int;
  buyCount: int;
  /** Purchases of the player's guild. */
  famiyBuyCount: int;
  serverBuyCount: int;
  /** What a slot costs, in percent of the listed price; 0 for all of it. */
  discount: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for one shop's rows. */
    c_3500(shopType: int): void;
    /** Refreshes a shop; the server picks what that spends. */
    c_3504(shopType: int): void;
    /** Buys by row id or slot index; `voucherId` is 0 for none. Other features buy through the shop's model. */
    c_3506(shopType: int, id: int, count: int, voucherId: int): void;
  }

  interface Answers {
    /** The counts of one row or slot have changed. */
    n_3503: { type: int; info: ShopInfo | null };
    /** A whole shop. It is renewed at `nextTime`; the wait for a free refresh runs from `freeTime`, and `freeNum` are used. */
    n_3505: { type: int; infos: ShopInfo[] | null; nextTime: long; freeTime: long; freeNum: int };
  }
}
