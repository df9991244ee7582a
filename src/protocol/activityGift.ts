import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Saves what comes with the gift bag: a row of `rechargeChoise`. The answer is message 8906. */
    c_6712(choiceId: int): void;
  }
}
