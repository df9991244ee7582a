import type { BonusData } from './item.ts';
import type { int } from './wire.ts';

/** What a player has done in a material dungeon. */
export interface DungeonInfo {
  dungeonId: int;
  /** Fights that were won, in all. */
  fightTimes: int;
  /** Entries that were bought today. */
  buyTimes: int;
  /** Entries that are left today. */
  leftTimes: int;
  star: int;
  starProgress: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Buys entries of a dungeon. */
    c_2203(dungeonId: int, count: int): void;
    /** The first fight of a material dungeon, and every fight of the supreme one. */
    c_2204(dungeonId: int): void;
    /** Sweeps a dungeon that was fought before. */
    c_2211(dungeonId: int): void;
    /** Sweeps all material dungeons, with all entries that are left. */
    c_2213(): void;

    /** Fights for the next level of the goddess trial. */
    c_2502(): void;
    /** Claims the reward for a boss, after which the trial goes on. */
    c_2505(): void;
    /** Whether the next fight follows at once after a victory: 1 on, 0 off. */
    c_2508(on: int): void;
    /** Claims the day's free reward. */
    c_2510(): void;
  }

  interface Answers {
    /** The dungeons that the player has been in, or bought entries of. */
    n_2202: { dungeons: DungeonInfo[] | null };
    /** The rewards of a sweep. */
    n_2205: { rewards: BonusData[] | null };

    /** `dayReward` is 0 for none yet, 1 claimable, 2 claimed; `breakLevel` the boss level whose reward waits, or 0. */
    n_2504: { level: int; dayReward: int; breakLevel: int; isFast: int };
    /** How a fight of the trial has ended. */
    n_2509: { win: int; rewards: BonusData[] | null };
  }
}
