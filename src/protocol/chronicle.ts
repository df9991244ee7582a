import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** Somebody who has won a biography's dungeon. */
export interface ChronicleRank {
  name: text;
  fight: long;
  /** Total level. */
  level: int;
}

/** An assist of the scene, and the server time at which it can be called again; 0 when it is ready. */
export interface AssistState {
  id: int;
  cd: long;
}
/** What works on the player, until when. */
export interface SceneBuff {
  buffId: int;
  endTime: long;
}
/** A monster that the hero doesn't see, and where it stands. */
export interface FoundMonster {
  id: long;
  pixelX: int;
  pixelY: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a chronicle. */
    c_5203(group: int): void;
    /** Who has won a chronicle's dungeon; with 1 its scene, by the row of `biography`. */
    c_5204(isScene: int, id: int): void;
    /** Goes into a chronicle's dungeon. */
    c_5206(group: int): void;
    /** Goes into the scene of a biography, with these assists. */
    c_5211(id: int, assists: int[]): void;
    /** Calls an assist. */
    c_5215(assistId: int): void;
    /** Looks for the next boss. */
    c_5219(): void;
  }
  interface Answers {
    /** The chips of the chronicles that were activated. */
    n_5201: { chips: int[] };
    n_5205: { isScene: int; id: int; ranks: ChronicleRank[] | null };
    /** The chronicles whose dungeon was won. */
    n_5209: { groups: int[] };
    /** The scenes that were won, by their rows of `biography`. */
    n_5210: { clear: int[] };
    /** How a scene has ended; with `isClear` there is nothing to show. */
    n_5212: { isClear: int; win: int; rewards: BonusData[] | null };
    /** A scene begins. `rewards` is what the first victory gives. */
    n_5213: { id: int; endTime: long; assists: AssistState[] | null; rewards: BonusData[] | null };
    /** The units that fight for the player. */
    n_5214: { helpers: int[] };
    /** A skill assist has worked. */
    n_5216: {};
    n_5217: { assists: AssistState[] | null; buffs: SceneBuff[] | null };
    n_5220: { monster: FoundMonster | null };
    /** A monster assist has come. */
    n_5221: {};
  }
}
