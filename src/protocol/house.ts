import type { GardenInfo } from './garden.ts';
import type { HouseBossInfo } from './houseBoss.ts';
import type { SceneStand } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

/** A piece of furniture, or a housekeeper with his level and the experience towards the next one. */
export interface HouseItem {
  /** Row of `marriageHome`. */
  id: int;
  level: int;
  exp: int;
}

/** The partner would like to have a piece. */
export interface FurnitureRequest {
  playerId: long;
  furnitureId: int;
}

export interface FurnitureLog {
  furnitureId: int;
  /** A `GiftRecord`. */
  type: int;
  time: long;
}

export interface HouseVisit {
  playerId: long;
  name: text;
  time: long;
}

/** Somebody who is in a house. */
export interface HousePlayer {
  id: long;
  name: text;
  sex: byte;
  showStand: SceneStand | null;
  wingId: int;
}

/** What a house shows of its owner and of itself. */
export interface HouseInfo {
  name: text;
  head: int;
  headFrame: int;
  vipCard: byte;
  level: int;
  reinStage: int;
  power: long;
  houseLevel: int;
  /** What stands in it, its working housekeeper too. */
  wears: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** Enters a house. */
    c_9101(ownerId: long): void;
    /** Asks who has visited the house. */
    c_9103(): void;
    /** Asks for what was given and received. */
    c_9106(): void;
    /** Asks for a house. */
    c_9108(ownerId: long): void;
    /** Asks what furniture the partner has. */
    c_9124(partnerId: long): void;
    /** Leaves it. */
    c_9154(ownerId: long): void;
    /** Asks for its boss and garden. */
    c_9166(ownerId: long): void;
    /** Applies the level that was reached. */
    c_9183(): void;
    /** Asks for a house on another server. */
    c_11120(ownerId: long): void;
  }

  interface Answers {
    /** The player's own house. */
    n_9102: {
      /** What its decoration has reached. */
      level: int;
      furniture: HouseItem[] | null;
      wearIds: int[];
      activeLevels: int[];
      notReadGiftRecord: int;
      giftAskRequest: FurnitureRequest[] | null;
      /** 1: its garden is open. */
      openFlower: byte;
    };
    /** Answers `c_9103`. */
    n_9104: { visits: HouseVisit[] | null };
    /** The house that is shown, of the own server. */
    n_9109: {
      playerId: long;
      name: text;
      head: int;
      headFrame: int;
      vipCard: byte;
      level: int;
      reinStage: int;
      power: long;
      houseLevel: int;
      wears: int[];
      housePlayers: HousePlayer[] | null;
    };
    /** Others have come into the shown house, or left it. */
    n_9110: { playerId: long; housePlayers: HousePlayer[] | null };
    /** Its furniture has changed, while somebody else is looking at it. */
    n_9111: { playerId: long; wears: int[] };
    /** What now stands in the own house. */
    n_9113: { wearIds: int[] };
    /** A piece was bought, or a housekeeper hired. */
    n_9115: { furniture: HouseItem | null; level: int };
    /** The partner's open requests. */
    n_9117: { giftAskRequest: FurnitureRequest[] | null };
    /** What was given and received; `furnitureIds` have just come. */
    n_9119: {
      notReadGiftRecord: int;
      level: int;
      records: FurnitureLog[] | null;
      furnitureIds: int[];
    };
    /** Answers `c_9124`. */
    n_9125: { furnitureIds: int[] };
    /** A housekeeper has gained experience. */
    n_9161: { furniture: HouseItem | null };
    /** The level that is applied. */
    n_9182: { wrapLevel: int };
    /** Answers `c_9183`. */
    n_9184: { wrapLevel: int };
    /** Answers `c_9116`: the partner knows of the wish. */
    n_9187: { furnitureId: int };
    /** A house on another server. */
    n_11121: {
      playerId: long;
      houseInfo: HouseInfo | null;
      bossInfo: HouseBossInfo | null;
      flowerInfo: GardenInfo | null;
    };
  }
}
