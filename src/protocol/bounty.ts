import type { byte, int, long, text } from './wire.ts';

/** Somebody wants help against a bounty boss. */
export interface BountyHelp {
  playerId: long;
  playerName: text;
  createTime: long;
  /** The `bossId` of its row, and the row of `bountyDiff`. */
  bossId: int;
  bossLevel: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Calls for help against a bounty boss; 1 with a line in the guild chat. */
    c_7906(inGuild: byte): void;
    /** Goes to help a player. */
    c_7908(playerId: long, createTime: long): void;
  }
  interface Answers {
    n_7909: { helps: BountyHelp[] | null };
  }
}
