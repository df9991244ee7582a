import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** What the player wants in a pack: slots of the pack, and for each the place of his pick in the slot's pool. */
    c_5851(activityId: int, packId: int, slots: int[], picks: int[]): void;
  }
}
