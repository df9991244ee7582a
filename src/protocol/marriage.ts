import type { ChatBadge } from './chat.ts';
import type { SceneStand } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

/** Whom the player is engaged or married to. */
export interface WedPartner {
  playerId: long;
  name: text;
  /** The stage of the job counts 1000. */
  level: int;
  sex: byte;
  head: int;
  headFrame: int;
  chatFrame: int;
  vipLv: int;
  vipCard: byte;
  /** Post in the guild. */
  familyOrder: int;
  channelId: text;
  blueDiamondInfo: ChatBadge | null;
  showStand: SceneStand | null;
  wingId: int;
}

export interface WedRing {
  /** Row of `marriageRing`. */
  ringId: int;
  ringLevel: int;
  /** Points towards the next level. */
  ringStage: int;
}

/** A declaration on the marriage wall. */
export interface WedWallEntry {
  /** The player who made it. */
  id: long;
  name: text;
  level: int;
  powerNum: long;
  head: int;
  headFrame: int;
  vipLv: int;
  vipCard: byte;
  online: byte;
  /** Empty for the usual declaration. */
  msg: text;
  /** 1 the player has proposed, 2 he was refused. */
  apply: byte;
  /** Server time from which he may propose, and until which it stays on the wall. */
  endTime: long;
  wallEndTime: long;
}

export interface WedFace {
  name: text;
  sex: byte;
  head: int;
  headFrame: int;
}
/** Two who have just married. */
export interface WedCouple {
  marriageId: long;
  marryInfo: WedFace[] | null;
}

/** A blessing that the player's own couple has received. */
export interface WedBlessing {
  /** Up to 100 for those of the system, whose words stand in tables. */
  id: long;
  name: text;
  msg: text;
  head: int;
  headFrame: int;
  vipLv: int;
  time: long;
}

/** How far a couple is with one type of achievements. */
export interface WedRate {
  key: int;
  value: int;
}

export interface RoseRecord {
  /** 0 the player gave roses, else he received them. */
  type: int;
  /** The other one. */
  name: text;
  time: long;
}

export interface LoveRecord {
  /** 1 two are engaged, 2 married, 3 somebody's declaration. */
  type: int;
  time: long;
  manName: text;
  womenName: text;
  msg: text;
  vipLv: int;
  vipCard: byte;
}

declare module './wire.ts' {
  interface Requests {
    c_8501(): void;
    /** Proposes. */
    c_8506(playerId: long): void;
    /** Answers a proposal: 1 yes, 0 no. */
    c_8509(playerId: long, accepts: byte): void;
    /** Ends engagement or marriage. */
    c_8512(): void;
    /** Asks for the wall. */
    c_8515(kind: int): void;
    /** Publishes a declaration on the wall. */
    c_8517(kind: int, msg: text): void;
    /** Holds the wedding, with this ring. */
    c_8519(ringId: int): void;
    /** Sends a wedding gift to a couple; gifts count from 1. */
    c_8527(marriageId: long, gift: int): void;
    /** Blesses a couple; `isUsual` is 1 for the text that stood there. */
    c_8551(marriageId: long, isUsual: byte, msg: text): void;
    /** Claims an achievement. */
    c_8562(id: int): void;
    /** Claims a gift for what the couple has recharged. */
    c_8567(id: int): void;
    /** Claims the gift of regard. */
    c_8573(): void;
    /** Gives roses. */
    c_8576(count: int): void;
    /** Asks for the love information. */
    c_8579(): void;
  }

  interface Answers {
    n_8502: {
      target: WedPartner | null;
      holdWedding: byte;
      marryTime: long;
      ring: WedRing | null;
      targetRing: WedRing | null;
      /** Rings that the player has given to the partner. */
      sendRingIds: int[];
    };
    /** A proposal is on its way; from `endTime` on the player may try again. */
    n_8507: { playerId: long; endTime: long };
    /** Somebody proposes to the player. */
    n_8508: { target: long; targetName: text };
    /** The answer to the player's own proposal. */
    n_8511: { target: long; targetName: text; select: byte };
    /** Engagement or marriage is over. */
    // oxlint-disable-next-line typescript/no-empty-object-type
    n_8513: {};
    /** Somebody new is on the wall. */
    // oxlint-disable-next-line typescript/no-empty-object-type
    n_8514: {};
    n_8516: { infos: WedWallEntry[] | null; recommended: long };
    /** The wedding was held. */
    // oxlint-disable-next-line typescript/no-empty-object-type
    n_8520: {};
    /** All blessings; with `isNew` one has just come. */
    n_8525: { blessings: WedBlessing[] | null; isNew: byte };
    /** Others have married. */
    n_8526: { info: WedCouple | null };
    /** The gift was sent. */
    n_8528: { marriageId: long };
    /** The blessing was heard. */
    n_8552: { info: WedCouple | null };
    n_8560: { rates: WedRate[] | null; recList: int[] };
    n_8561: { rate: WedRate | null };
    n_8563: { recList: int[] };
    /** What both have recharged together, in yuan, and the gifts claimed for it. */
    n_8568: { recharge: long; recList: int[] };
    /** The gift of regard: 0 it waits, 1 claimed, -1 for who has no partner. */
    n_8574: { rec: int };
    n_8578: { records: RoseRecord[] | null };
    n_8580: { records: LoveRecord[] | null };
  }
}
