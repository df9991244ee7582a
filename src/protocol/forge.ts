import type { byte, int, text } from './wire.ts';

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

/** An activated node of the master of souls. */
export interface SoulNodeInfo {
  id: int;
  /** Which of the node's attributes was chosen, from 1 on. */
  index: byte;
}

/** Points of an attribute, by its key. */
export interface RefineValueInfo {
  key: text;
  value: int;
}

export interface RefineInfo {
  pos: byte;
  stage: int;
  /** The changes that were kept. */
  addition: RefineValueInfo[] | null;
  /** The rolled changes, until they are kept or discarded. */
  randAddition: RefineValueInfo[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /**
     * Raises a part by one level: `type` 1 strengthens, 2 injects souls. With `oneKey` up to eight levels, each on the
     * lowest part.
     */
    c_1151(type: byte, pos: byte, oneKey: byte): void;
    /** Raises a master by a level. */
    c_1153(type: byte, reserved: int): void;
    /** Puts a gem into its slot of a part; 0 takes out what is there. */
    c_1155(pos: byte, type: byte, gemId: int): void;
    /** Activates the next node of the master of souls, with the chosen attribute. */
    c_9510(id: int, index: byte): void;
    /** Takes all nodes back, so that their attributes can be chosen again. */
    c_9512(): void;
    /** Engraves a part. */
    c_9514(pos: byte): void;
    /** Raises the blessing by a level, once all parts are engraved. */
    c_1129(): void;
    /** Rolls changes for a part, once or ten times. */
    c_9502(pos: byte, times: byte): void;
    /** 1 keeps the rolled changes, 0 discards them. */
    c_9504(pos: byte, keep: byte): void;
    /** Raises a part by a stage, once all of its attributes are at their caps. */
    c_9506(pos: byte): void;
  }

  interface Answers {
    /** Parts that have changed. */
    n_1152: { forges: ForgeInfo[] | null };
    /** Masters that have changed. */
    n_1154: { masters: MasterInfo[] | null };
    /** Gems in the store whose count has changed. */
    n_1156: { gems: GemCountInfo[] | null };
    /** All activated nodes. */
    n_9511: { nodes: SoulNodeInfo[] | null };
    /** The level of the blessing. It follows the worn parts, which tell whether they are engraved. */
    n_9515: { level: int };
    /** Parts that have changed: `kind` 1 after a roll or a new stage, 2 when changes were kept. */
    n_9501: { kind: byte; refines: RefineInfo[] | null };
  }
}
