import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Buys an entry. */
    c_8537(): void;
    /** Enters the dungeon. */
    c_8541(): void;
    /** Leaves it. */
    c_8545(): void;
    /** After a win: 1 fights again, 0 leaves. */
    c_8546(again: int): void;
    /** Sweeps. */
    c_8554(): void;
  }
}
