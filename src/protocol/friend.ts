import type { long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks players to become friends. */
    c_8707(playerIds: long[]): void;
    /** Asks for the friends. */
    c_8700(): void;
  }
}
