import type { BonusData } from './item.ts';
import type { byte, int, text } from './wire.ts';

/** Who has drawn something, and what. */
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
    /** What was found; it lies in the warehouse. `luckyBonus` is there when luck has paid out. */
    n_3801: {
      type: int;
      bonus: BonusData[] | null;
      score: int;
      luckyBonus: BonusData | null;
      /** Hunts of today. */
      todayNum: int;
      /** Which lucky prize comes next, by its place in `lotteryType`, and the hunts that count towards it. */
      luckyIndex: int;
      luckyValue: int;
      /** 1: luck has paid out before. */
      lifeLuckyOut: byte;
      /** The item that the next ten hunts are sure to bring; 0 for none. */
      tenOut: int;
      /** What everybody has found, and what the player has; the newest first. */
      outList: HuntNotice[] | null;
      singleNotices: HuntNotice[] | null;
    };
    /** The same for the whole warehouse. */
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
