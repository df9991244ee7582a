import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

/** A player who has claimed a share. */
export interface SharedGiftClaim {
  id: long;
  name: text;
  rewards: BonusData[] | null;
}

export interface SharedGift {
  /** The sender. */
  id: long;
  time: long;
  name: text;
  /** The level plus 1000 for each job stage. */
  level: int;
  vipLv: int;
  sex: byte;
  vipCard: byte;
  head: int;
  headFrame: int;
  chatFrame: int;
  familyId: long;
  familyOrder: int;
  /** The subject of the gift. Its meaning depends on the type. */
  param1: int;
  param2: int;
  rewardInfo: SharedGiftClaim[] | null;
}

export interface SharedGiftTimes {
  type: int;
  times: int;
}
export interface SharedGiftsOfType {
  type: int;
  giftVo: SharedGift[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Claims a share of a gift. */
    c_11602(type: int, senderId: long, time: long): void;
  }
  interface Answers {
    n_11600: { rewardTimes: SharedGiftTimes[] | null; giftInfo: SharedGiftsOfType[] | null };
    /** `operate`: 1 a new gift, 3 one that is withdrawn, else an update. */
    n_11601: { operate: byte; type: int; giftVo: SharedGift | null };
  }
}
