import type { SceneStand } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

/** A player in the ranking by spending. */
export interface ConsumeRankInfo {
  playerId: long;
  name: text;
  rankValue: long;
  head: int;
  headFrame: int;
}
/** How the first one looks. */
export interface ShownPlayer {
  sex: byte;
  showStand: SceneStand | null;
  wingId: int;
}
/** The holder of a place between servers. */
export interface CrossRankInfo {
  rank: int;
  playerId: long;
  playerName: text;
  value: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for a ranking by spending. */
    c_5860(activityId: int): void;
    /** Asks for a ranking between servers, by the kind of its activity. */
    c_5866(actType: int): void;
    /** Enters the guild war that was announced. */
    c_7301(): void;
  }
  interface Answers {
    /** The best first. */
    n_5861: { id: int; rankInfo: ConsumeRankInfo[] | null };
    /** A ranking has changed. */
    n_5863: { id: int };
    /** Who leads a ranking. */
    n_5864: { id: int; name: text; value: long; playerInfo: ShownPlayer | null };
    /** The activities between servers that run: for each the JSON of a `CrossActivityRow`. */
    n_5865: { activities: text[] };
    /** `rank` and `value` are the player's own; 0 for no place. */
    n_5867: { actType: int; places: CrossRankInfo[] | null; rank: int; value: long };
    /** The server's first guild war; 0 while it isn't settled. */
    n_4220: { firstStart: long; firstEnd: long };
    /** The wars after servers were merged; `playing` is 1 while one is fought. */
    n_4223: { sysStartTime: long[]; playing: int };
  }
}
