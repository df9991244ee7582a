import type { int, long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Gives a piece to the partner. */
    c_9118(partnerId: long, furnitureId: int): void;
  }
}
