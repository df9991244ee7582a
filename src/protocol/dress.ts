import type { int, long } from './wire.ts';

/** A fashion that the player has. */
export interface FashionInfo {
  fashionId: int;
  /** The number of stars. */
  fashionLv: int;
  /** The server time at which the player got it. */
  getTime: long;
}

/** A head, head frame or chat frame that the player may wear. */
export interface DressUpInfo {
  id: int;
  /** A server time; 0 for an entry that doesn't end. */
  endTime: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a fashion. */
    c_1608(fashionId: int): void;
    /** Gives a fashion its next star. */
    c_1610(fashionId: int): void;
    /** Wears a fashion after the player has got the first one of its type. */
    c_1611(fashionId: int): void;
    /** Asks for the heads and frames again. */
    c_8200(): void;
    /** Activates a head, head frame or chat frame, or prolongs a timed one. */
    c_8202(id: int): void;
    /** Wears an entry. The head that everybody has is 0. */
    c_8204(id: int, type: int): void;
  }

  interface Answers {
    /** `changeType`: 1 new, 2 run out, 3 raised, 4 renewed, 5 taken away. */
    n_1609: { changeType: int; fashions: FashionInfo[] | null };
    /** All fashions, after a login. */
    n_1612: { fashions: FashionInfo[] | null };
    /** All heads and frames, and those that are worn. */
    n_8201: { infos: DressUpInfo[] | null; head: int; headFrame: int; chatFrame: int };
  }
}
