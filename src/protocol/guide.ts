import type { byte, int, long } from './wire.ts';

export interface GrowthGoalInfo {
  id: int;
  progress: long;
  /** 1 running, 2 reached, 3 claimed. */
  status: byte;
}

export interface ModuleGiftInfo {
  id: int;
  isReward: byte;
  isExReward: byte;
}

export interface SprintInfo {
  /** 0 while no end is known. */
  endTime: long;
  /** 1 once the reward is claimed. */
  takeState: byte;
  /** Days played, which count towards the second goal. */
  value: int;
  /** Stages passed, which count towards the first goal. */
  value2: int;
  /** The constant that holds the reward. */
  rewardType: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Claims a growth goal, by its record. */
    c_6803(id: int): void;
    /** Finishes a level of the growth road whose goals are all claimed. */
    c_6804(level: int): void;
    /** Claims the gift for opening a feature. `part` 0 is the usual reward. */
    c_4003(giftId: int, part: int): void;
    c_11620(): void;
    /** Claims the sprint's reward. */
    c_11622(): void;
  }
  interface Answers {
    /** The level that is being worked on, and its goals. */
    n_6801: { level: int; goals: GrowthGoalInfo[] | null };
    /** Goals that have changed. */
    n_6802: { goals: GrowthGoalInfo[] | null };
    /** Gifts of which something is claimed. */
    n_4001: { infos: ModuleGiftInfo[] | null };
    n_11621: { vo: SprintInfo | null };
  }
}
