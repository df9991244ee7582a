export {};

declare module './wire.ts' {
  interface Requests {
    /** Asks for the player's peerage. */
    c_2303(): void;
  }
  interface Answers {
    /** The peerage, after a login or a request. `lastReduceTime` is when merits were deducted last. */
    n_2301: { peerage: int; merits: long; historyMaxPeerage: int; lastReduceTime: long };
    /** The peerage, after a change of the merits. */
    n_2302: { peerage: int; merits: long; historyMaxPeerage: int; lastReduceTime: long };
  }
}
