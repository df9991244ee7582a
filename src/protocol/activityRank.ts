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
/** The look of the first player in a ranking. */
export interface ShownPlayer {
  sex: byte;
  showStand: SceneStand | null;
  wingId: int;
}
/** A player in a ranking between servers. */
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
    /** Asks for a ranking between servers. */
    c_5866(activityId: int): void;
    /** Enters the guild war that was announced. */
    c_7301(): void;
  }
  interface Answers {
    /** The ranking, from the first place on. */
    n_5861: { id: int; rankInfo: ConsumeRankInfo[] | null };
    /** A ranking has changed. */
    n_5863: { id: int };
    /** The leader of a ranking. */
    n_5864: { id: int; name: text; value: long; playerInfo: ShownPlayer | null };
    /** The activities between servers that run now, each as the JSON of a `CrossActivityRow`. */
    n_5865: { activities: text[] };
    /** `rank` and `value` are the player's own. `rank` is 0 if he has no place. */
    n_5867: { actType: int; places: CrossRankInfo[] | null; rank: int; value: long };
    /** The server's first guild war; 0 while it isn't settled. */
    n_4220: { firstStart: long; firstEnd: long };
    /** The wars after servers were merged; `playing` is 1 while one is fought. */
    n_4223: { sysStartTime: long[]; playing: int };
  }
}
