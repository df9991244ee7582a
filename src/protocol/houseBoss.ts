import type { int, long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Invites: 3 after a share, 4 one friend. */
    c_9170(kind: int, playerIds: long[]): void;
    /** Buys strikes. */
    c_9176(count: int): void;
  }
}
