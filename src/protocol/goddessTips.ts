import type { text } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Resolves goddess cards: their ids and counts as JSON. */
    c_1437(cards: text): void;
  }
}
