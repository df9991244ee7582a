import type { int, long } from './wire.ts';

/** How far the player is with all tasks of one type. */
export interface PuzzleProgress {
  type: int;
  value: long;
}
export interface PuzzleGroupState {
  group: int;
  /** 1 can be claimed, 2 is claimed. */
  state: int;
}
/** A list of limited tasks; its id is that of its tab. */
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
    /** The lists that run, after the login and with each change. */
    n_11500: { puzzles: PuzzleInfo[] | null };
  }
}
