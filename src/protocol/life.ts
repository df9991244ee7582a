import type { int } from './wire.ts';

/** How far the character is on the life tree. */
export interface LifeInfo {
  reinStage: int;
  reinPoint: int;
  /** Of today: levels traded, and uses of the first and the second point item. */
  times: int;
  aItemUseTimes: int;
  bItemUseTimes: int;
  /** The last visit to an NPC that was made; 0 for none. */
  doneTask: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Advances to the next stage. */
    c_5305(): void;
    /** Buys point items. */
    c_5306(itemId: int, count: int): void;
    /** Uses point items. */
    c_5307(itemId: int, count: int): void;
    /** The hero has visited the NPC of a task. */
    c_5308(taskId: int): void;
    /** Trades a level for points. */
    c_5310(): void;
  }
  interface Answers {
    /** With the login, at midnight, and after a visit. */
    n_5301: { info: LifeInfo | null };
    /** The character has advanced. */
    n_5302: { info: LifeInfo | null };
    /** Points were gained. */
    n_5303: { info: LifeInfo | null };
  }
}
