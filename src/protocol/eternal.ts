import type { int, long, text } from './wire.ts';

/** A player in the ranking by score, or in that by kills. */
export interface EternalRank {
  playerId: long;
  name: text;
  familyName: text;
  /** The score, or the number of kills. */
  score: int;
}

/** A player's line in the result of a battle. */
export interface EternalResult {
  playerId: long;
  /** Counted from 1. */
  place: int;
  name: text;
  score: int;
  kills: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Enters the eternal battlefield. */
    c_6101(): void;
    /** Asks for the whole ranking by score. */
    c_6106(): void;
    /** Claims the reward of a score. */
    c_6110(rank: int): void;
  }

  interface Answers {
    /** The hero has come to a floor. `stages` are the scores whose rewards were claimed. */
    n_6102: {
      nowLayers: int;
      score: int;
      kills: int;
      flagNum: int;
      dieCount: int;
      stages: int[];
      scoreRanks: EternalRank[] | null;
      killRanks: EternalRank[] | null;
      endTime: long;
      status: int;
    };
    /** A phase, and when it ends: 0 nobody fights yet, 1 the fight. */
    n_6105: { status: int; endTime: long };
    n_6107: { ranks: EternalRank[] | null };
    /** The player's score and kills in this battle. */
    n_6109: { score: int; kills: int };
    /** The best of both rankings. */
    n_6116: { scoreRanks: EternalRank[] | null; killRanks: EternalRank[] | null };
    n_6117: { rank: int };
    /** The hero has fallen; `dieCount` counts his deaths in this battle. */
    n_6118: { dieCount: int };
    /** The unit of the floor's boss and when it leaves; without one, how near the next is. */
    n_6119: { bossId: long; endTime: long; progress: int };
    /** The number of players on the floor. */
    n_6120: { count: int };
    /** The number of flags that a player carries. */
    n_6121: { id: long; flagNum: int };
    /** Comes before the result of the fight: the best players, and the player himself. */
    n_6122: { results: EternalResult[] | null };
  }
}
