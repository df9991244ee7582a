import type { int, long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    c_2303(): void;
  }
  interface Answers {
    /** At the login and when asked for. `lastReduceTime` is when merits were last deducted. */
    n_2301: { peerage: int; merits: long; historyMaxPeerage: int; lastReduceTime: long };
    /** After a change. */
    n_2302: { peerage: int; merits: long; historyMaxPeerage: int; lastReduceTime: long };
  }
}
