export {};

declare module './wire.ts' {
  interface Requests {
    /** Saves the player's choices for a pack: `picks` has the index in the pool of each slot in `slots`. */
    c_5851(activityId: int, packId: int, slots: int[], picks: int[]): void;
  }
}
