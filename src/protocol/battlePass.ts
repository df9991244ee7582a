import type { byte, int } from './wire.ts';

export interface TokenTaskInfo {
  id: int;
  value: int;
  /** 0 open, 1 can be claimed, 2 claimed. */
  state: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the season as it is now. */
    c_8601(): void;
    /** Buys all levels up to this one. */
    c_8605(level: int): void;
    /** Claims rewards of levels. (1, 0, 0) claims all of them. */
    c_8607(all: byte, level: int, kind: byte): void;
    /** Claims a task. */
    c_8610(taskId: int): void;
  }

  interface Answers {
    /** The whole season. Answers all requests above. */
    n_8602: {
      season: int;
      /** 0 for the classic tables, else the honour tables. */
      banquetVersion: int;
      taskInfo: TokenTaskInfo[] | null;
      startTime: long;
      endTime: long;
      /** 1 without a card, 2 with the cheaper one, 3 with the more expensive one. */
      passType: int;
      exp: int;
      level: int;
      rewardFreeLevels: int[];
      rewardPayLevels: int[];
    };
    /** Tasks whose progress has changed. */
    n_8611: { tasks: TokenTaskInfo[] | null };
  }
}
