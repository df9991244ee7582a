import type { int, long, text } from './wire.ts';

/** A player who leads rankings. */
export interface TopRankInfo {
  name: text;
  /** Below 0 where he keeps it to himself. */
  vipLevel: int;
  head: int;
  headFrame: int;
  /** The ranking whose title is shown, and all that he leads. */
  rankType: int;
  rankTypeList: int[];
}

declare module './wire.ts' {
  interface Answers {
    /** He has logged in, at this time of the server. */
    n_1230: { time: long; info: TopRankInfo | null };
  }
}
