import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Claims a chest. */
    c_8812(rewardId: int): void;
    /** Buys plunders. */
    c_8816(count: int): void;
  }
}
