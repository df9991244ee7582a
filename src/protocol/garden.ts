import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

export interface GardenLog {
  type: int;
  ownerId: long;
  ownerName: text;
  attackName: text;
  time: long;
  isHide: byte;
}

/** A flower that the player's goddesses pick, have picked or have lost. */
export interface Picking {
  /** 1 under way, 2 robbed, 3 finished. */
  type: int;
  /** When that began; it tells the records of a house apart. */
  time: long;
  /** Whose garden it is. */
  ownerId: long;
  ownerName: text;
  /** The robber. */
  attackId: long;
  attackName: text;
  /** Row of `marriageFlower`. */
  flowerType: int;
  /** When it will be finished. */
  recordTime: long;
  gods: int[];
}

/** Who holds a flower, and with which goddesses. */
export interface FlowerHolder {
  playerId: long;
  name: text;
  level: int;
  power: long;
  head: int;
  headFrame: int;
  gods: int[];
}

export interface GardenInfo {
  openFlower: byte;
  /** The flower that stands there, a row of `marriageFlower`; 0 for none. */
  state: int;
  /** Server time at which that changes. */
  recordTime: long;
  holderInfo: FlowerHolder | null;
}

declare module './wire.ts' {
  interface Requests {
    /** The player has been shown his garden: it opens. */
    c_9178(): void;
    /** Sends goddesses for a flower: 0 it is free, 1 somebody holds it. */
    c_11101(fightType: int, ownerId: long, gods: int[]): void;
    /** Asks what has happened in the garden. */
    c_11105(): void;
    /** Claims a finished picking. */
    c_11109(ownerId: long, time: long): void;
    /** Asks for the garden of a house on another server. */
    c_11123(ownerId: long): void;
    /** As `c_11101`, for such a house. */
    c_11124(fightType: int, ownerId: long, gods: int[]): void;
  }

  interface Answers {
    /** The garden of a house of the own server. */
    n_11100: { ownerId: long; flowerInfo: GardenInfo | null };
    /** The flower is the player's, without a fight. */
    n_11102: { ownerId: long };
    /** The fight for a flower, before its report; 0 in the lists is the defender. */
    n_11103: {
      ownerId: long;
      win: byte;
      isCross: byte;
      attackId: long;
      defendId: long;
      attackName: text;
      defendName: text;
      heads: int[];
      headFrames: int[];
    };
    /** The player's goddesses who are in gardens. */
    n_11104: { gods: int[] };
    /** What has happened in the garden. */
    n_11106: { logs: GardenLog[] | null };
    /** The player's pickings. */
    n_11107: { logs: Picking[] | null };
    /** How often he has harvested today. */
    n_11108: { reapTimes: int };
    /** Answers `c_11109`. */
    n_11110: { bonus: BonusData[] | null };
    /** The garden of the shown house of another server. */
    n_11122: { flowerInfo: GardenInfo | null };
  }
}
