import type { int, long } from './wire.ts';

// Modules that open once their tasks are done.

export interface UnlockTaskInfo {
  id: int;
  progress: long;
  state: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Hands in the items of a task. */
    c_4012(taskId: int, param: int): void;
    /** Opens a module whose tasks are done. */
    c_4013(moduleId: int): void;
  }

  interface Answers {
    /** At login and after each change: the tasks, and the modules that were opened. */
    n_4011: { tasks: UnlockTaskInfo[] | null; opened: int[] };
  }
}
