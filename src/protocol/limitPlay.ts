import type { int, long } from './wire.ts';

export interface LimitPlayInfo {
  type: int;
  status: int;
  time: long;
}

declare module './wire.ts' {
  interface Answers {
    /** All limited plays. */
    n_4450: { infos: LimitPlayInfo[] | null };
  }
}
