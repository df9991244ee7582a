import type { int } from './wire.ts';

export interface InviteCount {
  param: int;
  num: int;
}

declare module './wire.ts' {
  interface Answers {
    /** How far the invited friends are, and how many have helped. */
    n_10850: { recInfo: InviteCount[] | null; levelInfo: InviteCount[] | null; helpNum: int };
  }
}
