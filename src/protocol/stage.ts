import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** How far the player has come in the stages. */
export interface PortInfo {
  /** Group of waves that is being played. */
  portId: int;
  /** The present wave, from 0 on. */
  waveCount: int;
  /** Kills in the present wave. */
  killCount: int;
  /** The last stage that was passed. */
  wavePass: int;
  /** The last stage of the last chapter whose reward was claimed. */
  lastRewardedPass: int;
}

/** A place in the ranking of the stages. */
export interface PortRankInfo {
  rank: int;
  playerId: long;
  name: text;
  wavePass: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Monsters of one kind that have fallen on the stage's field. */
    c_1203(monsterId: int, count: int): void;
    /** Claims the reward of a chapter, which opens the next one. */
    c_1213(chapterId: int): void;
    /** Asks for the ranking. */
    c_1215(): void;
    /** Claims the reward for having passed a stage. */
    c_1218(end: int): void;
  }
  interface Answers {
    n_1202: { info: PortInfo | null };
    /** The stages and the chapters whose rewards were claimed. */
    n_1210: { stages: int[]; chapters: int[] };
    n_1214: { chapterId: int; rewards: BonusData[] | null };
    /** `myRank` is 0 for a player who isn't listed. */
    n_1216: { ranks: PortRankInfo[] | null; myRank: int };
    n_1219: { end: int };
    /** The energy of the bonus skill. */
    n_1222: { energy: int };
    /** The rewards of `time` seconds offline. They are in the bag already. */
    n_1223: { time: int; rewards: BonusData[] | null; equipCount: int };
  }
}
