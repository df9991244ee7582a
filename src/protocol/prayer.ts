import type { int, long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Prays once; free prayers are used up first. */
    c_4317(): void;
    /** Claims the reward of so many prayers, by its row. */
    c_4319(id: int): void;
  }

  interface Answers {
    /** Today's prayers, what the next one gives, and all prayers of this round with the rewards claimed for them. */
    n_4318: {
      prayNum: int;
      maxNum: int;
      remainFree: int;
      nextReward: long;
      total: int;
      claimed: int[];
    };
    /** What a prayer has brought; `crit` is how many hundredths of the usual. */
    n_4321: { gold: long; crit: int };
  }
}
