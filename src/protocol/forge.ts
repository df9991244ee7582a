import type { byte, int } from './wire.ts';

/** A gem in a part of the equipment. */
export interface GemSlotInfo {
  /** 1 to 5; a part has one slot for each type. */
  type: byte;
  gemId: int;
}

/** What was forged on a part, 1 to 8. It stays when the part wears something else. */
export interface ForgeInfo {
  pos: byte;
  strengthenLevel: int;
  soulInjectLevel: int;
  gems: GemSlotInfo[] | null;
}

export interface MasterInfo {
  type: byte;
  level: int;
}

export interface GemCountInfo {
  id: int;
  count: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Raises a part by one level: `type` 1 strengthens, 2 injects souls. With `oneKey` as far as the player can pay. */
    c_1151(type: byte, pos: byte, oneKey: byte): void;
    /** The next level of a master. */
    c_1153(type: byte, reserved: int): void;
    /** Puts a gem into its slot of a part; 0 takes out what is there. */
    c_1155(pos: byte, type: byte, gemId: int): void;
  }

  interface Answers {
    /** Parts that have changed. */
    n_1152: { forges: ForgeInfo[] | null };
    /** Masters that have changed. */
    n_1154: { masters: MasterInfo[] | null };
    /** Gems in the store whose count has changed. */
    n_1156: { gems: GemCountInfo[] | null };
  }
}
