import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Commits the rewards that were chosen for the wish box. */
    c_5872(activityId: int, ids: int[]): void;
  }
  interface Answers {
    /** A draw from the wish box has brought this row's reward. */
    n_5871: { activityId: int; id: int };
  }
}
