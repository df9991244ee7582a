import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** How a player stands in the ladder across servers. */
export interface CrossLadderInfo {
  /** The division; 0 before the first match. */
  dan: int;
  stage: int;
  star: int;
  /** 1 while the season is open for matches. */
  state: int;
  /** Matches of today. */
  todayNum: int;
  /** Today's chests that were claimed. */
  numRewardRec: int[];
  /** Rewards for divisions that were claimed this season. */
  danRewardRec: int[];
  /** Tickets bought today. */
  buyNum: int;
}
export interface CrossLadderMatch {
  id: long;
  name: text;
  dan: int;
  stage: int;
  star: int;
}
/** One of the best players. `star` counts only his stars in the highest division. */
export interface CrossLadderKing {
  id: long;
  name: text;
  star: int;
}

/** Goods of the cross-server shop. */
export interface CrossGood {
  goodId: int;
  /** Bought in this period. */
  buyCount: int;
  /** The price in percent of the usual one; 0 without a discount. */
  discount: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the player's record. */
    c_5501(): void;
    /** Starts a match. */
    c_5503(): void;
    /** Claims a chest. */
    c_5512(chestId: int): void;
    /** Buys a ticket. */
    c_5514(): void;
    /** Claims the rewards of all divisions that were reached. */
    c_5516(): void;
    /** Asks for the best players. */
    c_5517(): void;

    /** Asks for the shop's goods. */
    c_9001(): void;
    /** Buys in the cross-server shop. */
    c_9003(goodId: int, count: int): void;
  }
  interface Answers {
    n_5502: { info: CrossLadderInfo | null };
    /** The opponent; the fight follows. */
    n_5504: { match: CrossLadderMatch | null };
    n_5507: { win: int; dan: int; stage: int; star: int; bonus: BonusData[] | null; skip: int };
    /** A chest or the rewards of divisions were claimed. */
    n_5513: { info: CrossLadderInfo | null; rewards: BonusData[] | null };
    /** A ticket was bought. */
    n_5515: { info: CrossLadderInfo | null };
    n_5518: { kings: CrossLadderKing[] | null };

    n_9002: { startTime: long; goods: CrossGood[] | null };
    n_9004: { good: CrossGood | null; Bonus: BonusData[] | null };
  }
}
