import type { BonusData } from './item.ts';

declare module './wire.ts' {
  interface Requests {
    /** Buys an entry. */
    c_8537(): void;
    c_8539(): void;
    /** Enters the dungeon. */
    c_8541(): void;
    /** Leaves the dungeon. */
    c_8545(): void;
    /** After a win: 1 fights again, 0 leaves. */
    c_8546(again: int): void;
    /** Sweeps the dungeon. */
    c_8554(): void;
  }
  interface Answers {
    /**
     * The player's record; `challenged` is 1 after his first fight ever, and `highRating` 0 before his first rating.
     */
    n_8540: { buyCount: int; todayChallenged: int; challenged: byte; highRating: int };
    /** The fight has begun. */
    n_8542: { endTime: long };
    /** Monsters killed so far. */
    n_8543: { count: int };
    /** The fight is over: the rewards for kills and rating, and the best rating before this fight. */
    n_8544: { kills: BonusData[] | null; ratings: BonusData[] | null; rating: int; highRating: int };
    /** The rewards of a sweep. Its result page follows. */
    n_8547: { rewards: BonusData[] | null };
  }
}
