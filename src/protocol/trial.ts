import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** The first fight of a material dungeon, and every fight of the supreme one. */
    c_2204(dungeonId: int): void;
    /** The next level of the goddess trial. */
    c_2502(): void;
  }
}
