import type { int, long } from './wire.ts';

export interface ReachProgress {
  type: int;
  value: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the player's progress and the claimed gifts. */
    c_10100(): void;
    /** Claims a free gift, or buys one that has a price. */
    c_10101(giftId: int): void;
  }
  interface Answers {
    n_10102: { progress: ReachProgress[] | null; claimed: int[] };
  }
}
