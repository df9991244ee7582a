import type { byte, int, long, text } from './wire.ts';

export interface GardenLog {
  type: int;
  ownerId: long;
  ownerName: text;
  attackName: text;
  time: long;
  isHide: byte;
}

declare module './wire.ts' {
  interface Answers {
    /** What has happened in the garden. */
    n_11106: { logs: GardenLog[] | null };
  }
}
