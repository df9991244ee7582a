import type { byte, int, short } from './wire.ts';

/** A hole of a rare relic. */
export interface RelicHole {
  /** 1 to 5. */
  key: byte;
  /** The relic whose skill sits in it; 0 for none. */
  value: int;
}

export interface RelicInfo {
  id: int;
  level: short;
  star: short;
  advanceLevel: short;
  advanceSkills: RelicHole[] | null;
}

/** A part that is activated. */
export interface RelicPartInfo {
  relicId: int;
  partId: int;
  level: short;
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a relic. */
    c_2103(relicId: int): void;
    /** Raises a relic by a level. */
    c_2104(relicId: int): void;
    /** Raises a relic by a star. */
    c_2105(relicId: int): void;
    /** Activates or raises a part. */
    c_2106(relicId: int, partId: int): void;
    /** Lets a relic fight. */
    c_2108(relicId: int): void;
    /** Advances a rare relic. */
    c_2120(relicId: int): void;
    /** Puts the skill of another relic into a hole. */
    c_2121(relicId: int, hole: byte, sourceId: int): void;
    /** Empties a hole. */
    c_2122(relicId: int, hole: byte): void;
  }
  interface Answers {
    /** `type` is 0 for an activation, 1 for a level and 2 for anything else. */
    n_2102: { type: byte; info: RelicInfo | null };
    /** `type` is 0 for an activation, 1 for a level, 2 for a breakthrough. */
    n_2107: { type: byte; part: RelicPartInfo | null };
    n_2111: { relics: RelicInfo[] | null; parts: RelicPartInfo[] | null; fightId: int };
    n_2116: { fightId: int };
  }
}
