import type { BonusData } from './item.ts';
import type { int } from './wire.ts';

export interface AssistPackInfo {
  id: int;
  /** How often the pack was bought or claimed. */
  num: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Makes this wish the current one. */
    c_10702(wishId: int): void;
    /** Summons once or ten times: with tickets, or with diamonds where the player has agreed to that. */
    c_10703(count: int, wishId: int, withDiamonds: byte): void;
    /** Shares a limited summons in the guild chat. */
    c_10708(): void;
    /** Challenges the featured goddess with this team; the fight comes as a report. */
    c_10710(godIds: int[]): void;
    /** Claims a reward for accumulated damage. */
    c_10712(rowId: int): void;
    /** Claims a free assist pack. */
    c_10728(packId: int): void;
  }

  interface Answers {
    /** The event, with ids of 0 while there is none. Answers `c_10702`. */
    n_10701: {
      activityId: int;
      featuredId: int;
      /** The featured wish is there for the first time. */
      isNew: byte;
      endTime: long;
      /** The number of events after which the count towards the guaranteed goddess starts again; 0 for never. */
      resetLuckyWeek: int;
    };
    /** The rewards of a summons. */
    n_10704: { count: int; wishId: int; bonus: BonusData[] | null; score: int };
    /** Today's summons, and those that count towards the guaranteed goddess. */
    n_10705: { todayNum: int; todayDiamond: int; lucky: int };
    /** The trial. Answers `c_10712`. */
    n_10709: {
      challengeTimes: int;
      totalHurt: long;
      /** The damage of the last fight. */
      lastHurt: long;
      claimed: int[];
      isBeaten: byte;
    };
    /** Assist packs that were bought or claimed. Answers `c_10728`. */
    n_10727: { packs: AssistPackInfo[] | null };
  }
}
