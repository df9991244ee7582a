import type { int } from './wire.ts';

/** Claimed gifts of the game hall. */
export interface HallClaims {
  /** Rows of `qqHall`. */
  takeIds: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** Sends the player's membership: its level (0 for none), and whether it is a yearly one and a luxury one. */
    c_11820(level: int, yearly: int, luxury: int): void;
    /** Requests the claimed gifts. */
    c_11821(): void;
    /** Claims a gift by its row of `qqHall`. */
    c_11823(rowId: int): void;
  }

  interface Answers {
    /** All gifts that the player has claimed. Answers `c_11821` and follows `c_11820`. */
    n_11822: { reward: HallClaims[] | null };
    /** A gift has been claimed. Answers `c_11823`. */
    n_11824: { id: int };
  }
}
