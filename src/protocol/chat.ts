import type { byte, int, long, text } from './wire.ts';

/** Membership of one channel, shown beside a name. */
export interface ChatBadge {
  level: int;
  yearly: int;
  luxury: int;
}

/** What somebody said. */
export interface ChatInfo {
  /** 0 for lines that nobody said in truth; below 0 for invented speakers. */
  senderId: long;
  senderName: text;
  senderLevel: int;
  sex: byte;
  /** Above 0 with a number, 0 and -2 without a mark, other negative values a mark without a number. */
  vipLv: int;
  /** 1 month card, 2 supreme card, 3 both. */
  vipCard: byte;
  /** Post in the guild: 4 and 5 are marked. */
  familyOrder: int;
  head: int;
  headFrame: int;
  /** The bubble; 0 is the plain one. */
  chatFrame: int;
  /** As typed on the wire, marked up once the chat has taken it. */
  msg: text;
  /** Server time from which its links are void; 0 for never. */
  endTime: long;
  /** The publishing channel of the speaker's client. */
  channelId: text;
  blueDiamondInfo: ChatBadge | null;
}

/** A text of the system, by its row of `sysMSG`. */
export interface ChatNotice {
  noticeId: int;
  ids: long[];
  /** What stands in its placeholders. */
  replaces: text[];
}

export interface ChatMsg {
  /** Below 0 for lines that the client made. */
  chatId: long;
  channel: int;
  chat: ChatInfo | null;
  /** Alone, or the text of what was said. */
  notice: ChatNotice | null;
}

/** Somebody of whom the player wants to hear nothing. */
export interface BlockedPlayer {
  playerId: long;
  name: text;
  head: int;
  headFrame: int;
  vipLv: int;
  vipCard: byte;
  level: int;
}

declare module './wire.ts' {
  interface Requests {
    c_1023(channel: int, msg: text): void;
    /** Asks for the last lines of all channels. */
    c_1027(): void;
    /** Details of an invented speaker. */
    c_6603(sex: byte, name: text): void;
    c_7101(playerIds: long[]): void;
    c_7111(
      playerId: long,
      name: text,
      head: int,
      headFrame: int,
      vipLv: int,
      vipCard: byte,
      level: int,
    ): void;
    /** To the partner, and to the team across servers. */
    c_8581(msg: text): void;
    c_12151(msg: text): void;
  }

  interface Answers {
    n_1024: { msg: ChatMsg | null };
    n_1025: { msgs: ChatMsg[] | null };
    /** Everybody whom the player has blocked: after a login, and after each change. */
    n_7110: { players: BlockedPlayer[] | null };
    /** The partner or the player has said something to the other. */
    n_8582: { playerId: long; msg: text };
  }
}
