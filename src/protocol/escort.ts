import type {} from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for the best dragon. */
    c_3106(): void;
  }
}
