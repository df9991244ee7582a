import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for these activities anew. */
    c_4200(activityIds: int[]): void;
    /** The activity's kind says what the operation means. */
    c_4202(activityId: int, operation: int, parameter: int): void;
    /** Claims, buys or draws in any promotion. */
    c_5805(activityId: int, subId: int, op: int, kind: int): void;
  }

  interface Answers {
    /** A row of the point rebate, whose rewards are shown with its points. */
    n_5855: { id: int };
  }
}
