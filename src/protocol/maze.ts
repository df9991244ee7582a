import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Uses compass A (0) or B (1). */
    c_7707(compass: int): void;
  }
}
