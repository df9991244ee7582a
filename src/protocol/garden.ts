import type { byte, int, long, text } from './wire.ts';

export interface GardenLog {
  type: int;
  ownerId: long;
  ownerName: text;
  attackName: text;
  time: long;
  isHide: byte;
}

/** Who holds a flower, and with which goddesses. */
export interface FlowerHolder {
  playerId: long;
  name: text;
  level: int;
  power: long;
  head: int;
  headFrame: int;
  gods: int[];
}

export interface GardenInfo {
  openFlower: byte;
  /** The flower that stands there, a row of `marriageFlower`; 0 for none. */
  state: int;
  /** Server time at which that changes. */
  recordTime: long;
  holderInfo: FlowerHolder | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks what has happened in the garden. */
    c_11105(): void;
  }

  interface Answers {
    /** What has happened in the garden. */
    n_11106: { logs: GardenLog[] | null };
    /** The garden of the shown house of another server. */
    n_11122: { flowerInfo: GardenInfo | null };
  }
}
