import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Raises an awakening skill. */
    c_1721(skillId: int): void;
  }
}
