import type { int, text } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** The hero starts to walk: where it stands, and the points of its way as JSON. */
    c_1075(x: int, y: int, path: text): void;
  }
}
