import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** The items that are compasses. */
export const Compass = { exit: 27_011, box: 27_012 } as const;
/** The `type` of great boxes, which aren't opened from their popup. */
export const GREAT_BOX = 2;
export const DoorState = { unknown: 0, on: 1, back: 2, guarded: 3, open: 4 } as const;
export const BoxState = { sealed: 0, ready: 1, opened: 2 } as const;

export interface MazeBoxRow extends Row {
  readonly itemId: number;
  readonly type: number;
  /** The prices of the second and all further openings. The first one is free. */
  readonly cost: readonly Pair[];
  readonly rewardPool: readonly Pair[];
}
export interface MazeBuffRow extends Row {
  /** In percent. */
  readonly speedAdd: number;
  readonly cost: Pair;
  /** In minutes. */
  readonly duration: number;
}
/** The reward for reaching a floor; the id is the floor. */
export interface MazeFloorRow extends Row {
  readonly reward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    mazeBox: MazeBoxRow;
    mazeBuff: MazeBuffRow;
    mazeFloor: MazeFloorRow;
  }
}
