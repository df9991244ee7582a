import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for the player's record. */
    c_5501(): void;
    /** Starts a match. */
    c_5503(): void;
    /** Claims a chest. */
    c_5512(chestId: int): void;
    /** Buys in the cross-server shop. */
    c_9003(goodId: int, count: int): void;
  }
}
