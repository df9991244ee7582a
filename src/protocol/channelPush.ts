import type { int } from './wire.ts';

/** How often the player has watched a video today, and whether its reward is claimed. */
export interface VideoRecord {
  /** Row of `video`. */
  id: int;
  lookCount: int;
  /** Greater than 0 once the reward has been claimed. */
  takeCount: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Sends the token under which this device receives push messages. */
    c_6402(token: text): void;
    /** Requests the records of the videos. */
    c_11800(): void;
    /** Claims the reward of a row of `video`. */
    c_11802(rowId: int): void;
    /** Reports that a video has been watched to its end. */
    c_11803(rowId: int): void;
  }

  interface Answers {
    /** The records of the videos, after any request about them. */
    n_11801: { reward: VideoRecord[] | null };
  }
}
