import type { NodeCfg } from '#activity/records/rows';

/** A piece of the picture. The first row also has the picture's `reward`, and as its `cost` the item that fills any piece. */
export interface JigsawCfg extends NodeCfg {
  /** 1 to 9, from the upper left to the lower right. */
  readonly chipId: number;
}

/** The first number of the activities' request: the chip or the row follows. */
export const JigsawOp = { chip: 1, item: 2, reward: 3 } as const;
/** The constant with how many pieces can be filled. */
export const MOST_FILLS = 1161;
/** What a line of the record tells. */
export const JigsawDeed = { got: 1, filled: 2, gave: 3 } as const;
