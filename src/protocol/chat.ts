import type { byte, int, long, text } from './wire.ts';

/** A player's membership on one publishing channel, shown as a badge beside his name. */
export interface ChatBadge {
  level: int;
  yearly: int;
  luxury: int;
}

/** A line of the chat with its speaker. */
export interface ChatInfo {
  /** 0 for lines that the client itself has added; negative for speakers that exist only in the chat. */
  senderId: long;
  senderName: text;
  senderLevel: int;
  sex: byte;
  /** The VIP level. 0 and -2 show no mark, other negative values a mark without a number. */
  vipLv: int;
  /** 1 month card, 2 supreme card, 3 both. */
  vipCard: byte;
  /** The speaker's post in his guild. */
  familyOrder: int;
  head: int;
  headFrame: int;
  /** The bubble; 0 is the plain one. */
  chatFrame: int;
  /** The text: as typed in the message, as markup once the chat model has accepted the line. */
  msg: text;
  /** The server time at which the links in the text become void; 0 for never. */
  endTime: long;
  /** The publishing channel of the speaker's client. */
  channelId: text;
  blueDiamondInfo: ChatBadge | null;
}

/** A notice of the system. */
export interface ChatNotice {
  /** The row of `sysMSG` with the text. */
  noticeId: int;
  ids: long[];
  /** The values for the text's placeholders. */
  replaces: text[];
}

export interface ChatMsg {
  /** Negative for lines that the client itself has added. */
  chatId: long;
  channel: int;
  chat: ChatInfo | null;
  /** A notice; together with `chat` it is the text that the speaker says. */
  notice: ChatNotice | null;
}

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
    /** Asks for the details of a speaker that exists only in the chat. */
    c_6603(sex: byte, name: text): void;
    /** Unblocks players. */
    c_7101(playerIds: long[]): void;
    /** Blocks a player. */
    c_7111(
      playerId: long,
      name: text,
      head: int,
      headFrame: int,
      vipLv: int,
      vipCard: byte,
      level: int,
    ): void;
    /** Says something to the player's partner. */
    c_8581(msg: text): void;
    /** Says something to the player's cross-server team. */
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
