import type { byte, int, long } from './wire.ts';

/** A tarot card that a goddess wears. */
export interface TarotInfo {
  id: int;
  level: int;
  exp: int;
}
/** Jewelry, by its slot from 1 on. */
export interface GodJewelryInfo {
  pos: int;
  id: int;
}
/** Cast equipment, by its slot. */
export interface GodEquipInfo {
  id: int;
  pos: int;
  /** How far it is refined. */
  godProgress: int;
}
/** What the server works out. */
export interface GodFigures {
  /** Her own attack. */
  godAtt: long;
  power: long;
  powerOrigin: long;
}

/** An owned goddess. */
export interface GoddessInfo {
  /** Row of the goddess table. */
  configId: int;
  level: int;
  star: int;
  /** Attires that she has, and the one that she wears; 0 for none. */
  skins: int[];
  skin: int;
  wearTarots: TarotInfo[] | null;
  equipInfo: GodJewelryInfo[] | null;
  godEquipInfo: GodEquipInfo[] | null;
  info: GodFigures | null;
  /** 1 while she goes with the hero. */
  isPlayer: byte;
}

/** A place beside the hero. */
export interface PlayGodInfo {
  /** 1 to 3. */
  index: int;
  /** 0 for an empty place. */
  godId: int;
  assistGods: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** Wins a goddess for what she costs. */
    c_1406(goddessId: int): void;
    /** Raises her by `levels`; with `oneKey` by as many as the player can pay. */
    c_1407(goddessId: int, oneKey: byte, levels: int): void;
    /** Raises her by a star, for these items and counts: the first for her own material, the second for the other. */
    c_1408(goddessId: int, cost1: int[], num1: int[], cost2: int[], num2: int[]): void;
    /** Lights the next point of the star chart. */
    c_1447(): void;
    /** Who goes with the hero, in the order of the places; 0 leaves one empty. */
    c_1469(goddessIds: int[]): void;
  }

  interface Answers {
    /** All goddesses, after a login. */
    n_1401: { info: GoddessInfo[] | null; playGodInfo: PlayGodInfo[] | null };
    /** One that is new or has changed. */
    n_1403: { info: GoddessInfo | null; addType: int };
    /** The last point of the star chart that is lit. */
    n_1461: { lightId: int };
    /** Who goes with the hero now. */
    n_1470: { configIds: int[] };
  }
}
