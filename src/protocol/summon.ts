import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** A reward that a player has drawn. */
export interface LotteryRecord {
  player: text;
  itemId: int;
  count: int;
}

/** A pool from which goddesses are summoned. */
export interface GoddessLotteryInfo {
  type: int;
  freeCount: int;
  /** The server time at which the wait for the next free summons began. */
  lastTime: long;
  /** The summons of today that count for the daily limit. */
  limitCount: int;
  /** The total number of summons, which opens wishes. */
  count: int;
  /** The chosen rows of `wishGoddess`. */
  select: int[];
  onecCount: int;
  tenCount: int;
  records: LotteryRecord[] | null;
  /** How often the reward for many summons was claimed. */
  rewardCount: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the state of all pools. */
    c_9950(): void;
    /** Summons once or ten times. The server takes nothing dearer than the `means`: 0 free, 1 tickets, 2 diamonds. */
    c_9952(pool: int, count: int, means: byte): void;
    /** Chooses wishes for a pool. */
    c_9954(pool: int, wishes: int[]): void;
    /** Gives up wishes of a pool. */
    c_9955(pool: int, wishes: int[]): void;
    /** Claims the reward for many summons. */
    c_9956(pool: int): void;
    /** Fills the board for the next round, with six rows of `wishList`. */
    c_9960(wishes: int[]): void;
    /** Shares a summons in the guild chat. */
    c_9963(): void;
  }

  interface Answers {
    n_9951: {
      recordCommon: LotteryRecord[] | null;
      recordExpert: LotteryRecord[] | null;
      goddessLotteryInfos: GoddessLotteryInfo[] | null;
    };
    /** What was summoned; `costType` is 1 for a single summons. */
    n_9953: { lotteryType: int; costType: byte; bonus: BonusData[] | null; score: int };
    /**
     * The wish board: its round, its rows of `wishList`, the slots that are taken, and the summons until the next one
     * is.
     */
    n_9959: { group: int; wishes: int[]; takeIndex: int[]; callsLeft: int };
  }
}
