export {};

declare module './wire.ts' {
  interface Requests {
    /** Chooses the novice goddess. */
    c_1309(goddessId: int): void;
    /** Chooses the novice goddess in a task that also gives her to the player. */
    c_1316(goddessId: int): void;
    /** Chooses the first piece of equipment. */
    c_1318(itemId: int): void;
    /** Claims the goddess who is given to a young account. */
    c_1315(): void;
  }

  interface Answers {
    /** The goddess for young accounts: when the offer began, was claimed, and its requirement was met. 0: not yet. */
    n_1314: { goddessStartTime: long; goddessRewardTime: long; goddessArrivalTime: long };
  }
}
