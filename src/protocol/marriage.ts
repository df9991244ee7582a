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

  interface Answers {
    /** The gift of regard: 0 it waits, 1 claimed. */
    n_8574: { rec: int };
  }
}
