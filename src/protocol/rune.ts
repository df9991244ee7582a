import type { BonusData } from './item.ts';
import type { byte, int, short } from './wire.ts';

/** One rune in the bag; equal ones have a record each. */
export interface RuneBagInfo {
  runeId: int;
  runeLv: short;
}
export interface RuneSlotInfo {
  pos: byte;
  /** 0 for none. */
  runeId: int;
  runeLv: short;
}
/** How many runes of a quality the player has ever got. */
export interface RuneGetInfo {
  quality: byte;
  num: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Resolves runes; the lists name id, level and count of each kind. */
    c_2003(ids: int[], levels: short[], counts: short[]): void;
    /** Wears a rune of the bag in place of the one that is there. */
    c_2004(runeId: int, runeLv: short, pos: byte): void;
    /** Raises a worn rune by a level. */
    c_2007(pos: byte): void;
    /** Raises the core by a level. */
    c_2009(): void;
  }
  interface Answers {
    n_2010: { heartLv: short };
    n_2011: { runeGetInfo: RuneGetInfo[] | null };
    /** All worn runes. */
    n_2021: { slots: RuneSlotInfo[] | null };
    /** The whole bag. */
    n_2022: { runes: RuneBagInfo[] | null };
    /** A slot has another rune, or another level. */
    n_2025: { slot: RuneSlotInfo | null };
    /** The materials that resolving has given. */
    n_2035: { rewards: BonusData[] | null };
  }
}
