import type { int, long } from './wire.ts';

// The deed books: chains of tasks that end in a passive skill.

export interface DeedTaskInfo {
  id: int;
  /** 0 not done, 1 to be claimed, 2 claimed. */
  state: int;
  progress: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the tasks of a book. */
    c_7402(bookId: int): void;
    /** Claims the reward of a task. */
    c_7404(taskId: int): void;
  }

  interface Answers {
    /** All tasks after a login, those of a book when asked, and those that have changed. */
    n_7403: { tasks: DeedTaskInfo[] | null };
    /** The task was claimed. */
    n_7405: { taskId: int };
  }
}
