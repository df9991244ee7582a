import type {} from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for the members. */
    c_3222(): void;
    /** Enters the boss invasion. */
    c_5604(): void;
    /** Enters it from the best wave. */
    c_5612(): void;
  }
}
