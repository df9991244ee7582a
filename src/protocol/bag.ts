export {};

declare module './wire.ts' {
  interface Requests {
    /** Buys more rows of cells for the equipment bag. */
    c_1105(rows: int): void;
    /** Uses an item whose use row has a request of its own (`open` 10). */
    c_6411(itemId: int, count: int): void;
    /** Buys quick-buy goods (grid type 108). */
    c_1165(itemId: int, count: int): void;
    /** Smelts all the equipment that is of no use. */
    c_1133(): void;
    /** Smelts the pieces at these places of the bag. */
    c_1176(indexes: int[]): void;
    /** Saves which qualities of equipment are smelted automatically. */
    c_1179(qualities: int[]): void;
  }
  interface Answers {
    /** The number of smelted pieces; the change of the bag follows. */
    n_1177: { count: int };
    /** The qualities that are smelted automatically. `isSet` is 0 until the player has chosen them. */
    n_1188: { isSet: byte; qualities: int[] };
  }
}
