import type { int } from './wire.ts';

/** How often a row of the shop was bought in the present period. */
export interface FeedbackShopInfo {
  id: int;
  count: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the state of the recharge feedback. */
    c_10604(): void;
    /** Asks for the state of the feedback's shop. */
    c_10605(): void;
    /** Claims a tier. */
    c_10601(id: int): void;
    /** Buys one piece. */
    c_10603(id: int): void;
  }
  interface Answers {
    /** The claimed tiers, the money recharged in whole units, and the next resets of the three periods. */
    n_10600: {
      dailyRecList: int[];
      weekRecList: int[];
      monthList: int[];
      dailyRecharge: int;
      weekRecharge: int;
      monthRecharge: int;
      dailyResetTime: long;
      weekResetTime: long;
      monthResetTime: long;
    };
    n_10602: { shopInfo: FeedbackShopInfo[] | null; weekResetTime: long };
  }
}
