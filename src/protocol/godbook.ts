import type { byte, int } from './wire.ts';

export interface GodBookStageInfo {
  /** How far each of the stage's small items is filled. */
  level: int[];
  /** The skill level that the stage carries was taken. */
  skillActive: byte;
}
export interface GodBookInfo {
  id: int;
  /** The stage that is being filled, from 1; one beyond the last when the book is complete. */
  nowStage: int;
  /** From the first stage to that one. */
  stages: GodBookStageInfo[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Takes the skill level that a stage carries. */
    c_6304(bookId: int, stage: int): void;
    /** Upgrades a book once or ten times; what its stage has no room for isn't paid. */
    c_6306(bookId: int, count: byte): void;
    /** Advances a book whose stage is filled. */
    c_6307(bookId: int): void;
    /** Asks for the state of the secret upgrade. */
    c_6317(): void;
    /** Uses the item of a row of `godBookUp`. */
    c_6319(rowId: int): void;
  }
  interface Answers {
    /** A book that is open. `index` has the small items that an upgrade has just filled. */
    n_6303: { index: int[]; book: GodBookInfo | null };
    n_6305: { bookId: int; stage: int };
    /** The secret upgrade: how many are left today, and the points of each type, from the first. */
    n_6318: { dailyUpCount: int; points: int[] };
    /** The same after the upgrade with this row. */
    n_6320: { rowId: int; dailyUpCount: int; points: int[] };
  }
}
