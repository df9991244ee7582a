import type { BonusData } from './item.ts';
import type { byte, int, long } from './wire.ts';

/** A task of the house, done by goddesses. */
export interface HouseTask {
  /** Row of `marriageHomeTask`. */
  taskId: int;
  /** 1 open, 2 under way, 3 finished. */
  status: byte;
  /** Server times. */
  startTime: long;
  endTime: long;
  /** The goddesses who do the task. */
  gods: int[];
}

export interface HouseAchievement {
  /** The group, which all stages of one achievement share. */
  group: int;
  progress: int;
  /** The claimed stages. */
  claimed: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** Sends goddesses out, in the order of the task's places. */
    c_9128(taskId: int, gods: int[]): void;
    /** Claims the reward of a finished task. */
    c_9130(taskId: int): void;
    /** Replaces all open tasks. */
    c_9132(): void;
    /** Claims the reward of an achievement's stage. */
    c_9138(id: int): void;
  }

  interface Answers {
    /** All tasks, the number of accepted ones today, and its limit. */
    n_9127: { tasks: HouseTask[] | null; accepted: int; limit: int };
    /** Answers `c_9128`. */
    n_9129: { task: HouseTask | null; accepted: int };
    /** Answers `c_9130`. Another task stands in the place of the old one. */
    n_9131: { tasks: HouseTask[] | null; rewards: BonusData[] | null };
    /** Answers `c_9132`. */
    n_9133: { tasks: HouseTask[] | null };
    n_9137: { achievements: HouseAchievement[] | null };
    /** Answers `c_9138`. */
    n_9139: { achievement: HouseAchievement | null; rewards: BonusData[] | null };
  }
}
