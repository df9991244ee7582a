import type { byte, int } from './wire.ts';

export interface AchieveTaskInfo {
  id: int;
  /** 0 not done, 1 its reward can be claimed, 2 claimed. */
  status: byte;
  progress: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Claims the reward of a task. */
    c_6502(taskId: int): void;
    /** Claims the reward of a stage. `choice` is its place in the bar, or the goddess that the player chose. */
    c_6503(stageId: int, choice: int): void;
    /** Claims the reward of the next level. */
    c_6504(level: int): void;
    /** Requests both messages below. */
    c_6508(): void;
  }

  interface Answers {
    /** All tasks, or those that have changed. */
    n_6507: { tasks: AchieveTaskInfo[] | null };
    /** Points, level, the last level whose reward was claimed, and the claimed stages. */
    n_6509: { point: int; level: int; rewardLevel: int; stages: int[] };
  }
}
