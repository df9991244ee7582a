export {};

declare module './wire.ts' {
  interface Requests {
    /** Prays once. Free prayers are used first. */
    c_4317(): void;
    /** Claims a reward for the number of prayers; `id` is its row in `caseCowReward`. */
    c_4319(id: int): void;
  }

  interface Answers {
    /**
     * `prayNum`, `maxNum` and `remainFree` count today's prayers: made, allowed, and free ones left. `nextReward` is
     * the gold of the next prayer. `total` counts the prayers of this round, `claimed` are the rows of rewards claimed
     * in it.
     */
    n_4318: {
      prayNum: int;
      maxNum: int;
      remainFree: int;
      nextReward: long;
      total: int;
      claimed: int[];
    };
    /** The gold that a prayer has given. `crit` is its factor in hundredths: 100 for a usual prayer. */
    n_4321: { gold: long; crit: int };
  }
}
