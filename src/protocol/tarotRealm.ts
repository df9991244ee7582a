import type { BonusData } from './item.ts';
import type { int, text } from './wire.ts';

/** A player's progress in one of the realm's two modes. */
export interface TarotMode {
  type: int;
  /** The floor that is being fought for; beyond the last one all are cleared. */
  level: int;
  /** Waves reached on that floor. */
  maxWave: int;
  /** 1: today's reward for a fight was given already. */
  rewardBase: int;
  /** Wave rewards that were claimed. */
  claimed: int[];
  /** The goddesses of the last fight, by place. */
  goddesses: int[];
}
export interface TarotRankPlayer {
  name: text;
  head: int;
  headFrame: int;
}
export interface TarotRankEntry {
  rankLv: int;
  playerInfo: TarotRankPlayer | null;
  level: int;
  maxWave: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Claims a wave's reward. */
    c_11353(rewardId: int): void;
    c_11355(dungeonId: int, goddesses: int[]): void;
    /** Asks for places of a mode's ranking. */
    c_11359(type: int, first: int, count: int): void;
  }
  interface Answers {
    n_11350: { modes: TarotMode[] | null };
    n_11354: { mode: TarotMode | null; rewards: BonusData[] | null };
    /** The fight for a floor begins. */
    n_11356: { dungeonId: int };
    n_11358: { win: int; waves: int; skip: int; rewards: BonusData[] | null; mode: TarotMode | null };
    n_11360: { type: int; ranks: TarotRankEntry[] | null; own: TarotRankEntry | null };
  }
}
