import type { int } from './wire.ts';

export interface GenesisTaskInfo {
  id: int;
  /** 0 open, 1 to be claimed, 2 claimed. */
  status: int;
  progress: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Requests `n_11701`. */
    c_11700(): void;
    /** Claims a task. */
    c_11702(id: int): void;
    /** Claims a step of the reward track. */
    c_11704(id: int): void;
  }
  interface Answers {
    n_11701: { endTime: long; tasks: GenesisTaskInfo[] | null; rewardIds: int[] };
    /** A task was claimed. */
    n_11703: { task: GenesisTaskInfo | null };
    /** The steps of the track that were claimed. */
    n_11705: { rewardIds: int[] };
    /** Tasks whose progress has changed. */
    n_11706: { tasks: GenesisTaskInfo[] | null };
  }
}
