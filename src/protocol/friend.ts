import type { ChatBadge } from './chat.ts';
import type { byte, int, long, text } from './wire.ts';

/** A friend, or a player who might become one. */
export interface FriendInfo {
  id: long;
  name: text;
  head: int;
  headFrame: int;
  level: int;
  power: long;
  /** -1: he keeps it to himself. */
  vip: int;
  vipCard: byte;
  /** 1: married. */
  mate: byte;
  /** For how many seconds he has been away; 0 while he is online. */
  offlineTime: long;
  /** 1: he plays on another server. */
  isCross: byte;
  isOpenHouse: byte;
  isOpenHouseBoss: byte;
  houseBossHp: long;
  /** His garden: 1 not open, 3 something to do there. */
  houseFlowerStatus: byte;
  houseLevel: int;
  /** His guild; empty without one. */
  familyName: text;
  blueDiamondInfo: ChatBadge | null;
}

/** A private message. Name and looks are those of the other party, whoever wrote it. */
export interface PrivateLine {
  sendId: long;
  receiveId: long;
  /** As typed. */
  msg: text;
  time: long;
  name: text;
  head: int;
  headFrame: int;
  vip: int;
  vipCard: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the friends. */
    c_8700(): void;
    /** Asks for other recommendations. */
    c_8702(): void;
    /** Writes to one player. */
    c_8704(playerId: long, msg: text): void;
    /** Makes these players friends. */
    c_8707(playerIds: long[]): void;
    /** Looks for players by their name. */
    c_8709(name: text): void;
    c_8713(playerId: long): void;
    /** The player has seen all private messages. */
    c_8715(): void;
  }

  interface Answers {
    /** All friends. */
    n_8701: { friends: FriendInfo[] | null };
    /** Recommendations. */
    n_8703: { players: FriendInfo[] | null };
    /** A private message to the player, or his own. */
    n_8705: { line: PrivateLine | null };
    /** After a login: the private messages that are kept, the oldest first. `unread` is 1 if some are new to him. */
    n_8706: { lines: PrivateLine[] | null; unread: byte };
    /** New friends. */
    n_8708: { friends: FriendInfo[] | null };
    /** What a search has found. */
    n_8710: { players: FriendInfo[] | null };
    /** A friend no more. */
    n_8714: { playerId: long };
  }
}
