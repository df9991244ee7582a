import type { BonusData } from './item.ts';
import type { byte, int, long } from './wire.ts';

/** Something in the house's neighbourhood that goddesses do. */
export interface HouseTask {
  /** Row of `marriageHomeTask`. */
  taskId: int;
  /** 1 open, 2 under way, 3 finished. */
  status: byte;
  /** Server times. */
  startTime: long;
  endTime: long;
  /** Those who are out on it. */
  gods: int[];
}

export interface HouseAchievement {
  /** All stages of one achievement have it. */
  group: int;
  progress: int;
  /** Stages whose reward was taken. */
  claimed: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** Sends goddesses out, in the order of the task's places. */
    c_9128(taskId: int, gods: int[]): void;
    /** Takes the reward of a finished task. */
    c_9130(taskId: int): void;
    /** Renews all open tasks. */
    c_9132(): void;
    /** Takes the reward of an achievement's stage. */
    c_9138(id: int): void;
  }

  interface Answers {
    /** All tasks, and how many were accepted today of how many. */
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
