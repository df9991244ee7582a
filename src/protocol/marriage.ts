import type { int, long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Proposes. */
    c_8506(playerId: long): void;
    /** Claims the gift of regard. */
    c_8573(): void;
    /** Gives roses. */
    c_8576(count: int): void;
  }
}
