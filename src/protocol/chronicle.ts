import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Answers {
    /** The chips of the chronicles that were activated. */
    n_5201: { chips: int[] };
  }
}
