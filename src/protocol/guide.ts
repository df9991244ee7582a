import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Claims a growth goal, by its record. */
    c_6803(id: int): void;
  }
}
