import type { BonusData } from './item.ts';
import type { int, text } from './wire.ts';

/** A reward that a player has received from a draw. */
export interface HuntNotice {
  player: text;
  itemId: int;
  count: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Hunts once or ten times. */
    c_3800(type: int, count: int): void;
    /** Claims everything in the warehouse. */
    c_3803(type: int): void;
    /** Asks for the state of a kind of hunt. */
    c_3806(type: int): void;
    /** Shares the last hunt in the guild chat. */
    c_3808(): void;
  }

  interface Answers {
    /** The rewards of a hunt, which are now in the warehouse. `luckyBonus` is the lucky reward, if it was reached. */
    n_3801: {
      type: int;
      bonus: BonusData[] | null;
      score: int;
      luckyBonus: BonusData | null;
      /** Hunts of today. */
      todayNum: int;
      /** The index of the next lucky reward in `lotteryType.lucky`. */
      luckyIndex: int;
      /** Hunts that count towards the next lucky reward. */
      luckyValue: int;
      /** 1 after the player's first lucky reward. */
      lifeLuckyOut: byte;
      /** The guaranteed reward of the next ten hunts; 0 for none. */
      tenOut: int;
      /** The rewards of all players, and those of the player himself. The newest come first. */
      outList: HuntNotice[] | null;
      singleNotices: HuntNotice[] | null;
    };
    /** Like `n_3801`, but `bonus` has all items in the warehouse. */
    n_3802: {
      type: int;
      bonus: BonusData[] | null;
      todayNum: int;
      luckyIndex: int;
      luckyValue: int;
      lifeLuckyOut: byte;
      tenOut: int;
      outList: HuntNotice[] | null;
      singleNotices: HuntNotice[] | null;
    };
  }
}
