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

/** A piece that the partner asks for. */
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

/** A player in a house. */
export interface HousePlayer {
  id: long;
  name: text;
  sex: byte;
  showStand: SceneStand | null;
  wingId: int;
}

/** A house and its owner. */
export interface HouseInfo {
  name: text;
  head: int;
  headFrame: int;
  vipCard: byte;
  level: int;
  reinStage: int;
  power: long;
  houseLevel: int;
  /** The placed furniture, and the housekeeper at work. */
  wears: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** Enters a house. */
    c_9101(ownerId: long): void;
    /** Requests the log of visits. */
    c_9103(): void;
    /** Requests the log of gifts. */
    c_9106(): void;
    /** Requests a house. */
    c_9108(ownerId: long): void;
    /** Requests the partner's furniture. */
    c_9124(partnerId: long): void;
    /** Leaves a house. */
    c_9154(ownerId: long): void;
    /** Requests boss and garden of a house. */
    c_9166(ownerId: long): void;
    /** Applies the level that the decoration has reached. */
    c_9183(): void;
    /** Requests a house on another server. */
    c_11120(ownerId: long): void;
  }

  interface Answers {
    /** The player's own house. */
    n_9102: {
      /** The level that the decoration has reached. */
      level: int;
      furniture: HouseItem[] | null;
      wearIds: int[];
      activeLevels: int[];
      notReadGiftRecord: int;
      giftAskRequest: FurnitureRequest[] | null;
      /** 1 if the garden is open. */
      openFlower: byte;
    };
    /** Answers `c_9103`. */
    n_9104: { visits: HouseVisit[] | null };
    /** A house on this server, to be shown. */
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
    /** Players have entered or left the shown house. */
    n_9110: { playerId: long; housePlayers: HousePlayer[] | null };
    /** The owner of the visited house has changed its furniture. */
    n_9111: { playerId: long; wears: int[] };
    /** The placed furniture of the own house. */
    n_9113: { wearIds: int[] };
    /** A piece was bought, or a housekeeper hired. */
    n_9115: { furniture: HouseItem | null; level: int };
    /** The partner's open requests. */
    n_9117: { giftAskRequest: FurnitureRequest[] | null };
    /** The log of gifts; `furnitureIds` are pieces that have just arrived. */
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
    /** The decoration level that the player has applied. */
    n_9182: { wrapLevel: int };
    /** Answers `c_9183`. */
    n_9184: { wrapLevel: int };
    /** Answers `c_9116`: the request was passed on to the partner. */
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
