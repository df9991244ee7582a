import type { ShownPlayer } from './activityRank.ts';
import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** Cells that light up together, by their numbers. */
export interface SpeedRollStep {
  pos: int[];
}
/** One roll. The first step is the cell that it reaches; further steps are won in addition. */
export interface SpeedRoll {
  posArray: SpeedRollStep[] | null;
}
export interface SpeedCount {
  id: int;
  count: int;
}
/** A player in the ranking by points. */
export interface SpeedRankInfo {
  name: text;
  playerId: long;
  score: long;
  head: int;
  headFrame: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Answers a question with the chosen option, or ends any other adventure. */
    c_5875(activityId: int, eventId: int, option: int): void;
    /** Requests the ranking. */
    c_5879(activityId: int): void;
    /** Exchanges cards for a row of the card shop. */
    c_5885(activityId: int, rowId: int, count: int): void;
    /** Requests how often each row of the card shop was exchanged. */
    c_5886(relationId: int): void;
    /** The time of an adventure has run out. */
    c_5888(activityId: int): void;
    /** Requests the player's purchases in a tab of the mall. */
    c_5891(relationId: int, tab: int): void;
    /** Claims the rolls of the time accelerator. */
    c_5897(activityId: int): void;
  }
  interface Answers {
    /** The result of rolls; `improved` are the cells whose goods are better now. */
    n_5874: {
      activityId: int;
      type: int;
      allPos: SpeedRoll[] | null;
      improved: int[];
      rewards: BonusData[] | null;
    };
    /** An adventure has ended. */
    n_5876: { eventId: int; option: int; rewards: BonusData[] | null };
    /** All cards of the player. */
    n_5878: { cards: SpeedCount[] | null };
    n_5880: {
      activityId: int;
      ownRank: int;
      ownScore: long;
      name: text;
      value: long;
      playerInfo: ShownPlayer | null;
      info: SpeedRankInfo[] | null;
    };
    /** The exchanges by row, the open tabs, and the items that were just received. */
    n_5887: { counts: SpeedCount[] | null; unlocked: int[]; rewards: BonusData[] | null };
    /** The finds of an exploration, and how many seconds it took. */
    n_5889: { key: int; seconds: int; rewards: BonusData[] | null };
    /** The response to a purchase in the mall. */
    n_5892: { rowId: int; rewards: BonusData[] | null };
  }
}
