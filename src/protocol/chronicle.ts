import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** A player who has won a chronicle's dungeon or scene. */
export interface ChronicleRank {
  name: text;
  fight: long;
  /** Total level. */
  level: int;
}

/**
 * An assist in the current scene. `cd` is the server time at which it can be called again, or 0 if it never was called.
 */
export interface AssistState {
  id: int;
  cd: long;
}
/** A buff of the player, and the server time at which it ends. */
export interface SceneBuff {
  buffId: int;
  endTime: long;
}
/** A monster out of the hero's sight, and its position on the map. */
export interface FoundMonster {
  id: long;
  pixelX: int;
  pixelY: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a chronicle. All messages name chronicles by their group in `jigsaw`. */
    c_5203(group: int): void;
    /** Requests the winners of a dungeon or scene. With `isScene`, `id` is a row of `biography`, else a chronicle. */
    c_5204(isScene: int, id: int): void;
    /** Enters a chronicle's dungeon. */
    c_5206(group: int): void;
    /** Enters a biography scene with the chosen assists. `id` is a row of `biography`. */
    c_5211(id: int, assists: int[]): void;
    /** Calls an assist in the current scene. */
    c_5215(assistId: int): void;
    /** Requests the position of the nearest enemy. */
    c_5219(): void;
  }
  interface Answers {
    /** The chips of all active chronicles. */
    n_5201: { chips: int[] };
    /** The winners of a dungeon or scene, best first. */
    n_5205: { isScene: int; id: int; ranks: ChronicleRank[] | null };
    /** The chronicles whose dungeon has been won. */
    n_5209: { groups: int[] };
    /** The scenes that have been won, as rows of `biography`. */
    n_5210: { clear: int[] };
    /** The end of a scene. With `isClear` the client leaves without showing a result. */
    n_5212: { isClear: int; win: int; rewards: BonusData[] | null };
    /** A scene begins. `rewards` are those of the first victory, none if it was won before. */
    n_5213: { id: int; endTime: long; assists: AssistState[] | null; rewards: BonusData[] | null };
    /** The units that fight on the player's side. */
    n_5214: { helpers: int[] };
    /** An assist of type skill has been called. */
    n_5216: {};
    /** The assists' cooldowns and the player's buffs in the scene. */
    n_5217: { assists: AssistState[] | null; buffs: SceneBuff[] | null };
    /** The nearest enemy, if any is left. */
    n_5220: { monster: FoundMonster | null };
    /** An assist of type monster has been called. */
    n_5221: {};
  }
}
