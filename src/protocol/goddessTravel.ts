import type { BonusData } from './item.ts';
import type { int, long } from './wire.ts';

/** A goddess on her way. A realm has one at a time. */
export interface TravelJourney {
  /** Row of `goddessTravel`. */
  realmId: int;
  goddessId: int;
  /** Server times. */
  startTime: long;
  endTime: long;
}

/** How far a goddess has come as an explorer. Goddesses who never travelled have no record. */
export interface TravelExplorer {
  goddessId: int;
  /** Row of `goddessTravelLevel`. */
  level: int;
  /** Hours on the way, of all her journeys. */
  hours: int;
}

/** A journey that is over. */
export interface TravelLog {
  goddessId: int;
  realmId: int;
  /** Server time. */
  endTime: long;
  rewards: BonusData[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Sends a goddess to a realm, for the realm's cost. */
    c_11708(realmId: int, goddessId: int): void;
    /** Ends the journey to a realm at once, for the diamonds that the player has agreed to. */
    c_11710(realmId: int, price: int): void;
    /** Claims everything that was brought back. */
    c_11712(): void;
    c_11714(): void;
    /** Raises a goddess's exploration level by one. */
    c_11716(goddessId: int): void;
  }
  interface Answers {
    /** The whole state: after the login, and whenever a goddess has come back. */
    n_11707: {
      journeys: TravelJourney[] | null;
      explorers: TravelExplorer[] | null;
      /** What was brought back and waits to be claimed. */
      income: BonusData[] | null;
    };
    /** Answers `c_11708`; null when nobody has set out. */
    n_11709: { journey: TravelJourney | null };
    /** Answers `c_11710`, after the state. */
    n_11711: { realmId: int };
    /** Answers `c_11712`. */
    n_11713: { rewards: BonusData[] | null };
    /** Answers `c_11714`; the newest first. */
    n_11715: { logs: TravelLog[] | null };
    /** Answers `c_11716`; null when her level stays as it was. */
    n_11717: { explorer: TravelExplorer | null };
  }
}
