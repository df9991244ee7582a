import type { byte, int, long } from './wire.ts';

/** A tarot card that a goddess wears. */
export interface TarotInfo {
  id: int;
  level: int;
  exp: int;
}
/** A worn piece of jewelry; the slots count from 1. */
export interface GodJewelryInfo {
  pos: int;
  id: int;
}
/** A worn piece of cast equipment. */
export interface GodEquipInfo {
  id: int;
  pos: int;
  /** The refining progress. */
  godProgress: int;
}
/** Numbers that the server works out. */
export interface GodFigures {
  /** The goddess's own attack. */
  godAtt: long;
  power: long;
  powerOrigin: long;
}

/** A goddess of the player. */
export interface GoddessInfo {
  /** The row of the table `goddess`. */
  configId: int;
  level: int;
  star: int;
  /** The attires that the goddess has; `skin` is the one that she wears, 0 for none. */
  skins: int[];
  skin: int;
  wearTarots: TarotInfo[] | null;
  equipInfo: GodJewelryInfo[] | null;
  godEquipInfo: GodEquipInfo[] | null;
  info: GodFigures | null;
  /** 1 while the goddess is in the team. */
  isPlayer: byte;
}

/** A place in the team. */
export interface PlayGodInfo {
  /** 1 to 3. */
  index: int;
  /** 0 for an empty place. */
  godId: int;
  assistGods: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** Buys a goddess with her shards or her card. */
    c_1406(goddessId: int): void;
    /** Raises a goddess by `levels`; with `oneKey`, by as many levels as the player can pay. */
    c_1407(goddessId: int, oneKey: byte, levels: int): void;
    /** Raises a goddess by a star with these items: `cost1` for her own material, `cost2` for the other one. */
    c_1408(goddessId: int, cost1: int[], num1: int[], cost2: int[], num2: int[]): void;
    /** Lights the next point of the star chart. */
    c_1447(): void;
    /** Sets the team, in the order of its places; 0 leaves a place empty. */
    c_1469(goddessIds: int[]): void;
  }

  interface Answers {
    /** All goddesses, after a login. */
    n_1401: { info: GoddessInfo[] | null; playGodInfo: PlayGodInfo[] | null };
    /** A goddess who is new or has changed. */
    n_1403: { info: GoddessInfo | null; addType: int };
    /** The last lit point of the star chart. */
    n_1461: { lightId: int };
    /** The present team, in the order of its places. */
    n_1470: { configIds: int[] };
  }
}
