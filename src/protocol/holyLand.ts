import type { BonusData } from './item.ts';
import type { int } from './wire.ts';

/** What the player has done in a land. */
export interface LandInfo {
  landId: int;
  star: int;
  /** Today's challenges. Only those of a boss are counted. */
  challengeTimes: int;
  /** How many challenges of a boss are allowed today. */
  totalChallengeNum: int;
}
/** Today's exchanges in a chapter's shop. */
export interface LandShop {
  chapterId: int;
  count: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Buys packs of challenge points. */
    c_5004(steps: int): void;
    /** `operate` 1 fights for a land, 2 sweeps it. */
    c_5008(landId: int, operate: int): void;
    /** Claims a chapter's star box. */
    c_5009(boxId: int): void;
    /** The fight was seen, or its time is up. */
    c_5010(): void;
    /** Buys one more challenge of a boss for today. */
    c_5011(landId: int): void;
    /** Exchanges challenge points in a chapter's shop. */
    c_5012(chapterId: int, count: int): void;
    /** Claims a row of the zodiac pass. */
    c_8652(id: int): void;
  }

  interface Answers {
    /** How a fight (`operate` 1) or sweep (2) has ended. `isOver` is 1 where the time ran out first. */
    n_5007: {
      isWin: int;
      operate: int;
      isOver: int;
      winStar: int;
      landId: int;
      rewardShow: BonusData[] | null;
    };
    /** Lands that have changed; at first all that the player has been to. */
    n_5013: { lands: LandInfo[] | null };
    /** `lastRecoverTime` is 0 while no point is on its way; `boxes` are the star boxes claimed. */
    n_5014: { lastRecoverTime: long; buyPointTimes: int; boxes: int[]; shops: LandShop[] | null };
    /** A fight begins. `starTimes` are the seconds up to which it is worth three stars and two; `maxTime` ends it. */
    n_5015: { landId: int; startTime: long; starTimes: int[]; maxTime: int };
    n_5016: { boxId: int };

    /** The zodiac pass. */
    n_8650: {
      endTime: long;
      isHigh: int;
      baseRewardIds: int[];
      highRewardIds: int[];
      count: int;
      configType: int;
    };
    n_8651: { isHigh: int };
    n_8653: { baseRewardIds: int[]; highRewardIds: int[]; bonus: BonusData[] | null };
    n_8654: { count: int };
  }
}
