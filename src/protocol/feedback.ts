import type {} from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for the state of the recharge feedback. */
    c_10604(): void;
  }
}
