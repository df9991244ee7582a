import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** A dragon on the race field, and its owner. */
export interface Dart {
  playerId: long;
  playerName: text;
  /** The owner's guild; empty without one. */
  familyName: text;
  /** Row of `dragonGame`. */
  dartId: int;
  /** How many more times it can be robbed. */
  spareRobCount: int;
  /** The server time at which the dragon is home. */
  expireTime: long;
  fight: long;
}

export interface RobLog {
  time: long;
  dartId: int;
  /** 1 the player has sent the dragon off, 2 he has robbed it, 3 it was his and was attacked. */
  type: int;
  /** The other player. */
  name: text;
  /** 1 when the player has succeeded, in his robbery or his defence. */
  win: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for other dragons on the field. */
    c_3100(): void;
    /** Sends the player's dragon off. */
    c_3102(): void;
    /** Calls another dragon: for free at first, then for a price. */
    c_3104(): void;
    /** Asks for the best dragon. */
    c_3106(): void;
    /** Pays for the rest of the flight. */
    c_3108(): void;
    c_3110(playerId: long): void;
    /** Claims what the dragon has brought home; 1 pays for twice as much. */
    c_3112(double: int): void;
    /** Buys a robbery. */
    c_3114(): void;
    /** A robbery was seen to its end, or skipped. */
    c_3116(reportId: long, skip: int): void;
    /** Strikes back at the last one who has robbed the player. */
    c_3118(): void;
  }
  interface Answers {
    /** `state` is 0 for a dragon that waits, 1 for one under way until `endTime`, 2 for one that is back. */
    n_3101: {
      dartId: int;
      state: int;
      endTime: long;
      /** Races that are left today. */
      raceCount: int;
      /** Robberies that are left today. */
      robberyCount: int;
      /** Free calls for another dragon that are left today. */
      freeCalls: int;
      /** Robberies that were bought today. */
      buyTimes: int;
      /** 1 while a dragon that sets off, or is under way, brings twice as much. */
      isDouble: int;
    };
    n_3103: { darts: Dart[] | null };
    /**
     * The robberies of the present dragon, the whole log, and the last robber, on whom the player can take revenge (""
     * for none).
     */
    n_3105: { robLogs: RobLog[] | null; logs: RobLog[] | null; enemy: text };
    n_3111: { win: int; skip: int; name: text; bonus: BonusData[] | null };
  }
}
