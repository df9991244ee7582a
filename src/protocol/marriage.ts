import type { ChatBadge } from './chat.ts';
import type { SceneStand } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

/** The player's partner. */
export interface WedPartner {
  playerId: long;
  name: text;
  /** The level plus 1000 for each job stage. */
  level: int;
  sex: byte;
  head: int;
  headFrame: int;
  chatFrame: int;
  vipLv: int;
  vipCard: byte;
  /** The partner's post in his guild. */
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
  /** 1 if the player has proposed, 2 if he was refused. */
  apply: byte;
  /** The server time from which the player may propose again. */
  endTime: long;
  wallEndTime: long;
}

export interface WedFace {
  name: text;
  sex: byte;
  head: int;
  headFrame: int;
}
/** A couple that has just married. */
export interface WedCouple {
  marriageId: long;
  marryInfo: WedFace[] | null;
}

/** A blessing for the player's own marriage. */
export interface WedBlessing {
  /** The sender. Ids up to 100 are blessings of the system, whose texts stand in tables. */
  id: long;
  name: text;
  msg: text;
  head: int;
  headFrame: int;
  vipLv: int;
  time: long;
}

/** The couple's progress in one type of achievements. */
export interface WedRate {
  key: int;
  value: int;
}

export interface RoseRecord {
  /** 0 if the player gave roses; any other number if he received them. */
  type: int;
  /** The partner's name. */
  name: text;
  time: long;
}

export interface LoveRecord {
  /** 1 for an engagement, 2 for a wedding, 3 for a declaration. */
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
    /** Proposes to a player. */
    c_8506(playerId: long): void;
    /** Answers a proposal: 1 yes, 0 no. */
    c_8509(playerId: long, accepts: byte): void;
    /** Ends engagement or marriage. */
    c_8512(): void;
    /** Requests the entries of the wall. */
    c_8515(kind: int): void;
    /** Publishes a declaration on the wall. */
    c_8517(kind: int, msg: text): void;
    /** Holds the wedding, with this ring. */
    c_8519(ringId: int): void;
    /** Sends a wedding gift to a couple; gifts count from 1. */
    c_8527(marriageId: long, gift: int): void;
    /** Sends a blessing to a couple; `isUsual` is 1 if the player kept the suggested text. */
    c_8551(marriageId: long, isUsual: byte, msg: text): void;
    /** Claims an achievement. */
    c_8562(id: int): void;
    /** Claims a gift for the couple's recharges. */
    c_8567(id: int): void;
    /** Claims the daily gift for couples. */
    c_8573(): void;
    /** Gives roses to the partner. */
    c_8576(count: int): void;
    /** Requests the news of couples and declarations. */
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
    /** The player's proposal was sent. Without an answer he may propose again from `endTime` on. */
    n_8507: { playerId: long; endTime: long };
    /** A proposal to the player. */
    n_8508: { target: long; targetName: text };
    /** The answer to the player's own proposal. */
    n_8511: { target: long; targetName: text; select: byte };
    /** Engagement or marriage is over. */
    // oxlint-disable-next-line typescript/no-empty-object-type
    n_8513: {};
    /** The wall has new entries. */
    // oxlint-disable-next-line typescript/no-empty-object-type
    n_8514: {};
    n_8516: { infos: WedWallEntry[] | null; recommended: long };
    /** The wedding was held. */
    // oxlint-disable-next-line typescript/no-empty-object-type
    n_8520: {};
    /** All blessings; `isNew` is 1 if one has just arrived. */
    n_8525: { blessings: WedBlessing[] | null; isNew: byte };
    /** Two other players have married. */
    n_8526: { info: WedCouple | null };
    /** The wedding gift was sent. */
    n_8528: { marriageId: long };
    /** The couple has received the player's blessing. */
    n_8552: { info: WedCouple | null };
    n_8560: { rates: WedRate[] | null; recList: int[] };
    n_8561: { rate: WedRate | null };
    n_8563: { recList: int[] };
    /** The couple's recharge in yuan, and the claimed gifts. */
    n_8568: { recharge: long; recList: int[] };
    /** The state of the daily gift: 0 to be claimed, 1 claimed, -1 without a partner. */
    n_8574: { rec: int };
    n_8578: { records: RoseRecord[] | null };
    n_8580: { records: LoveRecord[] | null };
  }
}
