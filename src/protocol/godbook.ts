import type { byte, int } from './wire.ts';

export interface GodBookStageInfo {
  /** The number of upgrades in each small item of the stage. */
  level: int[];
  /** 1 once the skill level of the stage is claimed. */
  skillActive: byte;
}
export interface GodBookInfo {
  id: int;
  /** The stage that upgrades fill now, from 1. A completed book has the number after its last stage. */
  nowStage: int;
  /** The stages from the first one up to `nowStage`. */
  stages: GodBookStageInfo[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Claims the skill level of a stage. */
    c_6304(bookId: int, stage: int): void;
    /** Upgrades a book once or ten times. Upgrades that don't fit into the stage aren't made and cost nothing. */
    c_6306(bookId: int, count: byte): void;
    /** Advances a book whose stage is filled. */
    c_6307(bookId: int): void;
    /** Requests the state of the secret upgrades. */
    c_6317(): void;
    /** Uses the item of a row of `godBookUp`. */
    c_6319(rowId: int): void;
  }
  interface Answers {
    /** A book that is open. `index` has the small items that an upgrade has just filled. */
    n_6303: { index: int[]; book: GodBookInfo | null };
    n_6305: { bookId: int; stage: int };
    /** The secret upgrades that are left today, and the points of all types. */
    n_6318: { dailyUpCount: int; points: int[] };
    /** The secret upgrades and points after an upgrade; `rowId` is its row of `godBookUp`. */
    n_6320: { rowId: int; dailyUpCount: int; points: int[] };
  }
}
