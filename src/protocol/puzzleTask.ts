import type { int, long } from './wire.ts';

/** The player's progress in all tasks of one type. */
export interface PuzzleProgress {
  type: int;
  value: long;
}
export interface PuzzleGroupState {
  group: int;
  /** 1 can be claimed, 2 is claimed. */
  state: int;
}
/** A list of limited tasks, with the id of its tab. */
export interface PuzzleInfo {
  id: int;
  endTime: long;
  progress: PuzzleProgress[] | null;
  groups: PuzzleGroupState[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Claims the reward of a task's group. */
    c_11502(taskId: int, activityId: int): void;
  }
  interface Answers {
    /** The lists that run. Sent after the login and after each change. */
    n_11500: { puzzles: PuzzleInfo[] | null };
  }
}
