import type { int } from './wire.ts';

/** The hero's progress on the life tree. */
export interface LifeInfo {
  reinStage: int;
  reinPoint: int;
  /** Today's numbers: `times` levels given up, and the uses of the two point items. */
  times: int;
  aItemUseTimes: int;
  bItemUseTimes: int;
  /** The last task whose NPC the hero has visited; 0 for none. */
  doneTask: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Advances to the next job stage. */
    c_5305(): void;
    /** Buys point items. */
    c_5306(itemId: int, count: int): void;
    /** Uses point items. */
    c_5307(itemId: int, count: int): void;
    /** The hero has visited the NPC of a task. */
    c_5308(taskId: int): void;
    /** Gives up a level of the hero for job points. */
    c_5310(): void;
  }
  interface Answers {
    /** After a login, at midnight and after a visit. */
    n_5301: { info: LifeInfo | null };
    /** The hero has reached the next job stage. */
    n_5302: { info: LifeInfo | null };
    /** The player has gained job points. */
    n_5303: { info: LifeInfo | null };
  }
}
