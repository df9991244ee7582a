import type { int, long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Enters a house. */
    c_9101(ownerId: long): void;
    /** Asks for a house. */
    c_9108(ownerId: long): void;
    /** Leaves it. */
    c_9154(ownerId: long): void;
    /** Asks for its boss and garden. */
    c_9166(ownerId: long): void;
    /** Applies the level that was reached. */
    c_9183(): void;
    /** Asks for a house on another server. */
    c_11120(ownerId: long): void;
  }

  interface Answers {
    /** The level that is applied. */
    n_9182: { wrapLevel: int };
    /** Answers `c_9183`. */
    n_9184: { wrapLevel: int };
  }
}
