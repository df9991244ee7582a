import type { ShownPlayer } from './activityRank.ts';
import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** The boss that all players of a server fight together. */
export interface FestivalBossState {
  /** Row of the monster table. */
  bossId: int;
  /** The boss's number in the series, from 1. */
  index: int;
  blood: long;
  maxBlood: long;
}
export interface FestivalGood {
  goodId: int;
  /** Bought so far. */
  count: int;
}
/** A player in a ranking by damage. */
export interface FestivalBossRank {
  playerId: long;
  name: text;
  head: int;
  headFrame: int;
  sex: int;
  rankValue: long;
  /** The player's look; only sent for the first place. */
  rankFirstPlayerInfo: ShownPlayer | null;
}
/** The player who has done the most damage to a boss. */
export interface FestivalBossTop {
  index: int;
  name: text;
  head: int;
  headFrame: int;
  rankValue: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the ranking of a boss, or with the index 0 for that of the whole activity. */
    c_5754(activityId: int, index: int, from: int, to: int): void;
    /** Asks for the damage targets. */
    c_5756(activityId: int): void;
    /** Asks for the top player of each boss. */
    c_5759(activityId: int, from: int, to: int): void;
    /** Fights the boss. */
    c_5761(activityId: int): void;
    /** Skips the fight: the server works out the result at once. */
    c_5762(activityId: int): void;
    /** Buys a good. */
    c_5766(activityId: int, goodId: int, count: int): void;
  }
  interface Answers {
    /** `ownRank` is 0 for no place. */
    n_5755: {
      activityId: int;
      index: int;
      ownHurt: long;
      ownRank: int;
      rankInfo: FestivalBossRank[] | null;
    };
    n_5757: { activityId: int; ownHurt: long; serverHurt: long; rewardIds: int[] };
    n_5760: { activityId: int; tops: FestivalBossTop[] | null };
    /** A fight was seen to its end. */
    n_5764: { activityId: int; hurt: long; reward: BonusData[] | null; boss: FestivalBossState | null };
    n_5765: {
      activityId: int;
      hurt: long;
      reward: BonusData[] | null;
      count: int;
      boss: FestivalBossState | null;
      nextRecoverTime: long;
    };
    n_5767: { activityId: int; good: FestivalGood | null };
  }
}
