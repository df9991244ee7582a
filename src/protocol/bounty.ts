import type { long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Goes to help a player. */
    c_7908(playerId: long, createTime: long): void;
  }
}
