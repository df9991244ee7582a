import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Activates a wing skin, or the novice's first wing. */
    c_1803(wingId: int): void;
  }
}
