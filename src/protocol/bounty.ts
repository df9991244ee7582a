import type { byte, long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Calls for help against a bounty boss; 1 with a line in the guild chat. */
    c_7906(inGuild: byte): void;
    /** Goes to help a player. */
    c_7908(playerId: long, createTime: long): void;
  }
}
