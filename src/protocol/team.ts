import type { long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Leaves the room. */
    c_11203(roomId: long): void;
  }
}
