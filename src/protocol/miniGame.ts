import type { int } from './wire.ts';

export interface InviteCount {
  param: int;
  num: int;
}

declare module './wire.ts' {
  interface Requests {
    /** The player has come by an invitation. */
    c_10851(inviterId: int): void;
    /** Claims the reward of a row of `invite`. */
    c_10852(rowId: int): void;
  }

  interface Answers {
    /** How often each row was claimed, how many invited friends have reached each level, and how many have helped. */
    n_10850: { recInfo: InviteCount[] | null; levelInfo: InviteCount[] | null; helpNum: int };
    /** The player's picture and name in the mini game's own app. */
    n_10871: { headUrl: text; name: text };
  }
}
