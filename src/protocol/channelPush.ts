import type { int, text } from './wire.ts';

/** How far the player is with a video that is rewarded. */
export interface VideoRecord {
  /** Row of `video`. */
  id: int;
  lookCount: int;
  /** Above 0 once the reward is claimed. */
  takeCount: int;
}

declare module './wire.ts' {
  interface Requests {
    /** The address of the device for push messages. */
    c_6402(token: text): void;
    c_11800(): void;
    /** Claims the reward of a row. */
    c_11802(rowId: int): void;
    /** The video was watched to its end. */
    c_11803(rowId: int): void;
  }

  interface Answers {
    /** Answers all requests for videos. */
    n_11801: { reward: VideoRecord[] | null };
  }
}
