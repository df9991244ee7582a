import type { int, long } from './wire.ts';

export interface LimitPlayInfo {
  type: int;
  /** 0 waiting, 1 running. */
  status: int;
  /** When it starts; while it runs, when it ends. */
  time: long;
}

declare module './wire.ts' {
  interface Answers {
    /** All limited plays. */
    n_4450: { infos: LimitPlayInfo[] | null };
    /** One of them has changed. */
    n_4451: { info: LimitPlayInfo | null };
  }
}
