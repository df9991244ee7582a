export {};

declare module './wire.ts' {
  interface Requests {
    /** Gives a chip of the jigsaw to a friend. */
    c_5895(activityId: int, chipId: int, playerId: long): void;
  }
  interface Answers {
    /** The player has received an item that fills any piece. */
    n_5896: { item: int };
  }
}
