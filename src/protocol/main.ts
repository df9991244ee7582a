import type { int, text } from './wire.ts';

/** A player who leads rankings. */
export interface TopRankInfo {
  name: text;
  /** Below 0 if the player hides it. */
  vipLevel: int;
  head: int;
  headFrame: int;
  /** The ranking whose title is shown; `rankTypeList` has all that the player leads. */
  rankType: int;
  rankTypeList: int[];
}

declare module './wire.ts' {
  interface Answers {
    /** The player has logged in; `time` is the server's. */
    n_1230: { time: long; info: TopRankInfo | null };
  }
}
