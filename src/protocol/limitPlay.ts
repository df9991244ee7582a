import type { int, long } from './wire.ts';

export interface LimitPlayInfo {
  type: int;
  /** 0 waiting, 1 running. */
  status: int;
  /** The start of the play; while it runs, its end. */
  time: long;
}

declare module './wire.ts' {
  interface Answers {
    /** All limited plays. */
    n_4450: { infos: LimitPlayInfo[] | null };
    /** A limited play has changed. */
    n_4451: { info: LimitPlayInfo | null };
  }
}
