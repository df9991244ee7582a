import type { BonusData } from './item.ts';
import type { int } from './wire.ts';

/** An open post; `goddessConfigId` is 0 while no goddess works there. */
export interface ManorPost {
  id: int;
  goddessConfigId: int;
}
/** A building that is built. */
export interface ManorBuilding {
  id: int;
  dispatchPositionVos: ManorPost[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Sends a goddess to a post. A `goddessId` of 0 calls back the goddess who works there. */
    c_11653(goddessId: int, buildingId: int, postId: byte): void;
    /** Collects the yield of some hours at once. */
    c_11654(): void;
    /** Buys a post. */
    c_11655(buildingId: int, postId: byte): void;
    /** Collects the accumulated yield. */
    c_11656(): void;
  }
  interface Answers {
    /**
     * `startTime` is when the yield began to accumulate. The counts are collections at once: free ones that are left
     * today, paid ones of today, and all that the player has ever made.
     */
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
