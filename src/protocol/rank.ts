import type { long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for a player's details. */
    c_6601(playerId: long): void;
  }
}
