import type { BonusData } from './item.ts';
import type { int } from './wire.ts';

/** A portal. `state`: 0 not tried yet, 1 leads on, 2 leads back, 3 is guarded, 4 its guard is beaten. */
export interface MazeDoorInfo {
  idx: int;
  x: int;
  y: int;
  state: int;
}
/** A box. `id` is its row of `mazeBox`; `state`: 0 sealed, 1 can be opened, 2 the player has opened it. */
export interface MazeBoxInfo {
  index: int;
  id: int;
  pickNum: int;
  x: int;
  y: int;
  state: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Enters the maze, at the floor that the player has come to. */
    c_7701(): void;
    /** Goes through a portal. */
    c_7704(idx: int): void;
    /** The hero has unlocked a great box. */
    c_7705(index: int): void;
    /** Opens a box. */
    c_7706(index: int): void;
    /** Uses compass A (0) or B (1). */
    c_7707(compass: int): void;
    /** Shares the way on in the chat: with 1 the guild's, with 0 the world's. */
    c_7711(guildOnly: int): void;
    /** Buys a speed buff. */
    c_7716(buffId: int): void;
  }

  interface Answers {
    /** The player's floor; `isFloor` is 1 where he leaves without losing anything. `best` is his highest one. */
    n_7702: {
      floor: int;
      isFloor: int;
      best: int;
      doors: MazeDoorInfo[] | null;
      boxes: MazeBoxInfo[] | null;
    };
    /** A box was opened. */
    n_7708: { index: int; pickNum: int; bonus: BonusData[] | null };
    /** The target of a compass. */
    n_7710: { idx: int; x: int; y: int };
    /** The rewards for reaching a floor for the first time. */
    n_7712: { floor: int; rewards: BonusData[] | null };
    /** The speed buff; 0 for none. */
    n_7714: { buffId: int; endTime: long };
  }
}
