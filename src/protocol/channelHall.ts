import type { int } from './wire.ts';

export interface HallClaims {
  /** Rows of `qqHall`. */
  takeIds: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** The player's membership: its level, 0 without one, and whether it is for a year and of the luxury kind. */
    c_11820(level: int, yearly: int, luxury: int): void;
    c_11821(): void;
    /** Claims a row's reward. */
    c_11823(rowId: int): void;
  }

  interface Answers {
    /** What the player has claimed. Answers `c_11821`. */
    n_11822: { reward: HallClaims[] | null };
    /** Answers `c_11823`. */
    n_11824: { id: int };
  }
}
