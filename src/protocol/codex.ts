import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Synthesizes cards. */
    c_7204(itemId: int, count: int): void;
  }
}
