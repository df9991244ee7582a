import type { byte, int, long, text } from './wire.ts';

// The guild war across servers.

export interface CrossWarGuild {
  familyId: long;
  familyName: text;
}
export interface CrossWarFinalist {
  familyId: long;
  familyName: text;
  /** Its liveness. */
  value: int;
}
export interface GuildLiveness {
  rank: int;
  familyName: text;
  value: int;
}
export interface CrossWarBuff {
  buffId: int;
  /** The item that it costs; 0 for none. */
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
  /** 0 for none. */
  rewardEndTime: long;
  /** The match clock: 1 while a match runs, and when that changes. */
  matchState: int;
  matchTime: long;
  /** The player's guild takes part in the match that runs. */
  inMatch: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** How lively each guild is. */
    c_13000(): void;
    /** The player's stake. */
    c_13002(): void;
    /** Stakes on a guild. */
    c_13004(familyId: long): void;
    c_13005(): void;
    /** The best three of the preliminary. */
    c_13007(): void;
    /** The guilds of the final. */
    c_13009(): void;
    /** Enters the final's scene. */
    c_13011(): void;
    /** Leaves it. */
    c_13012(): void;
    c_13013(buffId: int): void;
    c_13015(): void;
    /** The introduction was seen. */
    c_13017(): void;
  }
  interface Answers {
    n_13001: { ranks: GuildLiveness[] | null };
    /** `familyId` 0 without a stake; `isNew` when it was made just now. */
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
