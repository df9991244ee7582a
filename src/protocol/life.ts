import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Buys point items. */
    c_5306(itemId: int, count: int): void;
    /** Uses point items. */
    c_5307(itemId: int, count: int): void;
  }
}
