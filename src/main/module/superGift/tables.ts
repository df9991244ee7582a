import type { NodeCfg } from '#common/activity/records/rows';
import type { CostSource } from '#core/items/costs';

/** What the player has to raise: his combat power, or the number of his goddesses. */
export const RequiteGiftType = { Power: 1, GoddessNum: 2 } as const;
export type RequiteLine = (typeof RequiteGiftType)[keyof typeof RequiteGiftType];

export interface RequiteGiftRow extends NodeCfg {
  readonly type: RequiteLine;
  /** The combat power or the number of goddesses that it takes. */
  readonly param: number;
  /** The former price. */
  readonly originalCost: CostSource;
  /** 1 for a row that is announced. */
  readonly tips?: number;
}
