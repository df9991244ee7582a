import type { ChatBadge } from './chat.ts';
import type { byte, int, long, text } from './wire.ts';

/** A friend, or a player who can be added as one. */
export interface FriendInfo {
  id: long;
  name: text;
  head: int;
  headFrame: int;
  level: int;
  power: long;
  /** The VIP level; -1 if the player hides it. */
  vip: int;
  vipCard: byte;
  /** 1 for the asking player's husband or wife. */
  mate: byte;
  /** How many seconds the friend has been offline; 0 while online. */
  offlineTime: long;
  /** 1 for a friend on another server. */
  isCross: byte;
  isOpenHouse: byte;
  isOpenHouseBoss: byte;
  houseBossHp: long;
  /** The state of the friend's garden: 1 closed, 2 open, 3 with something to do. */
  houseFlowerStatus: byte;
  houseLevel: int;
  /** The name of the friend's guild; "" without one. */
  familyName: text;
  blueDiamondInfo: ChatBadge | null;
}

/**
 * A private message. Name and looks are always those of the other player, even if the player himself has written it.
 */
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
    /** Adds these players as friends. */
    c_8707(playerIds: long[]): void;
    /** Looks for players by their name. */
    c_8709(name: text): void;
    /** Deletes a friend. */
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
    /** After a login: the stored private messages, the oldest first. `unread` is 1 if the player hasn't seen all. */
    n_8706: { lines: PrivateLine[] | null; unread: byte };
    /** New friends. */
    n_8708: { friends: FriendInfo[] | null };
    /** The results of a search. */
    n_8710: { players: FriendInfo[] | null };
    /** A friend was deleted. */
    n_8714: { playerId: long };
  }
}
