import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Activates a head, head frame or chat frame. */
    c_8202(id: int): void;
  }
}
