import type { byte, int } from './wire.ts';

export interface SevenDayGoalInfo {
  id: int;
  finishNum: int;
  /** 1: its reward is claimed. */
  recBonus: byte;
}
export interface SevenDayShopInfo {
  id: int;
  buyNum: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the goals as they are now. */
    c_5100(): void;
    /** Claims a goal. */
    c_5102(goalId: int): void;
    /** Claims a reward of the progress track. */
    c_5104(rowId: int): void;
    /** Buys goods. */
    c_5108(rowId: int): void;
    /** The player has opened the goals. */
    c_5110(): void;
  }

  interface Answers {
    /**
     * The event: its day, less than 1 while there is none, and all that doesn't belong to one goal. Answers `c_5104`.
     */
    n_5101: {
      day: int;
      endTime: long;
      /** The player has seen the opening show. */
      isOpened: byte;
      totalOnlineMinutes: int;
      finishNum: int;
      rewardedIds: int[];
    };
    /** Goals that have changed. Answers `c_5102`. */
    n_5103: { goals: SevenDayGoalInfo[] | null };
    /** Goods that have been bought. Answers `c_5108`. */
    n_5109: { shops: SevenDayShopInfo[] | null };
  }
}
