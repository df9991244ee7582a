export {};

declare module './wire.ts' {
  interface Requests {
    /** Fills the wish box with the chosen rewards. */
    c_5872(activityId: int, ids: int[]): void;
  }
  interface Answers {
    /** The response to a draw from the wish box: the row of the drawn reward. */
    n_5871: { activityId: int; id: int };
  }
}
