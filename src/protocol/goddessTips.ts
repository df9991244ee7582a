export {};

declare module './wire.ts' {
  interface Requests {
    /** Recycles goddess cards: an id and a count as JSON. */
    c_1437(cards: text): void;
  }
}
