import type { BonusData } from './item.ts';
import type { byte, int, long } from './wire.ts';

/** A post that is open; `goddessConfigId` is 0 while nobody is there. */
export interface ManorPost {
  id: int;
  goddessConfigId: int;
}
/** A building that stands. */
export interface ManorBuilding {
  id: int;
  dispatchPositionVos: ManorPost[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Sends a goddess to a post; 0 calls back who is there. */
    c_11653(goddessId: int, buildingId: int, postId: byte): void;
    /** Collects the yield of some hours at once. */
    c_11654(): void;
    /** Buys a post. */
    c_11655(buildingId: int, postId: byte): void;
    /** Collects what has accumulated. */
    c_11656(): void;
  }
  interface Answers {
    /** `startTime` is when the yield began to accumulate; the counts are those of collections at once. */
    n_11650: {
      buildings: ManorBuilding[] | null;
      startTime: long;
      freeCount: int;
      buyCount: int;
      allCount: int;
    };
    n_11651: { rewards: BonusData[] | null };
  }
}
