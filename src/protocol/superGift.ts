import type { byte, int, long } from './wire.ts';

/** A gift bag that the player has been offered. */
export interface SuperGiftInfo {
  id: int;
  /** The server time at which it ends; -1 for one without an end. */
  time: long;
  /** 0 on sale, 1 bought, 2 claimed. */
  state: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** Claims a bought bag; 1 when the client does so by itself, at the bag's end. */
    c_6902(id: int, auto: byte): void;
    /** A bag has ended without being bought. */
    c_6904(id: int): void;
  }
  interface Answers {
    /** All bags at the login, later those that have changed; with `announce` 1 they are pointed out once more. */
    n_6901: { gifts: SuperGiftInfo[] | null; announce: byte };
  }
}
