import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Wears a title. */
    c_1604(titleId: int): void;
  }
}
