import type { NodeCfg } from '#activity/records/rows';

/**
 * A piece of the picture. Only the first row has a `reward`, for the whole picture, and a `cost`, the item that fills
 * any piece.
 */
export interface JigsawCfg extends NodeCfg {
  /** 1 to 9, from the upper left to the lower right. */
  readonly chipId: number;
}

/** The first number of the activities' request. The second one is the chip or the row. */
export const JigsawOp = { chip: 1, item: 2, reward: 3 } as const;
/** The constant with the number of pieces that can be filled. */
export const FILL_LIMIT = 1161;
/** The kinds of log entries. */
export const JigsawDeed = { got: 1, filled: 2, gave: 3 } as const;
