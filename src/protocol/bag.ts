import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Buys so many more rows of cells for the equipment bag. */
    c_1105(rows: int): void;
    /** Uses an item whose use row has a request of its own (`open` 10). */
    c_6411(itemId: int, count: int): void;
    /** Buys quick-buy goods (grid type 108). */
    c_1165(itemId: int, count: int): void;
  }
}
