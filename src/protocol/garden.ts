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
  /** The start of the picking. Together with the owner it identifies the record. */
  time: long;
  /** The garden's owner. */
  ownerId: long;
  ownerName: text;
  /** The player who has taken the flower. */
  attackId: long;
  attackName: text;
  /** Row of `marriageFlower`. */
  flowerType: int;
  /** When the picking will be finished. */
  recordTime: long;
  gods: int[];
}

/** The player who is picking a flower, and his goddesses. */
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
  /** The present flower, a row of `marriageFlower`; 0 for none. */
  state: int;
  /** The server time at which this state ends. */
  recordTime: long;
  holderInfo: FlowerHolder | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Opens the garden, after the player was shown around. */
    c_9178(): void;
    /** Sends goddesses for a flower; `fightType` is a `PickWay`. */
    c_11101(fightType: int, ownerId: long, gods: int[]): void;
    /** Requests the garden's log. */
    c_11105(): void;
    /** Claims a finished picking. */
    c_11109(ownerId: long, time: long): void;
    /** Requests the garden of a house on another server. */
    c_11123(ownerId: long): void;
    /** Sends goddesses for a flower like `c_11101`, but in a house on another server. */
    c_11124(fightType: int, ownerId: long, gods: int[]): void;
  }

  interface Answers {
    /** The garden of a house on this server. */
    n_11100: { ownerId: long; flowerInfo: GardenInfo | null };
    /** The player's goddesses pick a flower that was free. */
    n_11102: { ownerId: long };
    /** The fight for a flower, sent before its report. The lists name the defender first. */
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
    /** The player's goddesses who are picking flowers. */
    n_11104: { gods: int[] };
    /** The garden's log. */
    n_11106: { logs: GardenLog[] | null };
    /** The player's pickings. */
    n_11107: { logs: Picking[] | null };
    /** The number of flowers that the player has claimed today. */
    n_11108: { reapTimes: int };
    /** Answers `c_11109`. */
    n_11110: { bonus: BonusData[] | null };
    /** The garden of the shown house, which is on another server. */
    n_11122: { flowerInfo: GardenInfo | null };
  }
}
