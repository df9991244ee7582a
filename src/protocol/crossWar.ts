import type { byte, int, long, text } from './wire.ts';

// The guild war across servers.

export interface CrossWarGuild {
  familyId: long;
  familyName: text;
}
export interface CrossWarFinalist {
  familyId: long;
  familyName: text;
  /** The guild's liveness. */
  value: int;
}
/** Liveness: points for what a guild's members do each day. The liveliest guilds reach the final. */
export interface GuildLiveness {
  rank: int;
  familyName: text;
  value: int;
}
export interface CrossWarBuff {
  buffId: int;
  /** The item that buys the buff; 0 if it can't be bought. */
  itemId: int;
  count: int;
}
export interface CrossWarState {
  enabled: byte;
  /** Above 0 once the season's final is over. */
  isEnd: int;
  hasFinish: byte;
  /** 0 until the player has seen the introduction. */
  firstShow: int;
  /** When the fashion and title that the player won in the final are taken back; 0 if he has none. */
  rewardEndTime: long;
  /** 1 while a match runs. `matchTime` is when it ends, or when the next one begins. */
  matchState: int;
  matchTime: long;
  /** The player's guild takes part in the match that runs. */
  inMatch: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the ranking by liveness. */
    c_13000(): void;
    /** Asks for the player's stake: the guild that he expects to win. */
    c_13002(): void;
    /** Stakes on a guild. */
    c_13004(familyId: long): void;
    /** Asks for the season's state. */
    c_13005(): void;
    /** Asks for the best three guilds of the preliminary. */
    c_13007(): void;
    /** Asks for the guilds of the final. */
    c_13009(): void;
    /** Enters the final's scene. */
    c_13011(): void;
    /** Leaves the final's scene. */
    c_13012(): void;
    /** Buys a buff for the war. */
    c_13013(buffId: int): void;
    /** Asks for the player's state in the cross-server war. */
    c_13015(): void;
    /** The player has seen the introduction. */
    c_13017(): void;
  }
  interface Answers {
    n_13001: { ranks: GuildLiveness[] | null };
    /** `familyId` is 0 without a stake; `isNew` is 1 when the player has just made it. */
    n_13003: { familyId: long; isNew: byte };
    /** 2 the finalists are known, 3 the final is fought. */
    n_13006: { state: int };
    n_13008: { familys: CrossWarGuild[] | null };
    n_13010: { familys: CrossWarFinalist[] | null };
    n_13016: { info: CrossWarState | null };
    /** The season is over: its best three. */
    n_13018: { rankVos: CrossWarGuild[] | null };
    n_13019: { buffs: CrossWarBuff[] | null };
  }
}
